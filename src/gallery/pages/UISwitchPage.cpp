/*
 * Shows switch bars with two to five tabs, each in a strip of its own. The bar is made by the
 * caller and filled by show, so a caller can choose its cell size beforehand or add something to
 * it afterwards.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/buttons/UISupperButton.h"
#include "ui/widgets/pages/TessaroUIBox.h"

using TessaroUI::UIBox;

EXHIBIT(UISwitch)
{
    const auto show = [&](const QString &caption, const QStringList &tabs, UISwitch *bar, int on) {
        auto *strip = UIBox::Load();
        strip->SetHeight(UIBox::Height163);
        strip->AddChild(bar);
        // A tab starts on when its index equals on, so 1 picks the second tab. Each tab is found
        // in its own list, so indexOf gives 0 or more and -1 leaves them all off.
        for (const QString &tab : tabs) {
            UISwitchItem::Load({.Text = tab,
                                .Parent = bar,
                                .IsOn = tabs.indexOf(tab) == on,
                                .OnSelected = [=](UISwitchItem *) { Exhibit::told("OnSelected", tab); }});
        }
        page.add(caption, strip);
    };
    show("two", {"待盤點", "已盤點"}, UISwitch::Load(), 1);
    show("three", {"修繕總表", "執行列表", "派工單列表"}, UISwitch::Load(), 0);
    show("five; none was on", {"基本資料", "修繕紀錄", "養護紀錄", "巡檢紀錄", "盤點紀錄"}, UISwitch::Load(),
         -1);
    const QSizeF cell(Extensions::ToPixel(63), Extensions::ToPixel(32));
    show("CellSize", {"每月", "每季", "半年", "每年"}, UISwitch::Load(false, cell), 0);

    auto *bar = UISwitch::Load();
    auto *search = UISupperButton::Load(Exhibit::icon("New_Search"), [] { Exhibit::told("OnClick"); });
    show("with a UISupperButton", {"修繕總表", "派工單列表"}, bar, 0);
    // Added after show has filled the bar, so that the button follows the two tabs.
    bar->AddChild(search);
}
