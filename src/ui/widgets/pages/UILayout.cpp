/*
 * Shows or hides a container through its alpha, 1 or 0.
 */
#include "ui/widgets/pages/UILayout.h"

void UILayout::SetIsVisible(bool visible)
{
    SetInteractable(visible);
    CG()->setAlpha(visible);
}
