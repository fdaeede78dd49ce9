/*
 * Moves a node inside its clipping parent, driven by a finger, by the gliding that follows, or by
 * the tween of scrollTo(). All three pass their offsets to show(), which places the content and
 * reports the change. A drag runs from onTouch() through onBeginDrag() and onDrag() to
 * onEndDrag(), after which onFrame() carries the content on until it rests within its ends.
 * Corrections after a change of size wait for the end of the frame and give way to a finger or a
 * running movement.
 */
#include "platform/input/ScrollView.h"

#include "platform/device/Keyboard.h"
#include "platform/input/Floating.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"

namespace {

constexpr double kept = 0.135; // fraction of the speed that remains after a second of gliding
constexpr double spring = 14;  // strength with which the content returns to its ends, in radians per second
constexpr double give = 0.55;  // how far the content follows a finger past its end
constexpr double longestSample = 0.1;      // the speed of a drag is measured over these last seconds
constexpr double restBeforeRelease = 0.05; // seconds at rest after which lifting the finger starts no gliding
constexpr double visible = 0.5;            // pixels

double &along(QPointF &point, Axis axis) { return axis == Axis::X ? point.rx() : point.ry(); }
double along(const QPointF &point, Axis axis) { return axis == Axis::X ? point.x() : point.y(); }
double along(const QSizeF &size, Axis axis) { return axis == Axis::X ? size.width() : size.height(); }

QPointF eachAxis(const std::function<double(Axis)> &value) { return {value(Axis::X), value(Axis::Y)}; }

} // namespace

void ScrollView::onCreate()
{
    view()->setClip(true);
    followSize(view());
    followSize(m_content);
}

void ScrollView::followSize(const Node *sized)
{
    connect(sized, &QQuickItem::widthChanged, this, &ScrollView::keepInside);
    connect(sized, &QQuickItem::heightChanged, this, &ScrollView::keepInside);
}

void ScrollView::setContent(Node *content)
{
    halt();
    m_finger.reset();
    disconnect(m_content, nullptr, this, nullptr);
    m_content = content;
    followSize(content);
    m_offset = {-content->anchoredPosition().x(), content->anchoredPosition().y()};
    keepInside();
    onScroll.raise();
    setRoomAbove(m_roomAbove);
}

void ScrollView::onEnable()
{
    m_keyboard = Keyboard::onChange().subscribe([this](int) { keepInside(); });
    m_floating = Floating::onChange().subscribe([this] { start(glideInside()); });
    keepInside();
}

void ScrollView::onDisable()
{
    m_keyboard = {};
    m_floating = {};
    m_finger.reset(); // a disabled component doesn't get the end of the drag
    halt();
}

// Covered height counts as missing: a content of 1000 in a view of 600 ends at 400, but at 600
// while a keyboard covers 200 of the view.
QPointF ScrollView::furthest() const
{
    return {std::max(m_content->width() - view()->width(), 0.0),
            std::max(m_content->height() - freeHeight(), 0.0)};
}

QPointF ScrollView::normalizedPosition() const
{
    const auto part = [this](Axis axis) {
        // If the content fits, the size of the view serves as the range, so that a pull still
        // shows. With a range of 400, a vertical offset of 100 gives 0.75.
        const double range = along(furthest(), axis);
        return along(m_offset, axis) / std::max(range > 0 ? range : along(view()->size(), axis), 1.0);
    };
    return {part(Axis::X), 1 - part(Axis::Y)};
}

void ScrollView::setNormalizedPosition(QPointF position)
{
    setOffset({furthest().x() * position.x(), furthest().y() * (1 - position.y())});
}

void ScrollView::setOffset(QPointF offset)
{
    halt();
    m_limiting.stop(); // this offset may be past the ends
    show(offset);
}

void ScrollView::setRoomAbove(double pixels)
{
    m_roomAbove = pixels;
    if (const double now = goal().y(); !m_finger && now <= 0 && now != -pixels)
        scrollTo({m_offset.x(), -pixels}, {.seconds = 0.2});
}

void ScrollView::scrollTo(QPointF offset, Motion motion)
{
    halt();
    m_start = m_offset;
    m_goal = offset;
    Tweens::run(m_content, "scroll", std::move(motion), [view = Ref(this)](double part) {
        if (view) // the content may have become shorter meanwhile
            view->show(view->m_start + (view->inside(view->m_goal) - view->m_start) * part);
    });
}

// Shifts the stored offsets too, so that a drag or tween goes on undisturbed: with 80 pixels added
// above, an offset of 300 becomes 380. If the samples stayed behind, speedOfFinger() would take
// the 80 pixels for movement.
void ScrollView::keepPlace(double grown)
{
    m_start.ry() += grown;
    if (m_goal.y() > 0) // a movement to the top still ends at the top
        m_goal.ry() += grown;
    m_fingerOffset.ry() += grown;
    for (Sample &sample : m_samples)
        sample.offset.ry() += grown;
    show(m_offset + QPointF(0, grown));
}

