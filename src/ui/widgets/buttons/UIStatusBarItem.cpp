/*
 * Fades a header button, while its touch blocking changes at once.
 */
#include "ui/widgets/buttons/UIStatusBarItem.h"

#include "platform/tree/Tweens.h"

void UIStatusBarItem::SetIsVisible(bool visible)
{
    CG()->setBlocksRaycasts(visible);
    CG()->fade(visible, {.seconds = 0.2});
}
