#include "platform/device/System.h"

#include "platform/device/Device.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QMimeDatabase>
#include <QProcess>
#include <QSocketNotifier>
#include <QTimer>
#include <QUrl>
#include <QtDBus/QDBusConnection>

#include <csignal>
#include <ctime>
#include <sys/eventfd.h>

static int terminations = -1; // becomes readable when the process is asked to end

static void onTerminate(int)
{
    const int error = errno;
    eventfd_write(terminations, 1);
    errno = error;
}

void System::listen() { new System(QCoreApplication::instance()); }

System::System(QObject *parent) : QObject(parent)
{
    endOnSignal();
    parent->installEventFilter(this);
    handleAddresses(true);
    followTimeZone();

    // These connections fail without an error if there is no bus.
    auto system = QDBusConnection::systemBus(), session = QDBusConnection::sessionBus();
    system.connect("org.freedesktop.login1", "/org/freedesktop/login1", "org.freedesktop.login1.Manager",
                   "PrepareForSleep", this, SLOT(onSleep(bool)));
    system.connect("org.freedesktop.LowMemoryMonitor", "/org/freedesktop/LowMemoryMonitor",
                   "org.freedesktop.LowMemoryMonitor", "LowMemoryWarning", this, SLOT(onLowMemory()));
    session.connect("org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver",
                    "org.freedesktop.ScreenSaver", "ActiveChanged", this, SLOT(onLock(bool)));
    session.connect("org.gnome.ScreenSaver", "/org/gnome/ScreenSaver", "org.gnome.ScreenSaver",
                    "ActiveChanged", this, SLOT(onLock(bool)));
}

System::~System() { handleAddresses(false); }

void System::endOnSignal()
{
    terminations = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK);
    const auto *notifier = new QSocketNotifier(terminations, QSocketNotifier::Read, this);
    // Not quit(), which would ask the user first.
    connect(notifier, &QSocketNotifier::activated, [] { QCoreApplication::exit(); });
    struct sigaction action = {};
    action.sa_handler = onTerminate;
    action.sa_flags = SA_RESTART | int(SA_RESETHAND); // a second signal ends the app even if it hangs
    sigaction(SIGTERM, &action, nullptr);
}

// Qt sends Quit when the desktop's session ends, and would then close the window, where the app asks first.
bool System::eventFilter(QObject *receiver, QEvent *event)
{
    if (event->type() != QEvent::Quit || receiver != parent())
        return false;
    QCoreApplication::exit();
    return true;
}

// For devices that are never paused: see Device::setPaused().
void System::followTimeZone()
{
    constexpr int minute = 60'000;
    auto *timer = new QTimer(this);
    timer->callOnTimeout(tzset);
    timer->start(minute);
}

void System::onSleep(bool begins) { Device::setPaused(begins, Device::Asleep); }

void System::onLock(bool isLocked) { Device::setPaused(isLocked, Device::Locked); }

void System::onLowMemory() { Device::onLowMemory().raise(); }

// Qt calls open() for each address or file that the app or a web page wants to open in another program.
void System::handleAddresses(bool on)
{
    for (const char *scheme : {"tel", "mailto", "http", "https", "file"}) {
        if (on)
            QDesktopServices::setUrlHandler(scheme, this, "open");
        else
            QDesktopServices::unsetUrlHandler(scheme);
    }
}

// Qt doesn't notice if xdg-open finds no program, so this is checked before.
void System::open(const QUrl &address)
{
    auto *query = new QProcess(this);
    connect(query, &QProcess::finished, this, [this, query, address] {
        query->deleteLater();
        if (query->readAll().trimmed().isEmpty())
            return Device::onNoProgram().raise();
        handleAddresses(false);
        QDesktopServices::openUrl(address);
        handleAddresses(true);
    });
    connect(query, &QProcess::errorOccurred, this, [query](QProcess::ProcessError error) {
        if (error != QProcess::FailedToStart) // otherwise finished() follows
            return;
        query->deleteLater();
        Device::onNoProgram().raise();
    });
    const QString type = address.isLocalFile() ? QMimeDatabase().mimeTypeForUrl(address).name()
                                               : "x-scheme-handler/" + address.scheme();
    query->start("xdg-mime", {"query", "default", type});
}
