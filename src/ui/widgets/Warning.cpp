/*
 * Blinks a node by fading its canvas group to and fro, and deactivates it when the blinking ends
 * or is stopped.
 */
#include "ui/widgets/Warning.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

void Warning::PlayAnim(int Loop)
{
    // This also resets the alpha to 0, so a restart begins from transparent.
    StopAnim();
    if (auto *group = node()->component<CanvasGroup>()) {
        node()->setActive(true);
        group->fade(
            1, {.seconds = 1, .ease = QEasingCurve::OutQuint, .loops = Loop, .yoyo = true, .done = [this] {
                    StopAnim();
                }});
    }
}

void Warning::StopAnim()
{
    if (auto *group = node()->component<CanvasGroup>()) {
        // The fade must end first, or it could overwrite the alpha set below.
        Tweens::kill(node(), "alpha");
        group->setAlpha(0);
        node()->setActive(false);
    }
}
