#include "platform/device/Device.h"

#include "platform/time/Clock.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QFile>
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

// Returns the new path, which is empty after an error. There may already be a file with the new name.
static QString addSuffix(const QString &path, const QString &suffix)
{
    QString renamed = path + suffix;
    for (int number = 1; QFile::exists(renamed); ++number)
        renamed = path + " (" + QString::number(number) + ')' + suffix;
    return QFile::rename(path, renamed) ? renamed : QString();
}

// Desktops choose the program by the name or by the content, so neither may be that of a program. Scripts of
// servers send documents under their own name, such as index.php. These are renamed. Returns the path to
// open, or an empty one.
static QString openable(const QString &path, const QString &sentAs)
{
    const QMimeDatabase types;
    const QMimeType name = types.mimeTypeForFile(path, QMimeDatabase::MatchExtension);
    QMimeType content = types.mimeTypeForFile(path, QMimeDatabase::MatchContent);
    if (!isHarmless(content) || name.inherits("application/x-desktop"))
        return {};
    if (isHarmless(name))
        return path;
    // By its content alone, a table is a text, and some documents are archives.
    const QMimeType sent = types.mimeTypeForName(sentAs);
    if (isHarmless(sent) && sent.inherits(content.name()))
        content = sent;
    // The name may be right: each script is a text, too.
    if (name.inherits(content.name()) || content.preferredSuffix().isEmpty())
        return {};
    return addSuffix(path, '.' + content.preferredSuffix());
}

void Device::openFile(const QString &path, const QString &sentAs)
{
    if (const QString file = openable(path, sentAs); !file.isEmpty())
        QDesktopServices::openUrl(QUrl::fromLocalFile(file));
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
    // Each request has a thread. By default, each thread may keep memory of its own.
    mallopt(M_ARENA_MAX, 2);
#else
    Q_UNUSED(soon)
#endif
}
