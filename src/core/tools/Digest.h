#pragma once

#include <QCryptographicHash>
#include <QString>

namespace Tovrin::Utility {

// "90-01-50-98-…", by which the copies of pictures from the server are named.
inline QString ToMD5(const QString &text)
{
    const QByteArray digest = QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Md5);
    return QString::fromLatin1(digest.toHex('-').toUpper());
}

} // namespace Tovrin::Utility
