/*
 * Shows photos, a QR code and the scanner in the panels that present them. Most of these open
 * above the page and not inside it, so the page holds buttons, and some panels are also opened
 * once at the start. Results come back through callbacks, which for ShowPanel2 are registered on
 * the class itself.
 */
#include "capture/viewers/UIPhotoViewer.h"

#include "capture/labels/UIQR.h"
#include "capture/scan/VYScanner.h"
#include "capture/viewers/ShowPanel.h"
#include "gallery/frame/Exhibit.h"
#include "planned/capture/ShowPanel2.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"

#include <QPainter>

using TessaroUI::UIButton;

EXHIBIT(UIPhotoViewer)
{
    // The third address leads to no photo, so the viewer also has to cope with one that fails
    // among good ones.
    page.add("three photos",
             UIPhotoViewer::Load({Exhibit::photo("#39AB4A"), Exhibit::photo("#299BD2"), "gone"}));
    page.add("one", UIPhotoViewer::Load({Exhibit::photo("#E08A11")}));
    page.add("none", UIPhotoViewer::Load({}));
}

EXHIBIT(ShowPanel)
{
    // Used by the button and once more at the end, so the panel is open when the page appears.
    const auto open = [] {
        ShowPanel::ShowFromCacheOrInternet(Exhibit::photo("#39AB4A"), {.Text = "揚水泵浦間"});
    };
    page.add("a photo with a caption", UIButton::Load({.Text = "照片", .OnClick = open}));
    page.add("one that can't be had", UIButton::Load({.Text = "照片", .OnClick = [] {
                                                          ShowPanel::ShowFromCacheOrInternet("gone", {});
                                                      }}));
    open();
}

// Coloured tiles, which show whether zooming keeps the point between the fingers.
static QImage tiles(QSize size)
{
    constexpr int tile = 100;
    QImage image(size, QImage::Format_RGB32);
    QPainter painter(&image);
    // The hue grows from left to right and the saturation alternates between 90 and 150 from row
    // to row, so neighbouring tiles differ both ways. In an image 2000 wide, the tile at 1000 gets
    // hue 1000 * 359 / 2000 = 179, and the last one, at 1900, gets 341, within the range of
    // fromHsv.
    for (int y = 0; y < size.height(); y += tile) {
        for (int x = 0; x < size.width(); x += tile)
            painter.fillRect(x, y, tile, tile,
                             QColor::fromHsv(x * 359 / size.width(), 90 + y / tile % 2 * 60, 200));
    }
    return image;
}

EXHIBIT(ShowPanel2)
{
    // OnClosed belongs to the class and outlives this page. Without clearing it, each visit would
    // add another listener and closing would be reported several times.
    ShowPanel2::OnClosed.clear();
    ShowPanel2::OnClosed.add([] { Exhibit::told("OnClosed"); });
    const auto add = [&](const QString &caption, QSize size, bool Touchable = true) {
        page.add(UIButton::Load({.Text = caption, .OnClick = [=] {
                                     // Touchable is static too, so each button sets it before
                                     // showing. Otherwise the value of the button used before
                                     // would still hold.
                                     ShowPanel2::Touchable = Touchable;
                                     ShowPanel2::Show(tiles(size), caption);
                                 }}));
    };
    add("2000 × 1000", {2000, 1000});
    add("1000 × 2000", {1000, 2000});
    add("small, to be looked at only", {2000, 1000}, false);
    ShowPanel2::Show(tiles({2000, 1000}), "2000 × 1000");
}

EXHIBIT(UIQR)
{
    const auto open = [] { UIQR::Load("rsc_work:MTIz"); };
    page.add("a work order", UIButton::Load({.Text = "QR", .OnClick = open}));
    open();
}

EXHIBIT(VYScanner)
{
    // Captures nothing and is copied into both buttons, since they run after this function has
    // returned.
    const auto told = [](const QString &type, const QString &text) {
        Exhibit::told("OnComplete", type, text);
    };
    page.add("the sheet", UIButton::Load({.Text = "掃描", .OnClick = [=] { VYScanner::Load(told); }}));
    // The icon is made inside the click, so each scanner gets a new one instead of sharing it with
    // an earlier one.
    const auto withButton = [=] {
        const auto search = [](UIStatusBarItem_Icon *) { Exhibit::told("OnClick"); };
        VYScanner::Load(
            told, nullptr,
            {UIStatusBarItem_Icon::Load({.Sprite = Exhibit::icon("New_Search"), .OnClick = search})});
    };
    page.add("with a button of the page's", UIButton::Load({.Text = "掃描或搜尋", .OnClick = withButton}));
}
