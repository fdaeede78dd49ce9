/*
 * Tracks the pressed pointers and combines their movement into one drag and one pinch for each
 * take(). down(), move() and up() maintain pID, while take() advances PosO1 to PosN so that a
 * movement counts once. PosO stays at the press, for moved().
 */
#include "viewer/scene/Touches.h"

#include "platform/time/Clock.h"
#include "ui/helpers/CanvasPoint.h"

static double distance(QPointF a, QPointF b) { return std::hypot(a.x() - b.x(), a.y() - b.y()); }

double Touches::PPP::Time() const { return Clock::now() - Pressed; }
double Touches::PPP::moved() const { return distance(PosN, PosO); }

Touches::PPP *Touches::find(int id)
{
    const auto found = std::ranges::find(pID, id, &PPP::ID);
    return found == pID.end() ? nullptr : &*found;
}

void Touches::down(const PointerEvent &event)
{
    const QPointF point = CanvasPoint::inside(m_view, event.position);
    // A further press ends isAlone for those already down, and the new pointer is alone only if
    // the list was empty.
    for (PPP &other : pID)
        other.isAlone = false;
    pID << PPP{event.id, point, point, point, Clock::now(), pID.isEmpty()};
}

void Touches::move(const PointerEvent &event)
{
    if (PPP *pointer = find(event.id))
        pointer->PosN = CanvasPoint::inside(m_view, event.position);
}

std::optional<Touches::PPP> Touches::up(const PointerEvent &event)
{
    // The release may bring a new position, which the returned record has to include.
    move(event);
    const PPP *pointer = find(event.id);
    if (!pointer)
        return std::nullopt;
    const PPP ended = *pointer;
    pID.removeIf([&](const PPP &one) { return one.ID == event.id; });
    return ended;
}

Touches::Gesture Touches::take()
{
    constexpr double notch = 0.9; // zoom factor of a step of the mouse wheel
    // Reading the wheel also resets it. Two notches give 0.9 * 0.9 = 0.81.
    Gesture gesture{{}, std::pow(notch, std::exchange(m_wheel, 0))};
    if (pID.isEmpty())
        return gesture;
    QPointF before, now;
    for (const PPP &pointer : std::as_const(pID)) {
        before += pointer.PosO1 / pID.size();
        now += pointer.PosN / pID.size();
    }
    double spreadBefore = 0, spread = 0;
    for (PPP &pointer : pID) {
        spreadBefore += distance(pointer.PosO1, before);
        spread += distance(pointer.PosN, now);
        pointer.PosO1 = pointer.PosN;
    }
    gesture.drag = now - before;
    // Two fingers moving from 100 to 200 apart have spreads of 100 and 200 around their centre,
    // which gives 0.5. A single finger has no spread and leaves the factor alone, which also
    // avoids a division by zero.
    if (spreadBefore > 0 && spread > 0)
        gesture.pinch *= spreadBefore / spread;
    return gesture;
}
