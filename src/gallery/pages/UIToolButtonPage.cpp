/*
 * Shows two tool buttons that report their taps, and on a second ground one that is given the same
 * callback but is switched off after loading.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/UIToolButton.h"

EXHIBIT(UIToolButton)
{
    const auto click = [] { Exhibit::told("OnClick"); };
    Node *box = page.darkGround("plain", 80);
    UIToolButton::Load({Exhibit::icon("New_FacilityDetail"), "設備清單", click})->node()->setParentNode(box);
    UIToolButton::Load({Exhibit::icon("New_Trash"), "清除清單", click})->node()->setParentNode(box);
    auto *off = UIToolButton::Load({Exhibit::icon("New_plus-solid"), "加入", click});
    off->SetInteractable(false);
    off->node()->setParentNode(page.darkGround("not Interactable", 80));
}
