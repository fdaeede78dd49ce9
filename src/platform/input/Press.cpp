/*
 * Turns the points of one pointer into calls on the handlers of two nodes chosen when it goes
 * down, one to tap and one to drag. begin() chooses them, move() starts a drag once the pointer
 * has gone further than slip(), and end() or cancel() lets go of both. A click can follow only
 * from end(), and not after a drag. The place of the last tap is shared by all presses, because it
 * decides whether the next one counts.
 */
#include "platform/input/Press.h"

#include "platform/device/Screen.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/DragHandler.h"
#include "platform/input/Handlers.h"
#include "platform/input/PressHandler.h"
#include "platform/input/ScrollView.h"
#include "platform/input/TextFocus.h"
#include "platform/time/Clock.h"
#include "platform/time/Guard.h"
#include "platform/tree/CopyOf.h"
#include "platform/tree/Stage.h"

#include <QLineF>

namespace {

std::unique_ptr<TappedPlace> lastTap;

// Iterates over a copy made of Refs, because a handler may remove or delete components of the node
// while the loop runs.
template<class Handler>
void tell(const Ref<Node> &node, void (Handler::*what)(const PointerEvent &), const PointerEvent &event)
{
    if (!node)
        return;
    const auto &all = node->components();
    for (const auto &component : std::vector<Ref<Component>>(all.begin(), all.end())) {
        if (component && handles<Handler>(component.get()))
            guarded("A pointer handler", [&] { (dynamic_cast<Handler *>(component.get())->*what)(event); });
    }
}

// Collected with |=, which doesn't short-circuit: the remaining handlers must learn of the touch
// even if one has already taken it.
bool takesTouch(const Node *node, const PointerEvent &event)
{
    bool takes = false;
    for (Component *component : copyOf(node->components())) {
        if (handles<DragHandler>(component))
            guarded("A drag handler",
                    [&] { takes |= dynamic_cast<DragHandler *>(component)->onTouch(event); });
    }
    return takes;
}

} // namespace

PointerEvent Press::at(QPointF point)
{
    m_last = point;
    const Node *root = Stage::root();
    const QPointF onCanvas = root->mapFromScene(point);
    // The canvas counts y upwards: if it is 800 high, a point 100 below its top gets 700.
    const QPointF position(onCanvas.x(), root->height() - onCanvas.y());
    return {m_id, position, position - m_from, m_dragging};
}

void Press::rememberTap(QPointF point) { lastTap = std::make_unique<TappedPlace>(point); }

void Press::forgetLastTap() { lastTap.reset(); }

bool Press::isSecondTap(QPointF point)
{
    if (!lastTap || !lastTap->hasJustChanged(point))
        return false;
    lastTap->restart(); // otherwise the fourth of several quick taps would count
    return true;
}

// A hand settles and trembles, which already scrolls a list a little.
bool Press::hasRested() const
{
    constexpr double seconds = 0.5, reach = 20; // points
    const Node *root = Stage::root();
    const double way = QLineF(root->mapFromScene(m_start), root->mapFromScene(m_last)).length();
    return Clock::now() - m_begun >= seconds &&
           (!m_dragging || (!isStroke() && way < reach * Screen::point()));
}

// True if a short movement already counts, as on a photo or a slider.
bool Press::isStroke() const
{
    return m_pressed && m_pressed == m_dragged && !m_field && !m_dragged->component<ScrollView>();
}

// How far it may move in pixels before it drags. A tap may slip further than a stroke, because fingers roll
// and people walk.
double Press::slip() const
{
    constexpr double ofTap = 8, ofStroke = 3; // points
    const bool taps = m_field || (m_pressed && !isStroke());
    return (taps ? ofTap : ofStroke) * Screen::point();
}

// A finger that hasn't moved still taps the same node, even if the node itself has moved away.
bool Press::isOver(QPointF point) const
{
    const auto holds = [this](QPointF place) {
        return m_pressed == nearest<PressHandler>(Hit::at(place).node);
    };
    return m_pressed && (holds(point) || (m_rests && holds(m_pressed->mapToScene(m_spot))));
}

void Press::begin(QPointF point)
{
    m_start = point;
    m_from = at(point).position;
    const Hit hit = Hit::at(point);
    m_field = TextFocus::fieldAt(hit);
    Node *dragged = nearest<DragHandler>(hit.node);
    while (dragged && !CanvasGroup::allowsInput(dragged))
        dragged = nearest<DragHandler>(dragged->parentNode());
    m_dragged = dragged;
    // takesTouch() comes first, so that a gliding list stops even if this is a second tap. A taken
    // press has no pressed node and doesn't click, but it can still drag.
    m_taken = (dragged && takesTouch(dragged, at(point))) || isSecondTap(point);
    if (m_taken)
        return;
    m_place = std::make_unique<TappedPlace>(point);
    // Unlike a drag, a press that CanvasGroup refuses isn't passed on to a handler further up.
    if (Node *pressed = nearest<PressHandler>(hit.node); CanvasGroup::allowsInput(pressed))
        m_pressed = pressed;
    if (m_pressed)
        m_spot = m_pressed->mapFromScene(point);
    tell(m_pressed, &PressHandler::onPointerDown, at(point));
}

void Press::move(QPointF point)
{
    PointerEvent event = at(point);
    // Once lost, the rest doesn't return, even if the pointer comes back to its start.
    m_rests &= std::hypot(event.delta.x(), event.delta.y()) <= slip();
    if (!m_dragging && m_dragged && !m_rests) {
        if (!(m_pressed == m_dragged)) {
            leave(event);
            // Emptied here, so that letGo() doesn't call onPointerUp a second time.
            tell(std::exchange(m_pressed, {}), &PressHandler::onPointerUp, event);
        }
        m_dragging = event.dragging = true;
        tell(m_dragged, &DragHandler::onBeginDrag, event);
    }
    if (m_dragging) {
        // Set after the event was made: the first onDrag carries the whole way since the press,
        // later ones just their own step.
        m_from = event.position;
        tell(m_dragged, &DragHandler::onDrag, event);
    }
    if (m_pressed && m_inside && !isOver(point))
        leave(event);
}

void Press::end(QPointF point)
{
    const PointerEvent event = at(point);
    // The hit and isOver() are determined before any handler runs, because onPointerExit and
    // onPointerUp may change what lies under the point.
    const Hit hit = Hit::at(point);
    const bool over = isOver(point);
    if (!over)
        leave(event);
    letGo(event);
    if (m_dragging)
        forgetLastTap(); // what the user has scrolled here is meant
    if (m_dragging || m_taken)
        return;
    // Stored before the click, whose handler may run the event loop and so let the next press
    // begin.
    lastTap = std::move(m_place);
    TextFocus::follow(TextFocus::fieldAt(hit) == m_field ? m_field.get() : nullptr, point);
    if (over && CanvasGroup::allowsInput(m_pressed.get()))
        tell(m_pressed, &PressHandler::onPointerClick, event);
}

void Press::cancel()
{
    const PointerEvent event = at(m_last);
    leave(event);
    // onEndDrag must come before the touch below, which stops the gliding that it starts.
    letGo(event);
    if (m_dragging && m_dragged)
        takesTouch(m_dragged.get(), event); // otherwise a list would glide on, and the next tap only stop it
}

void Press::leave(const PointerEvent &event)
{
    if (std::exchange(m_inside, false))
        tell(m_pressed, &PressHandler::onPointerExit, event);
}

void Press::letGo(const PointerEvent &event)
{
    tell(m_pressed, &PressHandler::onPointerUp, event);
    if (m_dragging)
        tell(m_dragged, &DragHandler::onEndDrag, event);
}
