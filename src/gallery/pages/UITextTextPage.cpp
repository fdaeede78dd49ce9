/*
 * Shows rows of a left and a right text: plain, with an icon and a tap, without the left text, and
 * with alignment and colours of their own. The first row has a text long enough to need several
 * lines, the one below it a short one.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/rows/UITextText.h"

EXHIBIT(UITextText)
{
    page.add("plain", UITextText::Load(
                          {.Left = "提報內容",
                           .Right = "電梯廳往東第三片天花板出現水漬，今早約 30 公分，中午擴大至 60 公分。"}));
    page.add(UILine::Load());
    page.add(UITextText::Load({.Left = "聯單號碼", .Right = "R114-0612-07"}));
    page.add("Icon, OnClick", UITextText::Load({.Left = "聯絡人電話",
                                                .Right = "分機 2207",
                                                .Icon = Exhibit::icon("New_Phone"),
                                                .OnClick2 = [](UITextText *row) {
                                                    // The callback is handed the tapped row and reads
                                                    // the name from its node, so it needs to capture
                                                    // nothing.
                                                    Exhibit::told("OnClick2", row->node()->objectName());
                                                }}));
    // Left is not given, so the right text stands alone; SupportRichTextR is set for the bold tags
    // in it.
    page.add("without Left, rich text",
             UITextText::Load({.Right = "此修繕是由 <b>大新水電</b> 提報，默認為修繕負責單位。",
                               .SupportRichTextR = true}));
    page.add("aligned, coloured",
             UITextText::Load({.Left = "溫度",
                               .Right = "26.4",
                               .AlignmentRight = TextAnchor::MiddleRight,
                               .ColorLeft = ColorRainbow::Color(ColorToolEnum::SecondaryTextColor),
                               .ColorRight = ColorRainbow::Color(ColorToolEnum::PrimaryColor)}));
}
