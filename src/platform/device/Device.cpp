#include "platform/device/Device.h"

#include "platform/time/Clock.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QMimeDatabase>
#include <QRegularExpression>
#include <QUrl>

#include <ctime>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace {

struct Events {
    Event<bool> pause;
    Event<> lowMemory;
    Event<> quit;
    Event<> noProgram;

    Events()
    {
        auto *app = QCoreApplication::instance();
        QObject::connect(app, &QCoreApplication::aboutToQuit, app, [this] { quit.raise(); });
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

Event<> &Device::onNoProgram() { return events().noProgram; }

// QUrl would parse a number after "tel://" as a host name and turn 123456789 into 7.91.205.21.
static void openPath(const QString &scheme, const QString &path, const QString &query = {})
{
    QUrl address;
    address.setScheme(scheme);
    address.setPath(path);
    address.setQuery(query);
    QDesktopServices::openUrl(address);
}

void Device::dial(const QString &number) { openPath("tel", number); }

void Device::writeTo(const QString &mail, const QString &subject, const QString &body)
{
    openPath("mailto", mail,
             "subject=" + QUrl::toPercentEncoding(subject) + "&body=" + QUrl::toPercentEncoding(body));
}

void Device::browse(const QString &address)
{
    const QUrl url(address);
    if (url.scheme() == "http" || url.scheme() == "https")
        QDesktopServices::openUrl(url);
    else
        qWarning() << "This is no address of the web";
}

// Pictures, videos, texts and documents.
static bool isHarmless(const QMimeType &type)
{
    static const QRegularExpression harmless(
        "^(image/(bmp|gif|heif|jpeg|png|tiff|webp)|text/(csv|plain)"
        "|video/(3gpp|mp4|mpeg|quicktime|webm|vnd.avi|x-matroska|x-msvideo)"
        "|application/(pdf|rtf|zip|msword|vnd.ms-excel|vnd.ms-powerpoint|x-ole-storage"
        "|vnd.openxmlformats-officedocument.(wordprocessingml.document|spreadsheetml.sheet)"
        "|vnd.openxmlformats-officedocument.presentationml.presentation"
        "|vnd.oasis.opendocument.(text|spreadsheet|presentation)))$");
    return harmless.match(type.name()).hasMatch();
}

// Desktops choose the program by the name or by the content, so neither may be that of a program.
void Device::openFile(const QString &path)
{
    const QMimeDatabase types;
    if (isHarmless(types.mimeTypeForFile(path, QMimeDatabase::MatchExtension)) &&
        isHarmless(types.mimeTypeForFile(path, QMimeDatabase::MatchContent)))
        QDesktopServices::openUrl(QUrl::fromLocalFile(path));
    else
        onNoProgram().raise();
}

void Device::Vibrate() {}

static QSet<Device::PauseReason> pauseReasons;

bool Device::paused() { return !pauseReasons.isEmpty(); }

void Device::setPaused(bool paused, PauseReason reason)
{
    const bool before = Device::paused();
    if (paused)
        pauseReasons << reason;
    else
        pauseReasons.remove(reason);
    if (before == Device::paused())
        return;
    tzset();       // before anything asks for the local time: the user may have changed the time zone
    Clock::wake(); // for movements that have rested
    onPause().raise(paused);
}

void Device::returnMemorySoon(bool soon)
{
#ifdef __GLIBC__
    constexpr int kB = 1024, MB = 1024 * kB;
    // Otherwise the allocator raises it after the first large block.
    mallopt(M_MMAP_THRESHOLD, soon ? 256 * kB : 32 * MB);
    mallopt(M_TRIM_THRESHOLD, soon ? 128 * kB : 64 * MB);
#else
    Q_UNUSED(soon)
#endif
}
