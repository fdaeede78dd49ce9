#pragma once

#include "platform/tree/Component.h"

// An adapter turns sizes in points into pixels and writes them into the properties of its node, when it is
// made and at every IOSDevices::Redraw().
class Base : public Component {
    Q_OBJECT
    Q_PROPERTY(bool global_FixScale MEMBER Global_FixScale)

public:
    bool Global_FixScale = true; // follow the user's percentage
    virtual void Redraw() {}
    virtual bool IsText() const { return false; } // follows the size of texts as well

protected:
    void onCreate() override { Redraw(); }
};
