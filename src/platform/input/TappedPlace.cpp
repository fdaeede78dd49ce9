#include "platform/input/TappedPlace.h"

#include "platform/device/Screen.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/Handlers.h"
#include "platform/input/HitTest.h"
#include "platform/input/PressHandler.h"
#include "platform/rect/Canvas.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"

#include <QLineF>

namespace {

Node *pressedAt(QPointF point)
{
    Node *hit = Hit::at(point).node;
    Node *pressed = nearest<PressHandler>(hit);
    return pressed ? pressed : hit; // text fields and web pages have no handler
}

Node *canvasOf(Node *node)
{
    const auto *canvas = node ? node->componentAbove<Canvas>() : nullptr;
    return canvas ? canvas->node() : nullptr;
}

QRectF areaOf(const Node *node) { return node ? node->mapRectToScene(node->boundingRect()) : QRectF(); }

} // namespace

// Looking once a frame is enough, because nothing changes while the clock sleeps.
TappedPlace::TappedPlace(QPointF point)
    : m_point(Stage::root()->mapFromScene(point)), m_tapped(pressedAt(point)),
      m_canvas(canvasOf(m_tapped.get())), m_name(m_tapped ? m_tapped->objectName() : QString()),
      m_area(areaOf(m_tapped.get())), m_there(m_tapped),
      m_frames(Clock::frameEnded().subscribe([this] { look(); }))
{}

void TappedPlace::look()
{
    Node *there = pressedAt(Stage::root()->mapToScene(m_point));
    if (!CanvasGroup::allowsInput(there))
        there = nullptr;
    if (m_there == there)
        return;
    m_there = there;
    restart();
}

void TappedPlace::restart() { m_since = Clock::now(); }

bool TappedPlace::hasJustChanged(QPointF point)
{
    // Shorter times let through the second tap of slow people. With longer ones, who opens one view after the
    // other at the same place has to wait. Thumbs scatter by up to 7 mm. If the app is busy just after the
    // change, it may receive the second tap too late to ignore it.
    constexpr double seconds = 0.75, reach = 44; // points
    look();
    return !isAsTapped() && Clock::now() - m_since < seconds &&
           QLineF(m_point, Stage::root()->mapFromScene(point)).length() < reach * Screen::point();
}

// Lists create the arrows below them anew for each page. These count as the same.
bool TappedPlace::isAsTapped() const
{
    if (m_tapped || !m_there)
        return m_tapped == m_there;
    return m_name == m_there->objectName() && m_canvas == canvasOf(m_there.get()) &&
           m_area == areaOf(m_there.get());
}
