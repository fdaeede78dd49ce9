/*
 * Turns position, heading, zoom and highlighted places into the view of a round map and the points
 * on it. Each setter and a change of the rectangle end in show(), which recomputes everything from
 * the stored members, so the setters may be called in any order. The zoom buttons step once on the
 * press and then repeat by comparing the clock on each frame while they are held.
 */
#include "viewer/controls/MiniMap.h"

#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/scaling/Extensions.h"

void HoldButton::onPointerDown(const PointerEvent &)
{
    constexpr double delay = 0.15; // seconds until it repeats
    OnStep();
    // The first repeat waits longer than the later ones, so that a short tap gives a single step.
    m_next = Clock::time() + delay;
    hold(true);
}

void HoldButton::hold(bool held)
{
    listenToFrames(held);
    Graphics::setColor(node(), held ? QColor(166, 166, 166) : ColorRainbow::Color("mapButton"));
}

void HoldButton::onFrame()
{
    constexpr double pace = 0.05; // seconds between steps
    if (Clock::time() < m_next)
        return;
    m_next = Clock::time() + pace;
    OnStep();
}

void MiniMap::onCreate()
{
    m_zoomIn->OnStep = [this] { Zoom(1); };
    m_zoomOut->OnStep = [this] { Zoom(-1); };
}

void MiniMap::SetMap(const QImage &picture, QRectF area)
{
    map()->setPicture(picture);
    m_area = area;
    show();
}

void MiniMap::Follow(QPointF place, double heading)
{
    m_place = place;
    m_heading = heading;
    show();
}

void MiniMap::SetPoints(const QList<QPointF> &places)
{
    // The exchange empties m_marked first, so that it holds no pointer to a destroyed point.
    for (const auto &[place, point] : std::exchange(m_marked, {}))
        point->node()->destroy();
    for (const QPointF place : places)
        m_marked.emplace_back(place, PointCtrl::Load(m_points));
    show();
}

void MiniMap::Zoom(int steps)
{
    m_zoom = std::clamp(m_zoom + steps * dScale, min, max);
    show();
}

QPointF MiniMap::onMap(QPointF place) const
{
    // For an area from (10, 20) with size 40 x 20, the place (20, 25) gives (0.25, 0.25).
    return {(place.x() - m_area.left()) / m_area.width(), (place.y() - m_area.top()) / m_area.height()};
}

void MiniMap::show()
{
    constexpr double metre = 7; // points per metre at zoom 1
    const double scale = Extensions::ToPixel(metre, false, {}, false) * m_zoom;
    // The map turns against the heading, so that the viewing direction points up.
    map()->setView(onMap(m_place), m_area.size() * scale, -m_heading);
    for (const auto &[place, point] : std::as_const(m_marked)) {
        const auto shown = map()->shown(onMap(place));
        point->node()->setActive(shown.has_value());
        // shown() counts from the upper left corner with y down, the anchored position from the
        // middle with y up: in a map of 200 x 200, (150, 50) becomes (50, 50).
        if (shown)
            point->node()->setAnchoredPosition(
                {shown->x() - map()->width() / 2, map()->height() / 2 - shown->y()});
    }
}
