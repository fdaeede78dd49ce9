/*
 * Makes random file names, and empties or measures a folder. Both folder functions return early on
 * an empty path.
 */
#include "core/tools/Files.h"

#include "platform/data/DateTime.h"

#include <QDir>
#include <QDirIterator>
#include <QRandomGenerator>

static QString randomText(int length)
{
    // The limit of bounded() is exclusive, so the 36 characters give an index from 0 to 35.
    constexpr QStringView letters = u"abcdefghijklmnopqrstuvwxyz0123456789";
    QString text;
    while (text.size() < length)
        text += letters[QRandomGenerator::global()->bounded(letters.size())];
    return text;
}

QString Tovrin::Utility::GetRandomFileName()
{
    const qint64 time = DateTime::utcNow().ticks() - DateTime(1601, 1, 1).ticks();
    return QStringLiteral("%1.%2.%3.png").arg(QString::number(time), randomText(8), randomText(3));
}

void Tovrin::Utility::DeleteAllFilesAndFoldersInPath(const QString &folder)
{
    if (folder.isEmpty())
        return; // it would mean the current folder
    // A trailing slash would make the system look behind the link, so cleanPath removes it first.
    if (QFileInfo(QDir::cleanPath(folder)).isSymLink())
        return; // the files belong to another folder
    constexpr auto all = QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot;
    for (const QFileInfo &entry : QDir(folder).entryInfoList(all, QDir::DirsLast)) {
        // A link to a folder counts as a folder too. Without the second test, the files it points
        // to would be deleted.
        if (entry.isDir() && !entry.isSymLink())
            QDir(entry.filePath()).removeRecursively();
        else
            QFile::remove(entry.filePath());
    }
}

qint64 Tovrin::Utility::GetDirectorySize(const QString &Folder)
{
    qint64 size = 0;
    if (Folder.isEmpty())
        return size; // it would mean the current folder
    // Linked folders aren't entered without FollowSymlinks, so a link to a parent can't cause an
    // endless walk.
    for (QDirIterator files(Folder, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
         files.hasNext();) {
        files.next();
        size += files.fileInfo().size();
    }
    return size;
}
