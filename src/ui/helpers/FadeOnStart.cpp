/*
 * Sets the alpha to From at once, so that it also holds during Delay, and needs a CanvasGroup to
 * do anything.
 */
#include "ui/helpers/FadeOnStart.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

void FadeOnStart::onCreate()
{
    if (auto *group = node()->component<CanvasGroup>()) {
        group->setAlpha(From);
        group->fade(To, {.seconds = Duration, .ease = Ease, .delay = Delay});
    }
}
