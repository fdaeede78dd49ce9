#pragma once

#include "platform/input/PointerEvent.h"

// Implemented by components that are dragged. A press becomes a drag once it has moved about 3 points; the
// first movement that is told counts from the press. A press handler further down loses the press then.
class DragHandler {
public:
    virtual ~DragHandler() = default;
    virtual bool onTouch(const PointerEvent &) { return false; } // true: the touch is for this handler alone
    virtual void onBeginDrag(const PointerEvent &) {}
    virtual void onDrag(const PointerEvent &) {}
    virtual void onEndDrag(const PointerEvent &) {}
};
