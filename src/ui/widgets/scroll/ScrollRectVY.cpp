/*
 * Remembers the movement of each drag event and, after the base class has ended the drag, reports
 * its direction together with the last movement.
 */
#include "ui/widgets/scroll/ScrollRectVY.h"

void ScrollRectVY::onDrag(const PointerEvent &event)
{
    m_last = event.delta;
    ScrollView::onDrag(event);
}

void ScrollRectVY::onEndDrag(const PointerEvent &event)
{
    // Read before the base class ends the drag, so that the result can't depend on what it resets
    // there.
    const auto axis = dragAxis();
    ScrollView::onEndDrag(event);
    if (!OnEndDrag_Custom)
        return;
    PointerEvent ended = event;
    ended.delta = m_last;
    OnEndDrag_Custom(ended, !axis              ? DragEnum::None
                            : *axis == Axis::X ? DragEnum::Horizontal
                                               : DragEnum::Vertical);
}
