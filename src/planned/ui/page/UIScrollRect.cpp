/*
 * Extends the scroll view with reports for the page. Each scroll passes through follow(), which
 * compares the offset with the previous one and tells the direction. Drags that begin at the left
 * edge are held as candidates in m_atEdge; the first movement decides whether they become a back
 * drag in m_goingBack or go on as normal scrolling.
 */
#include "planned/ui/page/UIScrollRect.h"

#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/scroll/ScrollbarHelper.h"

void UIScrollRect::onCreate()
{
    ScrollView::onCreate();
    node()->setClip(false); // the page clips instead, so that rows are also visible where a hidden bar was
    onScroll.add([this] { follow(); });
    onEndMove.add([this] {
        m_move = MoveEnum::none;
        if (OnEndDrag_Custom)
            OnEndDrag_Custom(content());
    });
}

void UIScrollRect::onStart()
{
    if (const Node *bar = node()->child("Scrollbar"))
        bar->component<ScrollbarHelper>()->OnVisible = [this](bool visible) {
            if (OnVisible_Handle)
                OnVisible_Handle(visible);
        };
}

void UIScrollRect::follow()
{
    if (dragged() && OnDrag_Custom)
        OnDrag_Custom(content());
    // Clamped, so that pulling beyond an end doesn't count as movement.
    const double end = furthest().y(), now = std::clamp(offset().y(), 0.0, end);
    const double moved = now - std::exchange(m_previous, now);
    // No direction is reported at the lower end, but m_previous is already updated for the next
    // scroll.
    if (end > 0 && now == end)
        return;
    if (OnValueChanged)
        OnValueChanged(content());
    m_move = moved > 0 ? MoveEnum::Down : MoveEnum::Up;
    // Moving 50 pixels of 2000 gives 0.025, which is compared with DMoveDown or DMoveUp. The
    // minimum of 1 avoids a division by zero if the content fits.
    const double part = std::abs(moved) / std::max(end, 1.0);
    if (m_move == MoveEnum::Down && now >= Boundary && part >= DMoveDown && OnMoveDownToUp)
        OnMoveDownToUp();
    else if (m_move == MoveEnum::Up && (now == 0 || part >= DMoveUp) && OnMoveUpToDown)
        OnMoveUpToDown();
}

void UIScrollRect::onBeginDrag(const PointerEvent &event)
{
    constexpr int edge = 75; // points
    // The position before this movement, so that a quick swipe still counts as begun at the edge.
    const double begin = event.position.x() - event.delta.x();
    if (!dragged() && OnDrag_Back && begin <= Extensions::ToPixel(edge))
        m_atEdge = event.id;
    ScrollView::onBeginDrag(event);
}

void UIScrollRect::onDrag(const PointerEvent &event)
{
    constexpr double least = 2.5; // pixels to the right
    if (m_atEdge == event.id) {
        m_atEdge.reset();
        // A movement of 6 to the right and 4 down goes back, 6 and 8 scrolls.
        if (event.delta.x() > std::max(least, std::abs(event.delta.y()))) {
            // The base gets no more events of this pointer, so its drag must end here.
            ScrollView::onEndDrag(event);
            m_goingBack = event.id;
        }
    }
    if (m_goingBack == event.id)
        tellBack(true, event);
    else
        ScrollView::onDrag(event);
}

void UIScrollRect::onEndDrag(const PointerEvent &event)
{
    if (m_goingBack != event.id)
        return ScrollView::onEndDrag(event);
    m_goingBack.reset();
    tellBack(false, event);
}

void UIScrollRect::tellBack(bool dragging, const PointerEvent &event) const
{
    const float part = float(event.position.x()) / IOSDevices::WidthPX();
    if (OnDrag_Back)
        OnDrag_Back(dragging, std::clamp(part, 0.f, 1.f), event);
}

void UIScrollRect::onDisable()
{
    ScrollView::onDisable();
    // Forgets the pointers, so that a later drag with the same id isn't taken for the interrupted
    // one.
    m_atEdge.reset();
    m_goingBack.reset();
}
