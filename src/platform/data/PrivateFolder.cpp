/*
 * Creates a folder, restricts it to its owner and reports whether files can be created in it.
 */
#include "platform/data/PrivateFolder.h"

#include "platform/data/WholeFile.h"

#include <QFile>

#include <sys/stat.h>
#include <unistd.h>

bool PrivateFolder::open(const QString &path)
{
    // Comes first so that the new folder is private from the start.
    umask(S_IRWXG | S_IRWXO);
    if (!WholeFile::createFolder(path))
        return false;
    const QByteArray name = QFile::encodeName(path);
    struct stat folder;
    // Shared folders such as /tmp keep their permissions.
    if (stat(name.constData(), &folder) == 0 && !(folder.st_mode & S_ISVTX))
        chmod(name.constData(), S_IRWXU);
    return access(name.constData(), W_OK | X_OK) == 0;
}
