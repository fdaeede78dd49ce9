#include "planned/ui/Monkey.h"

#include "platform/rect/CanvasScaler.h"
#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"

void Monkey::Redraw()
{
    constexpr double unitsPerInch = 0.2183406; // 100 / 458
    if (!enabled())
        return;
    for (Component *component : node()->components()) {
        auto *scaler = qobject_cast<CanvasScaler *>(component);
        if (!scaler)
            continue;
        // Ends the whole loop, so scalers after this one stay unchanged too.
        if (!scaler->running() || scaler->uiScaleMode() != CanvasScaler::ConstantPixelSize)
            return;
        scaler->setScaleFactor(1);
        // A screen with 458 pixels per inch gets about 100 here, and one with 229 about 50.
        scaler->setReferencePixelsPerUnit(double(IOSDevices::PPI()) * unitsPerInch);
    }
}
