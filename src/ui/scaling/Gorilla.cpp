#include "scaling/Gorilla.h"

#include "rect/CanvasScaler.h"
#include "scaling/IOSDevices.h"
#include "tree/Node.h"

void Gorilla::Redraw()
{
    auto *scaler = enabled() ? node()->component<CanvasScaler>() : nullptr;
    if (scaler && scaler->running() && scaler->uiScaleMode() == CanvasScaler::ConstantPixelSize)
        scaler->setScaleFactor(double(IOSDevices::ScaleFactor()));
}
