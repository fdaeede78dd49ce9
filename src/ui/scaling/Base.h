#pragma once

#include "platform/tree/Component.h"

// The base of adapters. An adapter converts sizes from points to pixels and sets them as properties of its
// node, when it is created and at every IOSDevices::Redraw().
class Base : public Component {
    Q_OBJECT
    Q_PROPERTY(bool global_FixScale MEMBER Global_FixScale)

public:
    bool Global_FixScale = true; // apply the size that the user has set
    virtual void Redraw() {}
    virtual bool IsText() const { return false; } // also apply the user's text size

protected:
    void onCreate() override { Redraw(); }
};
