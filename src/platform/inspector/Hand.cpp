/*
 * Turns simulated actions of a user into window system events, so that they take the same way
 * through Qt as real ones. Pointer actions all pass through touch(), which sends mouse events for
 * a negative pointer and touch events for the others. Typed text goes straight to the focused
 * field as input method events, apart from Enter and Backspace, which are sent to the window as
 * keys.
 */
#include "platform/inspector/Hand.h"

#include "platform/input/Press.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <QPointingDevice>
#include <QQuickWindow>
#include <private/qhighdpiscaling_p.h>
#include <qpa/qwindowsysteminterface.h>

#include <map>

namespace {

using AtOnce = QWindowSystemInterface::SynchronousDelivery;

// Registered once, at the first touch, and then kept, because Qt refers to the device in each
// later touch event.
const QPointingDevice *glass()
{
    static const QPointingDevice *device = [] {
        auto *made = new QPointingDevice("glass", 1, QInputDevice::DeviceType::TouchScreen,
                                         QPointingDevice::PointerType::Finger,
                                         QInputDevice::Capability::Position, 10, 0);
        QWindowSystemInterface::registerInputDevice(made);
        return made;
    }();
    return device;
}

struct Native {
    QPointF local, global;
};
// Window system events carry native pixels, so the point goes from the stage to the window and
// then through Qt's scaling.
Native native(QPointF point)
{
    const QWindow *window = Stage::window();
    const QPointF inWindow = Stage::root()->mapToScene(point);
    return {QHighDpi::toNativeLocalPosition(inWindow, window),
            QHighDpi::toNativeGlobalPosition(window->mapToGlobal(inWindow), window)};
}

QObject *editedField()
{
    // What has the focus needn't be a text field, so it is asked whether it takes input from an
    // input method.
    QObject *field = Stage::window()->focusObject();
    QInputMethodQueryEvent query(Qt::ImEnabled);
    QCoreApplication::sendEvent(field, &query);
    return query.value(Qt::ImEnabled).toBool() ? field : nullptr;
}

void pressKey(Qt::Key key)
{
    for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, Qt::NoModifier);
        QCoreApplication::sendEvent(Stage::window(), &event);
    }
}

} // namespace

void Hand::press(QPointF point, bool onPurpose)
{
    // The leading colons are needed, because Press alone means the action within this class.
    if (onPurpose)
        ::Press::forgetLastTap();
    touch(Press, point);
}

void Hand::touch(Action action, QPointF point)
{
    QWindow *window = Stage::window();
    const auto [local, global] = native(point);
    if (m_pointer < 0) {
        const QEvent::Type types[] = {QEvent::MouseButtonPress, QEvent::MouseMove,
                                      QEvent::MouseButtonRelease};
        // A release reports no button as still held, and a move names none as its cause. The event
        // is handled before this call returns.
        QWindowSystemInterface::handleMouseEvent<AtOnce>(
            window, local, global, action == Release ? Qt::NoButton : Qt::LeftButton,
            action == Move ? Qt::NoButton : Qt::LeftButton, types[action]);
        return;
    }
    // Like a real screen, each event contains all fingers.
    static std::map<int, QWindowSystemInterface::TouchPoint> fingers;
    const QEventPoint::State states[] = {QEventPoint::Pressed, QEventPoint::Updated, QEventPoint::Released};
    // The map outlives the Hand, so another Hand with the same number can move or lift a finger
    // that is resting.
    for (auto &[id, finger] : fingers)
        finger.state = QEventPoint::Stationary;
    QWindowSystemInterface::TouchPoint &finger = fingers[m_pointer];
    finger.id = m_pointer;
    finger.state = states[action];
    finger.area = {global, QSizeF()};
    QList<QWindowSystemInterface::TouchPoint> all;
    for (const auto &[id, each] : fingers)
        all << each;
    // Erased only after the copy, because the event must still contain the finger as released.
    if (action == Release)
        fingers.erase(m_pointer);
    QWindowSystemInterface::handleTouchEvent<AtOnce>(window, glass(), all);
}

void Hand::turnWheel(QPointF point, double notches)
{
    const auto [local, global] = native(point);
    // A notch is 120 units, so half a notch gives 60.
    const QPoint angle(0, int(notches * int(QWheelEvent::DefaultDeltasPerStep)));
    QWindowSystemInterface::handleWheelEvent(Stage::window(), local, global, {}, angle);
    QWindowSystemInterface::flushWindowSystemEvents(); // otherwise a frame may pass before it arrives
}

bool Hand::type(const QString &text, bool compose)
{
    if (!editedField())
        return false;
    // Composed text stays provisional: the next such event replaces it.
    if (compose) {
        QInputMethodEvent event(text, {});
        QCoreApplication::sendEvent(editedField(), &event);
        return true;
    }
    static const QMap<QChar, Qt::Key> keys{{u'\n', Qt::Key_Return}, {u'\b', Qt::Key_Backspace}};
    for (qsizetype begin = 0; begin < text.size() && editedField();) { // a key may end editing
        if (const auto key = keys.constFind(text[begin]); key != keys.cend()) {
            pressKey(*key);
            ++begin;
            continue;
        }
        // Text between keys is inserted in one piece: "ab\nc" gives "ab", Enter and, if a field
        // still has the focus, "c".
        qsizetype end = begin;
        while (end < text.size() && !keys.contains(text[end]))
            ++end;
        QInputMethodEvent event;
        event.setCommitString(text.mid(begin, end - begin));
        QCoreApplication::sendEvent(editedField(), &event);
        begin = end;
    }
    return true;
}
