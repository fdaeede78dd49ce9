#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// Raises its node's canvas above the others whenever it is enabled.
class CanvasHelper : public Component {
    Q_OBJECT

public:
    static inline Event<> Raised;
    static bool IsAnyRaised() { return s_raised > 0; }

protected:
    void onEnable() override;
    void onDisable() override { --s_raised; }

private:
    static inline int s_raised = 0;
};
