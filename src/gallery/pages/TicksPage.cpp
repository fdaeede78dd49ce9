/*
 * Fills a region with four tickable rows, one strip for all of them and a send button. Ticks::Show
 * ties the three together and is told the button by name. A click on the button reports the size
 * of what Ticks::Chosen returns.
 */
#include "gallery/frame/Region.h"
#include "shell/views/Ticks.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

using TessaroUI::UIBox;

EXHIBIT(Ticks)
{
    const auto &views =
        openRegion(page, "rows, the box for all of them, and the button that sends", "待養護項目");
    views.Row0->SetHeight(UIBox::Height255);
    auto *list = UIPageLoopMSList::Load();
    views.PageGroup->AddChild(list);
    // The button starts not interactable, and its name must match the one given to Ticks::Show
    // below.
    views.StatusGroup->AddChild(
        "send",
        UIStatusBarItem_Text::Load(
            {.Text = "送出",
             .OnClick = [list](auto) { Exhibit::told("send", Ticks::Chosen(list->Metadatas()).size()); },
             .Interactable = false}));
    auto *strip = UIStateLable::Load({.Text = "客用電梯",
                                      .QuickViews = {{"待養護:6", PageBase::MyColor_Orange}},
                                      .OnValueChanged = [](bool) {}});
    views.Row0->AddChild(strip);

    Ticks::Items rows;
    for (int i = 1; i <= 4; ++i) {
        const auto row = std::make_shared<UISelector2::Metadata>();
        row->Text0.Text = QString("%1 客用電梯").arg(1020 + i);
        row->Text1 = "晴川大樓 B2";
        // Rows are numbered 1021 to 1024, so 1024 gets false here, and both of its children copy
        // that flag.
        row->EnableCheck = i != 4; // retired
        for (const QString part : {"每月保養", "鋼索檢查"})
            row->Childs.append(std::make_shared<UISelectorCell::Data>(
                UISelectorCell::Data{.Text = part, .EnableCheck = row->EnableCheck}));
        rows.append(row);
    }
    Ticks::Show(list, rows, strip, "send");
    PageBase::FillNullItem();
}
