#include "platform/data/PrivateFolder.h"

#include <QDir>

#include <sys/stat.h>

bool PrivateFolder::open(const QString &path)
{
    umask(S_IRWXG | S_IRWXO);
    if (!QDir().mkpath(path))
        return false;
    const QByteArray name = QFile::encodeName(path);
    struct stat folder;
    // A folder for everybody, such as /tmp, stays one.
    if (stat(name.constData(), &folder) == 0 && !(folder.st_mode & S_ISVTX))
        chmod(name.constData(), S_IRWXU);
    return true;
}
