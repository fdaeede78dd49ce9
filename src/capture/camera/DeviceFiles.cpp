#include "capture/camera/DeviceFiles.h"

#include <QCollator>
#include <QDateTime>
#include <QDir>
#include <QImageReader>
#include <QSet>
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

static DeviceFiles::List foldersIn(const QString &folder, DeviceFile::KindEnum kind)
{
    DeviceFiles::List folders;
    for (const QFileInfo &each :
         QDir(folder).entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot, QDir::Unsorted))
        folders << std::make_shared<DeviceFile>(DeviceFile{kind, each.filePath(), each.fileName()});
    QCollator order;
    order.setNumericMode(true);
    std::ranges::sort(folders, order, [](const auto &each) { return each->Name; });
    return folders;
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
    List files;
    // QDir would take much longer to sort them.
    for (const QFileInfo &each : QDir(Folder).entryInfoList(QDir::Files, QDir::Unsorted)) {
        const DeviceFile::KindEnum kind = kindOf(each);
        if (kind == DeviceFile::Photo || !OnlyPhotos)
            files << std::make_shared<DeviceFile>(
                DeviceFile{kind, each.filePath(), each.fileName(), each.lastModified().toMSecsSinceEpoch()});
    }
    std::ranges::sort(files, std::greater(),
                      [](const auto &each) { return std::pair(each->Changed, each->Name); });
    const List connected = Folder == Home() ? foldersIn(cards(), DeviceFile::Card) : List();
    return connected + foldersIn(Folder, DeviceFile::Folder) + files;
}
