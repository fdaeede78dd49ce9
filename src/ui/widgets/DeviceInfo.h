#pragma once

#include "platform/tree/Component.h"

// For development: writes what the device tells about its screen into its node's text, once.
class DeviceInfo : public Component {
    Q_OBJECT

public:
    static QString Facts();

protected:
    void onStart() override;
};
