#pragma once

#include "platform/input/PointerEvent.h"

// Implemented by components that are pressed. The nearest node with one, at or above the graphic that was
// hit, gets the press. A tap is down, up, click. What ends otherwise is down, exit, up.
class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void onPointerDown(const PointerEvent &) {}
    virtual void onPointerUp(const PointerEvent &) {}
    virtual void onPointerExit(const PointerEvent &) {} // left the node, became a scroll or was cancelled
    virtual void onPointerClick(const PointerEvent &) {}
};
