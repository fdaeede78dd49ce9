/*
 * Hands its node's canvas, if there is one, to SetToUpper whenever enabled.
 */
#include "widgets/CanvasHelper.h"

#include "pickers/WelmarUtility.h"
#include "rect/Canvas.h"
#include "tree/Node.h"

void CanvasHelper::onEnable()
{
    if (auto *canvas = node()->component<Canvas>())
        Welmar::Utility::SetToUpper(canvas);
}
