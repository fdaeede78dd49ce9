/*
 * Shows check buttons that are off, on, of a set height and not interactable, all sharing one
 * click handler.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/UIButtonCheck.h"

EXHIBIT(UIButtonCheck)
{
    // The handler sets the opposite state itself and then reads it back, so the reported value is
    // the new one.
    const auto flip = [](UIButtonCheck *button) {
        button->SetIsOn(!button->IsOn());
        Exhibit::told("OnClick", button->IsOn());
    };
    page.add(
        "off, two lines",
        UIButtonCheck::Load({.Text = "進行詢價\n<color=#9D9D9D>需要進行廠商詢價</color>", .OnClick = flip}));
    page.add("IsOn", UIButtonCheck::Load({.Text = "進行詢價", .IsOn = true, .OnClick = flip}));
    page.add("Height 40", UIButtonCheck::Load({.Text = "進行詢價", .Height = 40, .OnClick = flip}));
    page.add("not Interactable",
             UIButtonCheck::Load({.Text = "進行詢價", .IsOn = true, .OnClick = flip, .Interactable = false}));
}
