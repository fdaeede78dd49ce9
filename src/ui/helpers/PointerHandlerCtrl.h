/*
 * Lets other code handle presses and drags through callbacks, with m_pointer as the id being
 * followed.
 */
#pragma once

#include "platform/input/DragHandler.h"
#include "platform/input/PressHandler.h"
#include "platform/tree/Component.h"

// Forwards the events of one pointer. Others are ignored until it is lifted.
class PointerHandlerCtrl : public Component, public PressHandler, public DragHandler {
    Q_OBJECT

public:
    // The callbacks may stay empty. The pointer is followed all the same.
    std::function<void(const PointerEvent &)> OnPointerDownACT;
    std::function<void(const PointerEvent &)> OnPointerUpACT;
    std::function<void(const PointerEvent &)> OnDragACT;

    std::optional<int> PointerClicked() const { return m_pointer; }

protected:
    // The lift may not arrive while disabled, and a remembered pointer would block later presses.
    // OnPointerUpACT isn't called.
    void onDisable() override { m_pointer.reset(); }

private:
    void onPointerDown(const PointerEvent &event) override;
    void onPointerUp(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;

    std::optional<int> m_pointer;
};
