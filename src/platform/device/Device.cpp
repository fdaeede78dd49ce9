#include "device/Device.h"

#include <QGuiApplication>

namespace {

struct Events {
    Event<bool> pause;
    Event<> lowMemory;
    Event<> quit;

    Events()
    {
        auto *app = QCoreApplication::instance();
        QObject::connect(app, &QCoreApplication::aboutToQuit, app, [this] { quit.raise(); });
        if (auto *withWindows = qobject_cast<QGuiApplication *>(app)) {
            QObject::connect(withWindows, &QGuiApplication::applicationStateChanged, app, [](auto state) {
                Device::setPaused(state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden);
            });
        }
    }
};

Events &events()
{
    static Events events;
    return events;
}

} // namespace

Event<bool> &Device::onPause() { return events().pause; }

Event<> &Device::onLowMemory() { return events().lowMemory; }

Event<> &Device::onQuit() { return events().quit; }

void Device::setPaused(bool paused)
{
    static bool before = false;
    if (std::exchange(before, paused) != paused)
        onPause().raise(paused);
}
