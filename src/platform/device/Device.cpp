#include "platform/device/Device.h"

#include <QDesktopServices>
#include <QGuiApplication>
#include <QUrl>

#ifdef __GLIBC__
#include <malloc.h>
#endif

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

void Device::dial(const QString &number)
{
    QUrl
        address; // put together by hand: a number behind "tel://" is read as a host, 123456789 as 7.91.205.21
    address.setScheme("tel");
    address.setPath(number);
    QDesktopServices::openUrl(address);
}

void Device::setPaused(bool paused)
{
    static bool before = false;
    if (std::exchange(before, paused) != paused)
        onPause().raise(paused);
}

void Device::returnMemorySoon()
{
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 256 * 1024); // left alone, it grows with the first large piece
#endif
}
