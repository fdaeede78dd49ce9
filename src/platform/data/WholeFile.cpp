#include "platform/data/WholeFile.h"

#include <QDir>
#include <QSaveFile>

#include <fcntl.h>
#include <filesystem>
#include <unistd.h>

std::optional<QByteArray> WholeFile::read(const QString &path, QString *error)
{
    QFile file(path);
    if (file.open(QFile::ReadOnly)) {
        QByteArray content = file.readAll();
        if (file.error() == QFile::NoError)
            return content;
    }
    if (error)
        *error = file.errorString();
    return {};
}

bool WholeFile::isMissing(const QString &path)
{
    std::error_code error;
    return std::filesystem::status(QFileInfo(path).filesystemFilePath(), error).type() ==
           std::filesystem::file_type::not_found;
}

bool WholeFile::write(const QString &path, const QByteArray &content, QString *error)
{
    QSaveFile file(path);
    // commit() reports neither a full disk when it writes Qt's buffer nor a failed fsync(), so both are done
    // before. It doesn't flush the folder either, in which the file gets its name.
    if (file.open(QFile::WriteOnly) && file.write(content) == content.size() && file.flush() &&
        ::fsync(file.handle()) == 0 && file.commit() && flush(QFileInfo(path).path()))
        return true;
    if (error)
        *error = file.error() == QFile::NoError ? qt_error_string() : file.errorString();
    return false;
}

bool WholeFile::createFolder(const QString &path)
{
    const QFileInfo folder(QDir::cleanPath(path));
    if (folder.isDir())
        return true;
    if (!createFolder(folder.path()) ||
        !(QDir().mkdir(folder.filePath()) || QDir(folder.filePath()).exists()))
        return false;
    if (flush(folder.path()))
        return true;
    QDir().rmdir(folder.filePath()); // the next attempt has to flush it
    return false;
}

bool WholeFile::flush(const QString &path)
{
    const int entry = ::open(QFile::encodeName(path).constData(), O_RDONLY | O_CLOEXEC);
    if (entry < 0)
        return false;
    const bool isSafe = ::fsync(entry) == 0 || errno == EINVAL; // some file systems can't flush folders
    ::close(entry);
    return isSafe;
}
