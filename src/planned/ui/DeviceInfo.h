#pragma once

#include "platform/tree/Component.h"

// For development: shows the properties of the device's screen.
class DeviceInfo : public Component {
    Q_OBJECT

public:
    static QString Facts();

protected:
    void onStart() override;
};
