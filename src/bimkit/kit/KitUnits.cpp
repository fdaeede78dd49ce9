/*
 * Fits the canvas scale and the font sizes to the kit's unit.
 */
#include "bimkit/kit/KitUnits.h"

#include "platform/rect/CanvasScaler.h"
#include "platform/tree/Node.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

#include <cmath>

int ui_corvane::KitUnits::fontSize(int points)
{
    // At a text scale of 100, 17 points give 27.05, rounded to 27.
    return int(std::rint(points * perPoint * int(IOSDevices::TextScale()) / 100));
}

void ui_corvane::KitUnits::Redraw()
{
    node()->component<CanvasScaler>()->setScaleFactor(Extensions::ToPixel(44.0) / 70);
}
