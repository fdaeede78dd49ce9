/*
 * Shows one row for each option of the heading, the icon or the arrow, to be compared with the
 * plain row at the start. add() builds the rows alike and puts the option in question among the
 * common attributes.
 */
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/rows/ui_item_lable.h"

using namespace ui_corvane;

// The text at the right of a row names the style of the row.
EXHIBIT(KitStyles)
{
    auto *rows = openKitPage(page, "Styles");
    using Option = ui_item_lable::Attribute;
    using Text = TextAttribute;
    // Two lines, as LineSpacing needs a second one to show.
    const QString plain = "揚水泵浦\n機械設備", orange = "#FFB703";
    const auto add = [&](const QString &name, const AttributeOption &style) {
        // The option comes after the plain heading, as nine of the eleven options set the heading
        // again with a text or attributes of their own.
        rows->AddChild(makeKit<ui_item_lable>(
            {Option::Style(ui_item_lable::STYLE::Left_Right_Arrow), Option::ui_Headtext(plain), style,
             Option::text(name), Option::DestroyLine(false), Option::SetIcon(Exhibit::icon("New_樓層"))}));
    };
    add("none", Option::ui_Headtext(plain));
    add("Font", Option::ui_Headtext(plain, {Text::Font(QFont("Noto Serif CJK TC"))}));
    add("FontStyle", Option::ui_Headtext(plain, {Text::FontStyle(true, false)}));
    add("FontSize", Option::ui_Headtext(plain, {Text::FontSize(11)}));
    add("LineSpacing", Option::ui_Headtext(plain, {Text::LineSpacing(0.8)}));
    add("Alignment", Option::ui_Headtext(plain, {Text::Alignment(TextAnchor::UpperRight)}));
    add("Color", Option::ui_Headtext(plain, {Text::Color(orange)}));
    // The colour comes from the tag inside the text, not from Text::Color() as in the row above.
    add("RichText", Option::ui_Headtext("<color=" + orange + ">揚水泵浦</color>", {Text::RichText(true)}));
    // Longer than the other headings, to give BestFit something to fit.
    add("BestFit", Option::ui_Headtext("低壓配電暨緊急發電機自動切換設備", {Text::BestFit(true)}));
    // This option and the next leave the plain heading alone.
    add("Icon", Option::Set_IconAttribute({IconAttribute::Color(orange), IconAttribute::Size(48, 48),
                                           IconAttribute::AnchoredPosition(40, 0)}));
    add("Arrow",
        Option::SetArrow({ArrowAttribute::Color(orange), ArrowAttribute::Sizer(32, 32),
                          ArrowAttribute::RotationZ(90), ArrowAttribute::Sprite(Exhibit::icon("New_Sort"))}));
}
