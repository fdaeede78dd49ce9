/*
 * Shows icon items and text items on dark grounds, one ground for each kind. The first item of a
 * kind is the plain one, and each of the others differs from it in a single argument. The items
 * are hung directly under the node that darkGround returns.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

EXHIBIT(UIStatusBarItem_Icon)
{
    Node *head = page.darkGround("plain, RedDot, coloured, not Interactable", 48);
    // Reads RedDot from the tapped item, so the report tells the item with the dot from the
    // others.
    const auto click = [](UIStatusBarItem_Icon *item) { Exhibit::told("OnClick", item->RedDot()); };
    const Sprite search = Exhibit::icon("New_Search");
    const QColor light = ColorRainbow::Color(ColorToolEnum::SecondaryLightColor);
    // The list names its element type because bare braces with designated fields would leave the
    // loop nothing to deduce a type from.
    for (const auto &arguments : std::initializer_list<UIStatusBarItem_Icon::Arguments>{
             {.Sprite = search, .OnClick = click},
             {.Sprite = search, .OnClick = click, .RedDot = true},
             {.Sprite = search, .Color = light, .OnClick = click},
             {.Sprite = search, .OnClick = click, .Interactable = false}})
        UIStatusBarItem_Icon::Load(arguments)->node()->setParentNode(head);
}

EXHIBIT(UIStatusBarItem_Text)
{
    Node *head = page.darkGround("plain, not bold, not Interactable", 48);
    const auto click = [](UIStatusBarItem_Text *) { Exhibit::told("OnClick"); };
    for (const auto &arguments : std::initializer_list<UIStatusBarItem_Text::Arguments>{
             {.Text = "確認", .OnClick = click},
             {.Text = "確認", .FontStyle = UIStatusBarItem_Text::FontStyle::Normal, .OnClick = click},
             {.Text = "確認", .OnClick = click, .Interactable = false}})
        UIStatusBarItem_Text::Load(arguments)->node()->setParentNode(head);
}
