#pragma once

#include "platform/tree/Node.h"

// The base of independent panels, such as the date pickers and the photo viewer.
class UICore : public Component {
    Q_OBJECT

public:
    void DestroySelf() { node()->destroy(); }

protected:
    UICore() = default;
};
