#include "planned/ui/bars/UISegmentedControl.h"

#include "platform/input/CanvasGroup.h"
#include "ui/helpers/WelmarUtility.h"

void UISegmentedControl::Clear() { Welmar::Utility::DestroyImmediateAllChild(content()); }

bool UISegmentedControl::IsVisible() const { return node()->component<CanvasGroup>()->alpha() > 0; }

void UISegmentedControl::SetIsVisible(bool visible)
{
    node()->component<CanvasGroup>()->setAlpha(visible);
    SetInteractable(visible);
}

bool UISegmentedControl::Interactable() const { return node()->component<CanvasGroup>()->blocksRaycasts(); }

void UISegmentedControl::SetInteractable(bool interactable)
{
    node()->component<CanvasGroup>()->setBlocksRaycasts(interactable);
}
