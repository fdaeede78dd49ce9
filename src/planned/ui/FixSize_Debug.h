#pragma once

#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"

// Hides its node on devices that can't be rotated.
class FixSize_Debug : public Component {
    Q_OBJECT

protected:
    void onCreate() override
    {
        if (!IOSDevices::OrientationSupport)
            node()->setActive(false);
    }
};