// The offset at the end of a running scrollTo().
QPointF ScrollView::goal() const { return Tweens::running(m_content, "scroll") ? m_goal : m_offset; }

bool ScrollView::moving() const { return m_gliding || Tweens::running(m_content, "scroll"); }

// Leaves m_gliding set, so onFrame() still settles the content and raises onRest. halt() instead
// ends the movement where it is, without onRest.
void ScrollView::stop() { m_speed = {}; }

void ScrollView::halt()
{
    Tweens::kill(m_content, "scroll");
    m_gliding = false;
    listenToFrames(false);
}

void ScrollView::reveal(const QRectF &area)
{
    const double now = goal().y();
    // The smallest offset that shows the bottom of the area. The top sets the largest one and wins
    // if the area is too high. In a long content with a free height of 400, an area from 500 to
    // 560 turns offset 0 into 160 and offset 600 into 500.
    const double least = std::min(area.bottom() - freeHeight(), furthest().y());
    const double offset = std::min(std::max(now, least), std::max(area.top(), 0.0));
    if (offset != now && m_vertical)
        scrollTo({m_offset.x(), offset}, {.seconds = 0.2});
}

double ScrollView::freeHeight() const
{
    const double height = m_vertical ? Floating::freeHeight(view(), m_content) : view()->height();
    const double keyboard = Keyboard::covered();
    if (keyboard <= 0)
        return height;
    const Node *stage = Stage::root();
    // The keyboard's upper edge, seen from the view: with a stage of 800, a keyboard of 300 and an
    // unscaled view that begins at 100, it is 400.
    const double top = view()->mapFromItem(stage, QPointF(0, stage->height() - keyboard)).y();
    return std::clamp(top, 0.0, height);
}

// Rounds to whole pixels, so that texts stay sharp.
void ScrollView::show(QPointF offset)
{
    if (m_offset == offset)
        return;
    // Keeps the fraction that the position loses, or a glide of less than half a pixel per frame
    // would get stuck.
    m_offset = offset;
    m_content->setAnchoredPosition({-std::round(offset.x()), std::round(offset.y())});
    onScroll.raise();
}

// After a change of size the offset may be past the new end.
void ScrollView::keepInside()
{
    if (!m_limiting.running())
        m_limiting = start(limit());
}

Task ScrollView::limit()
{
    co_await endOfFrame();
    if (running() && !m_finger && !moving())
        show(inside(m_offset));
}

// When a floating node disappears, the offset may be past the new end.
Task ScrollView::glideInside()
{
    co_await endOfFrame();
    const QPointF end = inside(m_offset);
    if (running() && !m_finger && !moving() && end != m_offset)
        scrollTo(end, {.seconds = 0.2});
}

QPointF ScrollView::inside(QPointF offset) const
{
    return m_movement == Free ? offset : QPointF(inside(offset.x(), Axis::X), inside(offset.y(), Axis::Y));
}

double ScrollView::inside(double offset, Axis axis) const
{
    return std::clamp(offset, axis == Axis::Y ? -m_roomAbove : 0, along(furthest(), axis));
}

double ScrollView::outside(double offset, Axis axis) const { return offset - inside(offset, axis); }

QPointF ScrollView::pulled(QPointF offset) const
{
    if (m_movement != Elastic)
        return inside(offset);
    return eachAxis([&](Axis axis) {
        const double pull = outside(along(offset, axis), axis);
        if (pull == 0) // the view may have no size
            return along(offset, axis);
        const double size = along(view()->size(), axis);
        // Grows ever more slowly and stays below the size of the view: with a size of 550, a pull
        // of 1000 shows as 275.
        const double seen = size * (1 - 1 / (std::abs(pull) * give / size + 1));
        return along(offset, axis) - pull + std::copysign(seen, pull);
    });
}

QPointF ScrollView::unpulled(QPointF offset) const
{
    if (m_movement != Elastic)
        return offset;
    return eachAxis([&](Axis axis) {
        const double seen = outside(along(offset, axis), axis);
        if (seen == 0)
            return along(offset, axis);
        const double size = along(view()->size(), axis);
        // Solves the formula of pulled() for the pull: 275 of 550 gives 1000 again. The limit of
        // 0.9 keeps the divisor away from 0.
        const double pull = size / give * (1 / (1 - std::min(std::abs(seen) / size, 0.9)) - 1);
        return along(offset, axis) - seen + std::copysign(pull, seen);
    });
}

ScrollView *ScrollView::outer() const
{
    const Node *above = node()->parentNode();
    return above && m_horizontal != m_vertical ? above->componentAbove<ScrollView>() : nullptr;
}

