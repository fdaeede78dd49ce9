#include "capture/viewers/UIPhotoViewer.h"

#include "capture/labels/UIQR.h"
#include "capture/scan/VYScanner.h"
#include "capture/viewers/ShowPanel.h"
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"

using TessaroUI::UIButton;

EXHIBIT(UIPhotoViewer)
{
    page.add("three photos",
             UIPhotoViewer::Load({Exhibit::photo("#39AB4A"), Exhibit::photo("#299BD2"), "gone"}));
    page.add("one", UIPhotoViewer::Load({Exhibit::photo("#E08A11")}));
    page.add("none", UIPhotoViewer::Load({}));
}

EXHIBIT(ShowPanel)
{
    const auto open = [] {
        ShowPanel::ShowFromCacheOrInternet(Exhibit::photo("#39AB4A"), {.Text = "揚水泵浦間"});
    };
    page.add("a photo with a caption", UIButton::Load({.Text = "照片", .OnClick = open}));
    page.add("one that can't be had", UIButton::Load({.Text = "照片", .OnClick = [] {
                                                          ShowPanel::ShowFromCacheOrInternet("gone", {});
                                                      }}));
    open();
}

EXHIBIT(UIQR)
{
    const auto open = [] { UIQR::Load("rsc_work:MTIz"); };
    page.add("a work order", UIButton::Load({.Text = "QR", .OnClick = open}));
    open();
}

EXHIBIT(VYScanner)
{
    const auto told = [](const QString &type, const QString &text) {
        Exhibit::told("OnComplete", type, text);
    };
    page.add("the sheet", UIButton::Load({.Text = "掃描", .OnClick = [=] { VYScanner::Load(told); }}));
    const auto withButton = [=] {
        const auto search = [](UIStatusBarItem_Icon *) { Exhibit::told("OnClick"); };
        VYScanner::Load(
            told, nullptr,
            {UIStatusBarItem_Icon::Load({.Sprite = Exhibit::icon("New_Search"), .OnClick = search})});
    };
    page.add("with a button of the page's", UIButton::Load({.Text = "掃描或搜尋", .OnClick = withButton}));
}
