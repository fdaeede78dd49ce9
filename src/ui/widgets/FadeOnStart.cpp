/*
 * Fades the node's canvas group from one alpha to another at creation; without a group, nothing
 * happens.
 */
#include "widgets/FadeOnStart.h"

#include "input/CanvasGroup.h"
#include "time/Tweens.h"
#include "tree/Node.h"

void FadeOnStart::onCreate()
{
    if (auto *group = node()->component<CanvasGroup>()) {
        group->setAlpha(From);
        group->fade(To, {.seconds = Duration, .ease = Ease, .delay = Delay});
    }
}
