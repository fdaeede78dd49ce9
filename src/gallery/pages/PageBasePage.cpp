/*
 * Fills the bars of a region and puts three named pages behind tabs, then shows the notices for
 * lists without data. Selecting a tab brings the page of the same name into focus. The label on
 * such a page opens the first view, and the label in a view opens the next one.
 */
#include "gallery/frame/Region.h"
#include "shell/pages/UIPageGroup.h"
#include "shell/views/SubPage.h"
#include "ui/widgets/bars/UISortByItem.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "ui/widgets/rows/UITextTextXL.h"

using TessaroUI::UIBox;
using TessaroUI::UIPage;

// Each view keeps its own depth for its title, its rows and its report, so the label in view 2
// opens view 3. The calls don't nest, as the next one comes with a click.
static void openView(int depth)
{
    SubPage page(QString("第 %1 層").arg(depth), [=] { Exhibit::told("OnClick_Back", depth); });
    page.add(UILabel::Load({.Text = "再開一層", .OnClick = [=] { openView(depth + 1); }}));
    page.line();
    for (const QString field : {"設備名稱", "位置", "狀態"}) {
        page.add(UITextTextXL::Load({.Left = field, .Right = QString("第 %1 層").arg(depth)}));
        page.line();
    }
}

static UIPage *root(const QString &name)
{
    auto *page = UIPage::Load();
    page->AddChild(UILabel::Load({.Text = name + "：開一層", .OnClick = [] { openView(1); }}));
    return page;
}

EXHIBIT(PageBase)
{
    const auto &views = openRegion(page, "strips, pages and the views above them", "修繕");
    views.StatusGroup->AddChild("search",
                                UIStatusBarItem_Icon::Load({.Sprite = Exhibit::icon("New_Search")}));
    views.Row0->SetHeight(UIBox::Height255);
    views.Row0->AddChild(UIUserInfo::Load("工務組 早班", "晴川大樓"));
    views.Row1->SetHeight(UIBox::Height163);
    views.Bottom->SetHeight(UIBox::Height73);

    auto *pages = UIPageGroup::Load();
    views.PageGroup->AddChild(pages);
    auto *tabs = UISwitch::Load();
    views.Row1->AddChild(tabs);
    // The name ties a tab to its page, so AddChild() and FocusOn() must get the same string.
    for (const QString name : {"修繕總表", "執行列表", "派工單列表"}) {
        pages->AddChild(name, root(name));
        UISwitchItem::Load(
            {.Text = name, .Parent = tabs, .IsOn = name == "修繕總表", .OnSelected = [=](UISwitchItem *) {
                 pages->FocusOn(name);
             }});
    }
    // The tab that starts as on is set separately above, so both places have to name the same
    // page.
    pages->FocusOn("修繕總表");
    // Reads Focus at the time of the call, so it reports the value then and not the one from the
    // set-up.
    const auto told = [pages] { Exhibit::told("Focus", InfoCtrl::Of(pages->node())->Focus); };
    // 37 rows at 8 to a page fill 4 pages and leave 5 rows for another, which agrees with the 5
    // passed here.
    pages->AddInfo("第 1 – 8 筆，共 37 筆", 1, 5, 1, told, told);

    auto *keys = UISortBy::Load();
    views.Bottom->AddChild(keys);
    for (const QString key : {"提報主題", "來源", "提報時間"})
        UISortByItem::Load({.Text = key, .Parent = keys, .IsOn = key == "提報時間"});
}

EXHIBIT(NoData)
{
    PageBase::ShowNoData(page.ground("a list without rows", 240));
    PageBase::ShowNoData(page.ground("a list that couldn't be read", 240), "[[讀取失敗，請重新同步]]");
}