bool ScrollView::onTouch(const PointerEvent &event)
{
    ScrollView *around = outer();
    const bool outerMoved = around && around->onTouch(event);
    // Read before stop() clears the speed. A touch is taken if the content glides faster than four
    // times its rest speed; when it is slower, a tap may still go through.
    const bool moved = m_gliding && std::hypot(m_speed.x(), m_speed.y()) > m_restSpeed * 4;
    stop();
    return moved || outerMoved;
}

void ScrollView::onBeginDrag(const PointerEvent &event)
{
    if (m_finger)
        return;
    halt();
    m_finger = event.id;
    // Content caught while it is past an end continues from where it is seen, instead of jumping.
    m_fingerOffset = unpulled(m_offset);
    m_samples = {{Clock::now(), m_offset}};
    m_dragAxis.reset();
    if (ScrollView *around = outer())
        around->onBeginDrag(event);
    onBeginMove.raise();
}

void ScrollView::onDrag(const PointerEvent &event)
{
    if (m_finger != event.id)
        return;
    if (ScrollView *around = outer()) {
        if (!m_dragAxis) {
            // This step just decides the axis and scrolls nothing. A tie goes to the vertical one.
            m_dragAxis = std::abs(event.delta.x()) > std::abs(event.delta.y()) ? Axis::X : Axis::Y;
            return;
        }
        if (!scrolls(*m_dragAxis)) {
            around->onDrag(event);
            return;
        }
    }
    m_fingerOffset += {m_horizontal ? -event.delta.x() : 0, m_vertical ? event.delta.y() : 0};
    // Otherwise a finger that went past the end would have to come all the way back before the
    // content moved again.
    if (m_movement == Clamped)
        m_fingerOffset = inside(m_fingerOffset);
    show(pulled(m_fingerOffset));
    m_samples.removeIf([](const Sample &sample) { return Clock::now() - sample.time > longestSample; });
    m_samples << Sample{Clock::now(), m_offset};
}

void ScrollView::onEndDrag(const PointerEvent &event)
{
    if (m_finger != event.id)
        return;
    m_finger.reset();
    m_speed = speedOfFinger();
    // Set even without any speed, so that content past its end springs back and onRest can follow.
    m_gliding = true;
    listenToFrames(true);
    if (ScrollView *around = outer())
        around->onEndDrag(event);
    onEndMove.raise();
}

QPointF ScrollView::speedOfFinger() const
{
    const double time = m_samples.last().time - m_samples.first().time;
    if (time <= 0 || Clock::now() - m_samples.last().time > restBeforeRelease)
        return {};
    return (m_samples.last().offset - m_samples.first().offset) / time;
}

void ScrollView::onFrame()
{
    if (!m_gliding)
        return;
    const double seconds = Clock::delta();
    show(eachAxis([&](Axis axis) { return glide(axis, seconds); }));
    const bool slow = std::hypot(m_speed.x(), m_speed.y()) < m_restSpeed;
    const QPointF left = m_offset - inside(m_offset);
    // show() raises onScroll, whose handlers may have halted the glide. Slowness alone isn't rest,
    // because a spring also slows down where it turns round.
    if (!m_gliding || !slow || std::hypot(left.x(), left.y()) > visible)
        return;
    halt();
    show(inside(m_offset));
    onRest.raise();
}

double ScrollView::glide(Axis axis, double seconds)
{
    const double offset = along(m_offset, axis);
    double &speed = along(m_speed, axis);
    const double pull = outside(offset, axis);
    if (m_movement == Elastic && pull != 0) { // a damped spring, exact for steps of any length
        // Critically damped, so it doesn't oscillate: from 100 pixels past the end and no speed,
        // about 59 are left after 0.1 seconds.
        const double push = (speed + spring * pull) * seconds, fade = std::exp(-spring * seconds);
        speed = (speed - spring * push) * fade;
        return offset - pull + (pull + push) * fade;
    }
    const double next = offset + speed * seconds;
    // A power of the elapsed time, so that the frame rate doesn't matter: 1000 pixels per second
    // fall to 135 within a second.
    speed *= std::pow(kept, seconds);
    if (m_movement != Clamped || outside(next, axis) == 0)
        return next;
    speed = 0;
    return inside(next, axis);
}

void ScrollView::wheel(QPointF step)
{
    // Counts from the goal, so that quick steps add up while the tween still runs. If nothing is
    // left to scroll here, the step goes to the scroll view above.
    const QPointF from = goal();
    const QPointF to = inside(from + QPointF(m_horizontal ? step.x() : 0, m_vertical ? step.y() : 0));
    if (to != from)
        scrollTo(to, {.seconds = 0.1});
    else if (const Node *above = node()->parentNode();
             ScrollView *around = above ? above->componentAbove<ScrollView>() : nullptr)
        around->wheel(step);
}
