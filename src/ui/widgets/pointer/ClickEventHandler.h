#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/input/WheelHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// Receives touches on the 3D view outside of its controls, for moving the camera. Removes all listeners when
// it is destroyed.
class ClickEventHandler : public Component, public PressHandler, public DragHandler, public WheelHandler {
    Q_OBJECT

public:
    static inline bool Support = false; // true while one exists
    static inline Event<PointerEvent> PointerClickEvent, PointerDownEvent, PointerMoveEvent, PointerUpEvent;
    static inline Event<double> WheelEvent; // notches away from the user

protected:
    void onStart() override { Support = true; }
    void onDestroy() override
    {
        Support = false;
        for (auto *event : {&PointerClickEvent, &PointerDownEvent, &PointerMoveEvent, &PointerUpEvent})
            event->clear();
        WheelEvent.clear();
    }

private:
    void onPointerClick(const PointerEvent &event) override { PointerClickEvent.raise(event); }
    void onPointerDown(const PointerEvent &event) override { PointerDownEvent.raise(event); }
    void onPointerUp(const PointerEvent &event) override { PointerUpEvent.raise(event); }
    void onDrag(const PointerEvent &event) override { PointerMoveEvent.raise(event); }
    void onWheel(double notches) override { WheelEvent.raise(notches); }
};
