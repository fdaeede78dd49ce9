#include "platform/data/WholeFile.h"

#include <QFile>
#include <QSaveFile>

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

bool WholeFile::write(const QString &path, const QByteArray &content, QString *error)
{
    QSaveFile file(path);
    // commit() doesn't report a full disk when it writes Qt's buffer, so that is flushed before.
    if (file.open(QFile::WriteOnly) && file.write(content) == content.size() && file.flush() && file.commit())
        return true;
    if (error)
        *error = file.errorString();
    return false;
}
