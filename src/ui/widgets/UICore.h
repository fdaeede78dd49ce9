#pragma once

#include "platform/tree/Node.h"

// The base of panels that stand alone: the date pickers, the waiting panel, the photo viewer.
class UICore : public Component {
    Q_OBJECT

public:
    void DestroySelf() { node()->destroy(); }

protected:
    UICore() = default;
};
