#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// Raises its node's canvas above the others whenever it is enabled.
class CanvasHelper : public Component {
    Q_OBJECT

public:
    static inline Event<> Raised;

protected:
    void onEnable() override;
};
