/*
 * Derives an AES key and IV by hashing one packaged text, which is read at the first use and then
 * kept.
 */
#include "core/texts/SecretKey.h"

#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"
#include "platform/tree/Resources.h"

#include <QCryptographicHash>

REFLECT(SecretKey)

static QByteArray digest(const QString &key, QCryptographicHash::Algorithm algorithm)
{
    // The hash of an empty text would have the full length too, and so pass for a real key.
    return key.isEmpty() ? QByteArray() : QCryptographicHash::hash(key.toUtf8(), algorithm);
}

const SecretKey &SecretKey::Instance()
{
    static const SecretKey secret = [] {
        SecretKey secret;
        JsonReader(JsonReader::Settings).read(Resources::Load<QString>("Quillet/SecretKey").toUtf8(), secret);
        return secret;
    }();
    return secret;
}

QByteArray SecretKey::AesKey() const { return digest(Key, QCryptographicHash::Sha256); }

QByteArray SecretKey::AesIV() const { return digest(Key, QCryptographicHash::Md5); }
