#include "widgets/Warning.h"

#include "input/CanvasGroup.h"
#include "time/Tweens.h"
#include "tree/Node.h"

void Warning::PlayAnim(int Loop)
{
    StopAnim();
    if (auto *group = node()->component<CanvasGroup>()) {
        group->fade(
            1, {.seconds = 1, .ease = QEasingCurve::OutQuint, .loops = Loop, .yoyo = true, .done = [this] {
                    StopAnim();
                }});
    }
}

void Warning::StopAnim()
{
    if (auto *group = node()->component<CanvasGroup>()) {
        Tweens::kill(node(), "alpha");
        group->setAlpha(0);
    }
}
