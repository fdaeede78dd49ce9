/*
 * Turns a node endlessly: each finished tween starts the next from the angle reached, until
 * disabling kills it.
 */
#include "widgets/RotateLoopHelper.h"

#include "time/Tweens.h"
#include "tree/Node.h"

void RotateLoopHelper::onStart()
{
    D = clockwise ? -1 : 1;
    turn();
}

void RotateLoopHelper::onEnable()
{
    // While D is 0, onStart() hasn't run yet and will make the first turn itself.
    if (D != 0)
        turn();
}

void RotateLoopHelper::onDisable() { Tweens::kill(node(), "angle"); }

void RotateLoopHelper::turn()
{
    Tweens::turn(node(), node()->angle() + Angle * D,
                 {.seconds = Duration, .ease = ease, .done = [this] { turn(); }});
}
