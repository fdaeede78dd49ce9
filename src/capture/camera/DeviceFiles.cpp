/*
 * Lists folders for the photo picker and decides where its way up leads. Connected cards appear as
 * entries of the home folder, which makes home the single root from which everything is reached.
 * Nothing is kept between calls except the cards' folder and the image formats.
 */
#include "capture/camera/DeviceFiles.h"

#include <QCollator>
#include <QDateTime>
#include <QDir>
#include <QImageReader>
#include <QStandardPaths>

#include <pwd.h>
#include <unistd.h>

// The system connects memory cards and USB sticks to folders in here.
static QString cards()
{
    static const QString folder = [] { // only asked once, because getpwuid() isn't thread-safe
        const passwd *user = getpwuid(geteuid());
        return "/media/" + (user ? QFile::decodeName(user->pw_name) : QString());
    }();
    return folder;
}

static DeviceFile::Kind kindOf(const QFileInfo &file)
{
    // The suffix is compared in lower case, so IMG_1.JPG counts as a photo. Folders are sorted out
    // first, whatever their name ends with.
    static const QList<QByteArray> formats = QImageReader::supportedImageFormats();
    if (file.isDir())
        return DeviceFile::Folder;
    return formats.contains(file.suffix().toLower().toLatin1()) ? DeviceFile::Photo : DeviceFile::Other;
}

// QDir would take much longer to sort them.
static QFileInfoList entriesOf(const QString &folder)
{
    return QDir(folder).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot, QDir::Unsorted);
}

QString DeviceFiles::home() { return QDir::homePath(); }

QString DeviceFiles::photos()
{
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
    return QDir(folder).exists() ? QDir::cleanPath(folder) : home();
}

// Stays within home and the cards. From /media/ann/STICK/DCIM it leads to /media/ann/STICK, but
// from /media/ann/STICK to home, because /media/ann itself is not below the cards' folder.
QString DeviceFiles::above(const QString &folder)
{
    const QString above = QFileInfo(folder).path();
    const bool isListed = above.startsWith(home() + '/') || above.startsWith(cards() + '/');
    return isListed ? above : home();
}

DeviceFiles::List DeviceFiles::in(const QString &folder, bool onlyPhotos)
{
    List connected, folders, files;
    for (const QFileInfo &each : folder == home() ? entriesOf(cards()) : QFileInfoList())
        connected << std::make_shared<DeviceFile>(DeviceFile::Card, each.filePath(), each.fileName());
    for (const QFileInfo &each : entriesOf(folder)) {
        const DeviceFile::Kind kind = kindOf(each);
        const auto file = std::make_shared<DeviceFile>(kind, each.filePath(), each.fileName());
        if (kind == DeviceFile::Folder) {
            folders << file;
        } else if (kind == DeviceFile::Photo || !onlyPhotos) {
            file->changed = each.lastModified().toMSecsSinceEpoch();
            files << file;
        }
    }
    QCollator order;
    // Compares digits as numbers, so "Trip 2" comes before "Trip 10".
    order.setNumericMode(true);
    std::ranges::sort(folders, order, [](const auto &each) { return each->name; });
    // Descending by time, then by name if two files changed in the same millisecond.
    std::ranges::sort(files, std::greater(),
                      [](const auto &each) { return std::tie(each->changed, each->name); });
    // Callers can rely on files coming last: if the last entry is a folder, there are no files.
    return connected + folders + files;
}
