/*
 * Animates a box and its tick whenever the selection is set. The box pops from 1.5 to 1 either
 * way; the tick drops from 2 to 1, or shrinks to 0 when deselected.
 */
#include "planned/bimkit/rows/ui_toggle_check.h"

#include "platform/tree/Tweens.h"

using namespace ui_corvane;

static void shrinkFrom(float scale, Node *node, const Motion &motion)
{
    node->setLocalScale({scale, scale, 1});
    Tweens::scale(node, 1, motion);
}

void ui_toggle_check::PlayAnim()
{
    shrinkFrom(1.5, CheckIMG->parentNode(), {.seconds = 0.2, .ease = QEasingCurve::OutBack});
    if (IsSelect())
        shrinkFrom(2, CheckIMG, {.seconds = 0.3, .ease = QEasingCurve::OutBounce});
    else
        Tweens::scale(CheckIMG, 0, {.seconds = 0.2, .ease = QEasingCurve::InBack});
}
