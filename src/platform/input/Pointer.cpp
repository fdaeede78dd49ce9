#include "platform/input/Pointer.h"

#include "platform/device/Device.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/NativeInput.h"
#include "platform/input/Press.h"
#include "platform/input/ScrollView.h"
#include "platform/input/WheelHandler.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include "platform/device/Screen.h"

#include <QMouseEvent>
#include <QQuickWindow>
#include <map>

namespace {

constexpr int mouse = -1;

bool severalFingers = true;
DateTime latest = DateTime::utcNow();
std::map<int, std::shared_ptr<Press>> presses; // by Qt's id of the finger

int freeId()
{
    int id = 0;
    while (std::ranges::any_of(presses, [id](const auto &entry) { return entry.second->id() == id; }))
        ++id;
    return id;
}

// Ends all presses without a click.
void cancel()
{
    for (const auto &[key, press] : std::exchange(presses, {}))
        press->cancel();
}

void press(int key, QPointF point)
{
    if (const auto lost = presses.extract(key)) // the release of an earlier press was lost
        lost.mapped()->cancel();
    if (!severalFingers) {
        if (!std::ranges::all_of(presses, [](const auto &entry) { return entry.second->hasRested(); }))
            return;
        cancel();
    }
    const auto begun = std::make_shared<Press>(key == mouse ? mouse : freeId());
    presses[key] = begun;
    begun->begin(point);
}

void move(int key, QPointF point)
{
    if (const auto found = presses.find(key); found != presses.end())
        std::shared_ptr(found->second)
            ->move(point); // a copy, because a handler that runs the event loop may end the press
}

void release(int key, QPointF point)
{
    if (const auto ended = presses.extract(key))
        ended.mapped()->end(point);
}

void handleMouse(const QMouseEvent *event)
{
    if (event->type() == QEvent::MouseMove)
        move(mouse, event->scenePosition());
    else if (event->button() != Qt::LeftButton)
        return;
    else if (event->type() == QEvent::MouseButtonRelease)
        release(mouse, event->scenePosition());
    else
        press(mouse, event->scenePosition());
}

// Before Qt has delivered a touch, its scenePosition() is in screen coordinates.
void handleTouch(const QTouchEvent *event)
{
    for (const QEventPoint &finger : event->points()) {
        if (finger.state() == QEventPoint::Pressed)
            press(finger.id(), finger.position());
        else if (finger.state() == QEventPoint::Updated)
            move(finger.id(), finger.position());
        else if (finger.state() == QEventPoint::Released)
            release(finger.id(), finger.position());
    }
}

void handleWheel(const QWheelEvent *event)
{
    constexpr double notch = 60; // points
    Press::forgetLastTap();
    const Node *node = Hit::at(event->position()).node;
    if (auto *handler = node ? node->componentAbove<WheelHandler>() : nullptr)
        return handler->onWheel(event->angleDelta().y() / double(QWheelEvent::DefaultDeltasPerStep));
    ScrollView *view = node ? node->componentAbove<ScrollView>() : nullptr;
    if (view && CanvasGroup::allowsInput(view->node()))
        view->wheel(-QPointF(event->angleDelta()) / QWheelEvent::DefaultDeltasPerStep * notch *
                    Screen::point());
}

// The only other items of the window are Qt's menus and dialogs for web pages.
bool alertShown()
{
    const QList<QQuickItem *> items = Stage::window()->contentItem()->childItems();
    return std::ranges::any_of(
        items, [](const QQuickItem *item) { return item != Stage::root() && item->isVisible(); });
}

// Decided at the first press or at each wheel event, and kept until the gesture ends. A hand that rests on a
// web page therefore blocks fingers beside the page, and the other way round. An alert handles mouse presses
// before they arrive here.
bool isForQt(QPointerEvent *event)
{
    static bool given = false;
    if (!presses.empty())
        return given;
    if (alertShown()) {
        given = true;
    } else if (event->isBeginEvent() || event->type() == QEvent::Wheel) {
        const QPointF point = event->point(0).position();
        const Hit hit = Hit::at(point);
        given = hit.node && hit.node->component<NativeInput>() && !Press::isSecondTap(point);
        if (given)
            Press::rememberTap(point); // it may close the web page
    }
    return given;
}

} // namespace

void Pointer::setMultiTouch(bool on) { severalFingers = on; }

bool Pointer::multiTouch() { return severalFingers; }

DateTime Pointer::lastInput() { return latest; }

void Pointer::tap(const Node *node)
{
    const QPointF centre = node->mapToScene(node->boundingRect().center());
    const Node *hit = Hit::at(centre).node;
    if (hit != node && !node->isAncestorOf(hit))
        return;
    Press press(mouse);
    press.begin(centre);
    press.end(centre);
}

bool Pointer::handle(QEvent *event)
{
    if (event->isInputEvent() && !Device::paused())
        latest = DateTime::utcNow();
    if (event->isPointerEvent() && isForQt(static_cast<QPointerEvent *>(event)))
        return false;
    switch (event->type()) {
    case QEvent::MouseButtonPress:
    case QEvent::MouseMove:
    case QEvent::MouseButtonRelease:
        handleMouse(static_cast<QMouseEvent *>(event));
        break;
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
        handleTouch(static_cast<QTouchEvent *>(event));
        break;
    case QEvent::TouchCancel:
        cancel();
        break;
    case QEvent::Wheel:
        handleWheel(static_cast<QWheelEvent *>(event));
        break;
    case QEvent::MouseButtonDblClick: // follows the press of a quick second tap
        break;
    default:
        return false;
    }
    event->accept(); // otherwise Qt converts touches to mouse events
    return true;
}
