#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/input/WheelHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// Catches the touches that meet no control of the 3D viewer, for whoever moves its camera. The listeners go
// with it.
class ClickEventHandler : public Component, public PressHandler, public DragHandler, public WheelHandler {
    Q_OBJECT

public:
    static inline bool Support = false; // there is one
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
