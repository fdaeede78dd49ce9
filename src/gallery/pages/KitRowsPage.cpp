/*
 * Shows rows of several kinds on one page, with variants in style, state and whether they can be
 * used. icon(), head() and line() wrap the attributes that the rows have in common, which leaves
 * what is special about a row easy to see in its list. The calls set the order in which the rows
 * are added.
 */
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/rows/ui_item_lable.h"
#include "planned/bimkit/rows/ui_item_num.h"
#include "planned/bimkit/rows/ui_item_switch.h"
#include "planned/bimkit/rows/ui_item_textbox.h"
#include "planned/bimkit/rows/ui_msg_BIM.h"
#include "planned/bimkit/rows/ui_msg_cell.h"
#include "planned/bimkit/rows/ui_select_truefalse.h"

using namespace ui_corvane;
using Row = ui_item_lable::Attribute;

// For icons known by name. The row with the photo passes its image to SetIcon() directly.
static AttributeOption icon(const QString &name)
{
    return ui_image_set::Attribute::SetIcon(Exhibit::icon(name));
}
static AttributeOption head(const QString &text) { return ui_nest::Attribute::ui_Headtext(text); }
// The false asks for the line to stay, so a row that lists line() keeps it.
static AttributeOption line() { return ui_item::Attribute::DestroyLine(false); }

EXHIBIT(KitRows)
{
    auto *rows = openKitPage(page, "Rows");
    using Style = ui_item_lable::STYLE;
    for (const Style style : {Style::Left_Right_Arrow, Style::Left_Right, Style::Left_Arrow, Style::Left,
                              Style::Right, Style::Right_Arrow}) {
        // The text depends on the order of the enumerators, not on that of the list above: styles
        // with a value below Left_Arrow get "B2 機房", the others "揚水泵浦 3021". Reordering the enum
        // would change which text a style shows.
        rows->AddChild(
            makeKit<ui_item_lable>({Row::Style(style), icon("New_樓層"), head("揚水泵浦"),
                                    Row::text(style < Style::Left_Arrow ? "B2 機房" : "揚水泵浦 3021"),
                                    Row::Highlight(true), line()}));
    }
    // The Left style again, now not interactable, to compare with the one from the loop.
    rows->AddChild(makeKit<ui_item_lable>({Row::Style(Style::Left), icon("New_樓層"), head("停用"), line(),
                                           Row::text("停用"), ui_nest::Attribute::interactable(false)}));
    using Icon = ui_item_icon::Attribute;
    rows->AddChild(
        makeKit<ui_item_icon>({icon("New_情境"), head("情境"), line(), Icon::EnableIconText(true, "3"),
                               Icon::Style(ui_item_icon::STYLE::icon_Ltext_arrow)}));
    // A photo in the place of an icon, which SetIcon() takes as well.
    const QImage photo(Exhibit::photo("#B08968"));
    rows->AddChild(makeKit<ui_item_icon>({ui_image_set::Attribute::SetIcon(photo), head("照片"), line()}));
    using Number = ui_item_num::Attribute;
    rows->AddChild(makeKit<ui_item_num>({icon("New_透視管路"), head("管"), line(), Number::Num(1204)}));
    // Each pass adds a number row and a switch in the same state, so the order is number on,
    // switch on, number off, switch off. The number row before the loop has no show button set.
    for (const bool on : {true, false}) {
        rows->AddChild(makeKit<ui_item_num>({icon("New_透視管路"), head("機械設備"), line(), Number::Num(38),
                                             Number::EnableShowBTN(true), Number::IsOn_ShowBTN(on)}));
        rows->AddChild(makeKit<ui_item_switch>(
            {icon("New_透視"), head("透視管路"), line(), ui_item_switch::Attribute::text(on)}));
    }
    rows->AddChild(makeKit<ui_item_textbox>(
        {icon("New_Edit"), head("備註"), line(), ui_item_textbox::Attribute::text("軸封滴水")}));
    // A longer text in a row that isn't interactable, to compare with the short one above it.
    rows->AddChild(makeKit<ui_item_textbox>(
        {icon("New_Edit"), head("說明"), line(),
         ui_item_textbox::Attribute::text("不能改的內容。軸封滴水每分鐘不得超過十滴，超過時請切換至備用泵浦"),
         ui_nest::Attribute::interactable(false)}));
    rows->AddChild(makeKit<ui_select_truefalse>(
        {icon("New_Check"), head("運轉正常？"), line(),
         ui_select_truefalse::Attribute::text(ui_select_truefalse::SELECT::check)}));
    rows->AddChild(makeKit<ui_msg_BIM>({icon("New_Msg"), head("B2 機房積水，請先關閉 2 號泵浦"), line()}));
    // The hour, minute and second each have a single digit, so it shows whether the cell pads
    // them.
    rows->AddChild(makeKit<ui_msg_cell>({icon("New_Msg"), head("泵浦已修復"), line(),
                                         ui_msg_cell::Attribute::DateTime(DateTime(2020, 9, 8, 8, 5, 9))}));
}
