#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// Marks what floats over pages while it is enabled: a scroll view can be scrolled until its last row stands
// above it, with as much room between them as there is below.
class Floating : public Component {
    Q_OBJECT

public:
    // How much of a view stands above what floats over its content.
    static double freeHeight(const Node *view, const Node *content);
    static Event<> &onChange(); // something came or went

protected:
    void onEnable() override;
    void onDisable() override;
};
