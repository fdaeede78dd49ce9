#pragma once

#include "platform/tree/Component.h"

// Raises its node's canvas above the others whenever it is enabled.
class CanvasHelper : public Component {
    Q_OBJECT

protected:
    void onEnable() override;
};
