#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// Marks a node that floats over pages. Scroll views can then scroll far enough to show their last row above
// it, with a gap as large as the one below the node.
class Floating : public Component {
    Q_OBJECT

public:
    // The height of the part of the view that no floating node covers.
    static double freeHeight(const Node *view, const Node *content);
    static Event<> &onChange(); // a floating node appeared or disappeared

protected:
    void onEnable() override;
    void onDisable() override;
};
