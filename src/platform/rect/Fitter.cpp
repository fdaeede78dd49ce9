#include "rect/Fitter.h"

#include "rect/Layout.h"
#include "tree/Node.h"

void Fitter::onEnable()
{
    node()->layoutState().fitter = this;
    Layout::mark(node());
}

void Fitter::onDisable()
{
    if (node()->layoutState().fitter == this)
        node()->layoutState().fitter = nullptr;
    Layout::markAbove(node());
}

void Fitter::markChanged()
{
    if (node())
        Layout::mark(node());
}
