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
    const passwd *user = getpwuid(geteuid());
    return "/media/" + (user ? QFile::decodeName(user->pw_name) : QString());
}

static DeviceFile::KindEnum kindOf(const QFileInfo &file)
{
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

QString DeviceFiles::Home() { return QDir::homePath(); }

QString DeviceFiles::Photos()
{
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
    return QDir(folder).exists() ? QDir::cleanPath(folder) : Home();
}

QString DeviceFiles::Above(const QString &Folder)
{
    if (Folder == Home())
        return {};
    const QString above = QFileInfo(Folder).path();
    const bool isListed = above.startsWith(Home() + '/') || above.startsWith(cards() + '/');
    return isListed ? above : Home();
}

DeviceFiles::List DeviceFiles::In(const QString &Folder, bool OnlyPhotos)
{
    List connected, folders, files;
    for (const QFileInfo &each : Folder == Home() ? entriesOf(cards()) : QFileInfoList())
        connected << std::make_shared<DeviceFile>(DeviceFile::Card, each.filePath(), each.fileName());
    for (const QFileInfo &each : entriesOf(Folder)) {
        const DeviceFile::KindEnum kind = kindOf(each);
        const auto file = std::make_shared<DeviceFile>(kind, each.filePath(), each.fileName());
        if (kind == DeviceFile::Folder) {
            folders << file;
        } else if (kind == DeviceFile::Photo || !OnlyPhotos) {
            file->Changed = each.lastModified().toMSecsSinceEpoch();
            files << file;
        }
    }
    QCollator order;
    order.setNumericMode(true);
    std::ranges::sort(folders, order, [](const auto &each) { return each->Name; });
    std::ranges::sort(files, std::greater(),
                      [](const auto &each) { return std::tie(each->Changed, each->Name); });
    return connected + folders + files;
}
