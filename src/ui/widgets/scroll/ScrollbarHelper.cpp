/*
 * Moves and sizes a handle as its scroll view scrolls, and fades the bar out when the position
 * rests. Each scroll event shows the bar, which starts the frame updates, and these hide it and
 * thereby stop themselves.
 */
#include "ui/widgets/scroll/ScrollbarHelper.h"

#include "platform/input/CanvasGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Tweens.h"

void ScrollbarHelper::onStart()
{
    m_view = node()->parentNode()->component<ScrollView>();
    m_view->onScroll.add([this] {
        placeHandle();
        SetVisible(true);
    });
    SetVisible(false);
}

void ScrollbarHelper::placeHandle()
{
    const double track = node()->height();
    // With a track of 400 and a page four times as high as the view, the handle is 100 long and
    // starts at 0 for value 1 and at 300 for value 0. It is at least four widths long, but not
    // longer than the track.
    const double seen = m_view->freeHeight() / m_view->content()->height();
    const double length = std::clamp(track * seen, std::min(node()->width() * 4, track), track);
    m_handle->setSpan(Axis::Y, (track - length) * std::clamp(1 - value(), 0.0, 1.0), length);
}

void ScrollbarHelper::onFrame()
{
    constexpr double rest = 0.2; // seconds without movement until it fades out
    m_time += Clock::delta();
    // Movement is judged by comparing with the previous frame, and only once per interval.
    if (m_time > rest) {
        m_time = 0;
        if (value() == m_previous)
            SetVisible(false);
    }
    m_previous = value();
}

void ScrollbarHelper::SetVisible(bool visible)
{
    // m_visible starts as true, so the call in onStart passes this check and really hides the bar.
    if (std::exchange(m_visible, visible) == visible)
        return;
    listenToFrames(visible);
    auto *group = node()->component<CanvasGroup>();
    group->setBlocksRaycasts(visible);
    group->fade(visible, {.seconds = 0.2});
    if (!visible)
        m_view->stop();
    if (OnVisible)
        OnVisible(visible);
}
