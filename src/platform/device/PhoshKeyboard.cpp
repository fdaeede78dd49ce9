#include "platform/device/PhoshKeyboard.h"

#include "platform/device/Keyboard.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QtDBus/QDBusConnection>
#include <QtDBus/QDBusMessage>

using namespace std::chrono_literals;

PhoshKeyboard::PhoshKeyboard()
{
    // Between two fields nothing is edited for a moment.
    m_hiding.setInterval(300ms);
    m_hiding.setSingleShot(true);
    m_hiding.callOnTimeout(this, [this] { setVisible(false); });
    connect(qGuiApp, &QGuiApplication::focusObjectChanged, this, &PhoshKeyboard::follow);
    // Web pages keep the focus, and raise this signal when one of their fields gets or loses it. Since
    // Qt 6.8, it comes shortly before the field has lost the focus.
    m_following.setInterval(100ms);
    m_following.setSingleShot(true);
    m_following.callOnTimeout(this, &PhoshKeyboard::follow);
    connect(QGuiApplication::inputMethod(), &QInputMethod::cursorRectangleChanged, this, [this] {
        follow();
        m_following.start();
    });
    m_height = Keyboard::onChange().subscribe([this](int height) {
        if (height > 0 || !Keyboard::isNeeded())
            return;
        if (Keyboard::isClosing()) {
            setVisible(true); // the user has continued to type before it was gone
        } else if (m_visible) {
            m_isClosed = true;
            setVisible(false);
        }
    });
}

PhoshKeyboard::~PhoshKeyboard()
{
    m_height = {};
    setVisible(false);
}

void PhoshKeyboard::follow()
{
    if (m_isClosed)
        return;
    if (Keyboard::isNeeded()) {
        m_hiding.stop();
        if (!Keyboard::isClosing())
            setVisible(true);
    } else if (m_visible && !m_hiding.isActive()) {
        m_hiding.start();
    }
}

void PhoshKeyboard::setVisible(bool visible)
{
    if (std::exchange(m_visible, visible) == visible)
        return;
    if (!visible)
        Keyboard::startClosing();
    auto call = QDBusMessage::createMethodCall("sm.puri.OSK0", "/sm/puri/OSK0", "sm.puri.OSK0", "SetVisible");
    call.setArguments({visible});
    call.setAutoStartService(false); // on other desktops, nothing answers
    QDBusConnection::sessionBus().send(call);
}
