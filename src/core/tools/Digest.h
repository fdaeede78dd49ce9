#pragma once

#include <QCryptographicHash>
#include <QString>

namespace Tovrin::Utility {

// The MD5 hash as "90-01-50-98-…". Cached pictures are named after the hash of their address.
inline QString ToMD5(const QString &text)
{
    const QByteArray digest = QCryptographicHash::hash(text.toUtf8(), QCryptographicHash::Md5);
    return QString::fromLatin1(digest.toHex('-').toUpper());
}

} // namespace Tovrin::Utility
