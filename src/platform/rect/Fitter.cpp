/*
 * Registers the enabled fitter in its node's layout state, where the layout and the groups look it
 * up.
 */
#include "platform/rect/Fitter.h"

#include "platform/tree/Node.h"

void Fitter::onEnable()
{
    node()->layoutState().fitter = this;
    node()->layoutState().mark();
}

void Fitter::onDisable()
{
    // Another fitter may have registered since.
    if (node()->layoutState().fitter == this)
        node()->layoutState().fitter = nullptr;
    node()->layoutState().markAbove();
}

void Fitter::markChanged()
{
    if (node())
        node()->layoutState().mark();
}
