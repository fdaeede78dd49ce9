#pragma once

#include "platform/input/PointerEvent.h"

// Implemented by components that can be dragged. A press becomes a drag after 3 points, or after 8 if that
// ends a possible tap. The first delta is measured from the press. A press handler below the drag handler
// then gets onPointerExit().
class DragHandler {
public:
    virtual ~DragHandler() = default;
    virtual bool onTouch(const PointerEvent &) { return false; } // true: no press handler gets the touch
    virtual void onBeginDrag(const PointerEvent &) {}
    virtual void onDrag(const PointerEvent &) {}
    virtual void onEndDrag(const PointerEvent &) {}
};
