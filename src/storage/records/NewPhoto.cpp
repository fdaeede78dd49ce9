#include "storage/records/NewPhoto.h"

#include "platform/data/WholeFile.h"
#include "storage/records/PhotoFiles.h"

#include <QCryptographicHash>
#include <QDir>

static QString save(const QByteArray &bytes)
{
    if (bytes.isEmpty())
        return {};
    const QString name = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
    QDir().mkpath(PhotoFiles::newPosts());
    QString error;
    if (!WholeFile::write(PhotoFiles::ofEntry(name), bytes, &error))
        throw std::runtime_error(error.toStdString());
    return name;
}

NewPhoto::NewPhoto(const QByteArray &bytes) : name(save(bytes)) {}
