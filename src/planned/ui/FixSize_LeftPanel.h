#pragma once

#include "platform/tree/Component.h"

// Leaves room for the toolbar below its node on devices that can't be rotated.
class FixSize_LeftPanel : public Component {
    Q_OBJECT

public:
    void OnOrientationChanged();

protected:
    void onCreate() override;
};
