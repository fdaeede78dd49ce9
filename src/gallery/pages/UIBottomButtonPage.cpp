/*
 * Shows three bottom buttons, each on a white ground of its own: a plain one, one with a set width
 * and one with a red dot.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/UIBottomButton.h"

EXHIBIT(UIBottomButton)
{
    const auto click = [] { Exhibit::told("OnClick"); };
    // Captures page by reference, so it must not be kept beyond this body, unlike click, which
    // captures nothing.
    const auto show = [&](const QString &caption, UIBottomButton *button) {
        button->node()->setParentNode(page.ground(caption, 84, Qt::white));
    };
    show("plain", UIBottomButton::Load(
                      {.Sprite = Exhibit::icon("New_AddFacility"), .Text = "新提報", .OnClick = click}));
    show("WidthPT 140",
         UIBottomButton::Load(
             {.Sprite = Exhibit::icon("New_DateTime"), .Text = "2024/09", .OnClick = click, .WidthPT = 140}));
    show("RedDot",
         UIBottomButton::Load(
             {.Sprite = Exhibit::icon("New_DateTime"), .Text = "09/10", .OnClick = click, .RedDot = true}));
}
