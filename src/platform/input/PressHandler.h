#pragma once

#include "platform/input/PointerEvent.h"

// Implemented by components that can be pressed. The press goes to the nearest node with a handler, at or
// above the graphic that was hit. A tap calls down, up, click; a press that ends otherwise calls down, exit,
// up.
class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void onPointerDown(const PointerEvent &) {}
    virtual void onPointerUp(const PointerEvent &) {}
    // The pointer left the node, started to scroll or was cancelled.
    virtual void onPointerExit(const PointerEvent &) {}
    virtual void onPointerClick(const PointerEvent &) {}
};
