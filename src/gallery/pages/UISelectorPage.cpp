/*
 * Shows rows that can be ticked, opened or tapped, in the states they can take: ticked and empty,
 * long texts, marks, and with or without a box. The rows are described by metadata, either loaded
 * with it directly or given it afterwards through UpdateData. Their callbacks just report, and
 * most share one handler for ticks. Rows with cells come last but one, with cells that either hold
 * a tick of their own or run an action.
 */
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "planned/ui/UIChecker.h"
#include "planned/ui/UISelector.h"
#include "ui/widgets/selectors/UISelector3.h"
#include "ui/widgets/selectors/UISelectorCells.h"

// At file level, so the lambdas and rows below can use it without capturing it, and it is there
// for as long as any row may call it.
static const auto changed = [](bool on) { Exhibit::told("OnValueChanged", on); };

EXHIBIT(UISelector2)
{
    // Loads an empty row and fills it afterwards, the way a row can be given new data later. The
    // metadata is copied into a shared pointer, so the temporary passed in by the caller may go.
    const auto show = [&](const QString &caption, const UISelector2::Metadata &item) {
        auto *row = UISelector2::Load();
        row->UpdateData(std::make_shared<UISelector2::Metadata>(item));
        page.add(caption, row);
    };
    const auto detail = [] { Exhibit::told("OnClick_DetailBTN"); };
    // Gets the row itself and asks for its state at the time of the tap, not for the one it was
    // made with.
    const auto self = [](UISelector2 *row) { Exhibit::told("OnClick_Self", row->IsOn()); };
    // The text carries a colour tag for a part of the name, next to a QR mark.
    show("ticked, QR", {.Text0 = {.QR = true, .Text = "揚水泵浦 3021 <color=#299BD2>(2-1)</color>"},
                        .Text1 = "A棟/B2/機房/東梯",
                        .QuickViews = {{"待養護"_text + ":2", "#FF8000"}},
                        .OnValueChanged = changed,
                        .OnClick_DetailBTN = detail,
                        .OnClick_Self = self,
                        .IsOn = true});
    // IsOn is left out, so the row differs from the one above in MinusMode and in having three
    // quick views to fit in.
    show("MinusMode, three quick views", {.Text0 = {.Text = "消防栓箱 3F 西梯間"},
                                          .Text1 = "A棟/3F/西梯",
                                          .QuickViews = {{"異常"_text + ":1", "#FF0000"},
                                                         {"正常"_text + ":4", "#5CB85C"},
                                                         {"已修繕或處分"_text + ":1", "#B365A3"}},
                                          .OnValueChanged = changed,
                                          .OnClick_DetailBTN = detail,
                                          .OnClick_Self = self,
                                          .MinusMode = true});
    // Text0 is filled by position here, two flags for the marks and then the text, so changing the
    // order of its members would change this row.
    show("empty, long, both marks",
         {.Text0 = {true, true, "低壓配電盤 B1 高壓變電站北側第三面盤 4011"},
          .Text1 = "B棟/B1/高壓變電站/北側/第三面盤/由左數來第二個箱體",
          .QuickViews = {{"異常"_text, "#BEBCBC"}, {"正常"_text + ":12", "#5CB85C"}},
          .OnValueChanged = changed,
          .OnClick_DetailBTN = detail,
          .OnClick_Self = self});
    // The box is turned off explicitly and no callbacks are given, so there is nothing to tick,
    // tap or open.
    show("without box, tap and detail", {.Text0 = {.Text = "2024/09/10 (二)"},
                                         .QuickViews = {{"正常"_text, "#5CB85C"}},
                                         .EnableCheck = false});
}

EXHIBIT(UISelector3)
{
    // Works like its namesake for UISelector2: an empty row first, then the data.
    const auto show = [&](const QString &caption, const UISelector3::Metadata &item) {
        auto *row = UISelector3::Load();
        row->UpdateData(std::make_shared<UISelector3::Metadata>(item));
        page.add(caption, row);
    };
    const auto trash = [] { Exhibit::told("OnClickTrash"); };
    show("ticked", {.Text0 = "王小明",
                    .Text1 = "ming@example.com",
                    .OnClickTrash = trash,
                    .OnValueChanged = changed,
                    .IsOn = true});
    show("empty, long", {.Text0 = "晴川大樓管理委員會 機電設備組 夜班聯絡窗口",
                         .Text1 = "night-shift.mechanical-equipment@example.com",
                         .OnClickTrash = trash,
                         .OnValueChanged = changed});
    // Text0 stays empty, which leaves the address as the only text of a ticked row.
    show("without name", {.Text1 = "ming@example.com", .OnValueChanged = changed, .IsOn = true});
    // Has a callback for the tap but none for ticking or for the bin.
    show("OnClick_Self", {.Text0 = "保全組",
                          .Text1 = "guards@example.com",
                          .OnClick_Self = [](UISelector3 *) { Exhibit::told("OnClick_Self"); }});
}

