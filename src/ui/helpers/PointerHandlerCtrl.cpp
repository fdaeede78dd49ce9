/*
 * Adopts the first pointer that goes down and compares the id of later events with it.
 */
#include "ui/helpers/PointerHandlerCtrl.h"

void PointerHandlerCtrl::onPointerDown(const PointerEvent &event)
{
    if (m_pointer)
        return;
    m_pointer = event.id;
    if (OnPointerDownACT)
        OnPointerDownACT(event);
}

void PointerHandlerCtrl::onPointerUp(const PointerEvent &event)
{
    if (m_pointer != event.id)
        return;
    // Reset before the callback, so PointerClicked() is already empty in OnPointerUpACT, while it
    // is set in OnPointerDownACT.
    m_pointer.reset();
    if (OnPointerUpACT)
        OnPointerUpACT(event);
}

void PointerHandlerCtrl::onDrag(const PointerEvent &event)
{
    if (m_pointer == event.id && OnDragACT)
        OnDragACT(event);
}
