/*
 * Holds the state of the on-screen keyboard for the whole app. Whoever observes the keyboard
 * reports its height through setHeight(), which informs the listeners of onChange(). The flags for
 * closing and changing tell them why it disappeared.
 */
#include "platform/device/Keyboard.h"

#include "platform/time/Clock.h"

#include <QDeadlineTimer>
#include <QGuiApplication>
#include <QInputMethodQueryEvent>

#include <utility>

namespace {

int keyboardHeight = 0;
int barHeight = 0;
bool closing = false;
QDeadlineTimer changes;

} // namespace

int Keyboard::height() { return keyboardHeight; }

void Keyboard::setHeight(int height)
{
    if (std::exchange(keyboardHeight, height) == height)
        return;
    onChange().raise(height);
    // Only after the event, so that listeners still find isClosing() true when the height becomes
    // 0.
    closing &= height > 0;
    Clock::wake(); // for TappedPlace: something else can be tapped now
}

Event<int> &Keyboard::onChange()
{
    static Event<int> event;
    return event;
}

bool Keyboard::isNeeded()
{
    QObject *focus = QGuiApplication::focusObject();
    QInputMethodQueryEvent query(Qt::ImEnabled);
    return focus && QCoreApplication::sendEvent(focus, &query) && query.value(Qt::ImEnabled).toBool();
}

void Keyboard::startClosing() { closing = height() > 0; }

bool Keyboard::isClosing() { return closing; }

void Keyboard::startChanging()
{
    constexpr int longest = 1500; // ms; on a busy device
    changes.setRemainingTime(longest);
}

bool Keyboard::isChanging() { return !changes.hasExpired(); }

void Keyboard::setBarHeight(int height) { barHeight = height; }

// With a keyboard of 600 and a bar of 80, this is 680.
int Keyboard::covered() { return height() > 0 ? height() + barHeight : 0; }

Event<int> &Keyboard::onKeyDown()
{
    static Event<int> event;
    return event;
}
