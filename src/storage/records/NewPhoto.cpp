/*
 * Saves photo bytes under their MD5 digest, so identical photos share one name and one file.
 */
#include "storage/records/NewPhoto.h"

#include "storage/records/PhotoFiles.h"

#include <QCryptographicHash>

static QString save(const QByteArray &bytes)
{
    if (bytes.isEmpty())
        return {};
    const QString name = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
    QString error;
    // Throwing here stops the constructor, so no NewPhoto ever names a file that couldn't be
    // written.
    if (!PhotoFiles::save(PhotoFiles::ofEntry(name), bytes, &error))
        throw std::runtime_error(error.toStdString());
    return name;
}

NewPhoto::NewPhoto(const QByteArray &bytes) : name(save(bytes)) {}
