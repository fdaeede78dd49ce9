#include "platform/device/AwakeScreen.h"

#include <QCoreApplication>
#include <QtDBus/QDBusConnection>
#include <QtDBus/QDBusPendingReply>

namespace {

int objects = 0;
bool isAsking = false;
std::optional<uint> cookie; // identifies the app's request to the desktop

QDBusPendingCall call(const QString &method, const QVariantList &arguments)
{
    const QString name = "org.freedesktop.ScreenSaver";
    QDBusMessage message = QDBusMessage::createMethodCall(name, "/org/freedesktop/ScreenSaver", name, method);
    message.setArguments(arguments);
    message.setAutoStartService(false);
    return QDBusConnection::sessionBus().asyncCall(message);
}

// Asks the desktop to keep the screen on, or to stop that. The app never waits for its response. If the last
// object is gone before it arrives, the request is withdrawn then.
void update()
{
    if (isAsking || cookie.has_value() == (objects > 0))
        return;
    if (cookie) {
        call("UnInhibit", {*std::exchange(cookie, {})});
        return;
    }
    isAsking = true;
    const QString reason = "Synchronisation";
    auto *answer = new QDBusPendingCallWatcher(call("Inhibit", {QCoreApplication::applicationName(), reason}),
                                               QCoreApplication::instance());
    QObject::connect(answer, &QDBusPendingCallWatcher::finished, [answer] {
        answer->deleteLater();
        isAsking = false;
        if (const QDBusPendingReply<uint> reply = *answer; reply.isValid()) {
            cookie = reply.value();
            update();
        }
    });
}

} // namespace

AwakeScreen::AwakeScreen()
{
    ++objects;
    update();
}

AwakeScreen::~AwakeScreen()
{
    --objects;
    update();
}

int AwakeScreen::timeout()
{
    constexpr int usual = 300;
    return objects > 0 ? 0 : usual;
}
