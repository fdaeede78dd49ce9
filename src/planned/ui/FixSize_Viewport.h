#pragma once

#include "platform/tree/Component.h"

// Leaves room for the toolbar below a full-size node on devices that can't be rotated.
class FixSize_Viewport : public Component {
    Q_OBJECT

public:
    void OnOrientationChanged();

protected:
    void onCreate() override;
};
