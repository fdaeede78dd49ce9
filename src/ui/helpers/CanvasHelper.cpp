/*
 * Puts the canvas on top and counts it before raising the event, so listeners of Raised already
 * find IsAnyRaised() true.
 */
#include "ui/helpers/CanvasHelper.h"

#include "platform/rect/Canvas.h"
#include "platform/tree/Node.h"
#include "ui/helpers/WelmarUtility.h"

void CanvasHelper::onEnable()
{
    if (auto *canvas = node()->component<Canvas>())
        Welmar::Utility::SetToUpper(canvas);
    ++s_raised;
    Raised.raise();
}
