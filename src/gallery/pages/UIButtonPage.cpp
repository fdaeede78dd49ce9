/*
 * Shows the button with text, an icon, left alignment, its own colours and no handler, all on one
 * page.
 */
#include "ui/widgets/buttons/TessaroUIButton.h"

#include "core/VYAB.h"
#include "gallery/frame/Exhibit.h"

using TessaroUI::UIButton;

EXHIBIT(UIButton)
{
    const auto click = [] { Exhibit::told("OnClick"); };
    const QColor primary = ColorRainbow::Color(ColorToolEnum::PrimaryColor);
    // An icon travels as a pair of sprite and tint, and two buttons below reuse this one.
    const std::pair play(VYAB::Icon("New_fa_play"), primary);
    page.add("text", UIButton::Load({.Text = "修繕工作確認", .OnClick = click}));
    page.add("icon", UIButton::Load({.Text = "修繕工作確認", .OnClick = click, .Icon = play}));
    // The line break makes the second line, and the colour tag greys only the text between its
    // ends.
    page.add("left, two lines",
             UIButton::Load({.Text = "修繕結案\n<color=#9D9D9D>進入結案流程，結案後將被資料封存</color>",
                             .Alignment = TextAnchor::MiddleLeft,
                             .OnClick = click,
                             .Icon = play}));
    page.add(
        "colours, Height 200",
        UIButton::Load(
            {.Text = "完成", .TextColor = Qt::white, .Color = primary, .Height = 200, .OnClick = click}));
    page.add("without OnClick", UIButton::Load({.Text = "touches go through"}));
}
