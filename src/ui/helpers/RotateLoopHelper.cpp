/*
 * Chains turns by Angle, as the end of a tween calls turn() again, until onDisable() stops the
 * tween.
 */
#include "ui/helpers/RotateLoopHelper.h"

#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

void RotateLoopHelper::onStart()
{
    D = clockwise ? -1 : 1;
    turn();
}

void RotateLoopHelper::onEnable()
{
    // D is 0 until onStart(), which starts the first turn itself. Later enabling resumes the
    // rotation.
    if (D != 0)
        turn();
}

void RotateLoopHelper::onDisable() { Tweens::kill(node(), "angle"); }

void RotateLoopHelper::turn()
{
    Tweens::turn(node(), node()->angle() + Angle * D,
                 {.seconds = Duration, .ease = ease, .endless = true, .done = [this] { turn(); }});
}
