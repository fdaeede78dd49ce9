/*
 * Passes the screen's relative density to the node's CanvasScaler, provided that the adapter is
 * enabled and the scaler runs with a constant pixel size.
 */
#include "ui/scaling/Gorilla.h"

#include "platform/rect/CanvasScaler.h"
#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"

void Gorilla::Redraw()
{
    auto *scaler = enabled() ? node()->component<CanvasScaler>() : nullptr;
    if (scaler && scaler->running() && scaler->uiScaleMode() == CanvasScaler::ConstantPixelSize)
        scaler->setScaleFactor(double(IOSDevices::ScaleFactor()));
}