EXHIBIT(UISelectorCells)
{
    using Data = UISelectorCell::Data;
    const auto click = [] { Exhibit::told("OnClick"); };
    // The cells are passed as shared pointers, so each description is copied into one of its own.
    const auto data = [](const Data &cell) { return std::make_shared<Data>(cell); };
    // A cell has a box when EnableCheck asks for it, so the last one, which leaves it out, has
    // none. This is the reverse of UISelector2, where the box has to be turned off. The second
    // cell has both a tick and a tap, and the third has a line break in its text.
    page.add(
        "ticked, empty, two lines, without box",
        UISelectorCells::Load(
            {data({.Text = "每月 軸承潤滑", .IsOn = true, .OnValueChanged = changed, .EnableCheck = true}),
             data({.Text = "<b><color=#ff8c00>未修繕</color></b>壓力錶校正(<color=#ff0000>異常</color>)",
                   .OnValueChanged = changed,
                   .OnClick = click,
                   .EnableCheck = true}),
             data({.Text = "每季 葉輪清潔\n<color=#8C8C8C>聯絡人: 陳志明 - 0912-345-678</color>",
                   .OnValueChanged = changed,
                   .EnableCheck = true}),
             data({.Text = "每年 絕緣測試(<color=#5cb85c>正常</color>)", .OnClick = click})}));
}

EXHIBIT(UISelector)
{
    // Makes a part that can be ticked. Its name is also stored as Obj, so the part can be
    // identified by something other than the text shown.
    const auto part = [](const QString &name, bool on = false) {
        return std::make_shared<UISelectorCell::Data>(UISelectorCell::Data{
            .Text = name, .IsOn = on, .OnValueChanged = changed, .Obj = name, .EnableCheck = true});
    };
    // Pairs a name with an action that reports it. The name is captured by value, since the action
    // runs after the argument is gone.
    const auto told = [](const QString &name) {
        return std::pair(name, [=] { Exhibit::told("OnClick", name); });
    };
    // Both the row and its parts have a handler for ticks, and all parts start empty.
    page.add("parts to tick",
             UISelector2::Load({.Text0 = {.Text = "揚水泵浦 3021"},
                                .Text1 = "A棟/B2/機房",
                                .QuickViews = {{"待養護:3", "#FF8000"}},
                                .Cells = {part("軸承潤滑"), part("壓力錶校正"), part("葉輪清潔")},
                                .OnValueChanged = changed}));
    // Starts with its parts unfolded, one of them ticked and one not, so the row stands for a
    // partly finished item.
    page.add("IsOpen", UISelector2::Load({.Text0 = {.Text = "揚水泵浦 3022"},
                                          .Text1 = "A棟/B2/機房",
                                          .Cells = {part("軸承潤滑", true), part("壓力錶校正")},
                                          .IsOpen = true}));
    // UISelector takes pairs of name and action as cells, where UISelector2 above takes data with
    // a state, so these parts are tapped and hold no tick.
    page.add("parts to tap",
             UISelector::Load({.Text0 = {.QR = true, .Text = "低壓配電盤 4011"},
                               .Text1 = "B棟/B1/變電站",
                               .Cells = {told("基本資料"), told("修繕紀錄"), told("養護紀錄")},
                               .OnClick_DetailBTN = [] { Exhibit::told("OnClick_DetailBTN"); }}));
}

EXHIBIT(UIChecker)
{
    const auto detail = [] { Exhibit::told("OnClick_DetailBTN"); };
    // Designated initialisers have to follow the order in which the members are declared, and here
    // IsOn comes before OnClick_DetailBTN, unlike in the metadata of UISelector2. Initialisers
    // copied from there need to be put in order.
    page.add("ticked, QR", UIChecker::Load({.Text0 = {.QR = true, .Text = "揚水泵浦 3021"},
                                            .Text1 = "A棟/B2/機房/東梯",
                                            .OnValueChanged = changed,
                                            .IsOn = true,
                                            .OnClick_DetailBTN = detail}));
    // Again fills Text0 by position, with both flags set, and pairs the marks with texts that are
    // too long for a short row.
    page.add("empty, long, both marks",
             UIChecker::Load({.Text0 = {true, true, "低壓配電盤 B1 高壓變電站北側第三面盤 4011"},
                              .Text1 = "B棟/B1/高壓變電站/北側/第三面盤/由左數來第二個箱體",
                              .OnValueChanged = changed,
                              .OnClick_DetailBTN = detail}));
}
