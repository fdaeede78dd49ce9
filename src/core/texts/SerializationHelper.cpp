/*
 * Encrypts and decrypts texts for the templates in the header. Load() tries plain JSON first and
 * then hands the text to unprotect(), whose result is still Base64 for DeserializeMethod() to
 * decode. Save() takes the opposite way through SerializeMethod() and saveProtected(). Without a
 * fitting key, both directions leave the Base64 of the JSON as it is, so they still match.
 */
#include "core/texts/SerializationHelper.h"

#include "core/texts/SecretKey.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Resources.h"

#include <QDebug>

namespace {

constexpr auto aes = "AES-256-CBC";

// Counts bytes, not characters: AES-256 takes a 32-byte key, and CBC an IV of one 16-byte block.
bool fits(const QByteArray &key, const QByteArray &iv) { return key.size() == 32 && iv.size() == 16; }

} // namespace

QString SerializationHelper::EncryptToBase64_Aes(const QString &text, const QByteArray &key,
                                                 const QByteArray &IV)
{
    if (text.isEmpty() || !fits(key, IV))
        return text;
    return QString::fromLatin1(Cipher::Encrypt(aes, text.toUtf8(), key, IV).toBase64());
}

QString SerializationHelper::DecryptStringFromBase64_Aes(const QString &text, const QByteArray &key,
                                                         const QByteArray &IV)
{
    if (text.isEmpty() || !fits(key, IV))
        return text;
    return QString::fromUtf8(Cipher::Decrypt(aes, Cipher::FromBase64(text.toLatin1()), key, IV));
}

std::optional<QByteArray> SerializationHelper::EncryptAES(const QByteArray &bytes, const QString &key,
                                                          const QString &IV)
{
    // Latin-1 makes one byte of each character, so 32 characters give 32 bytes.
    if (bytes.isEmpty() || !fits(key.toLatin1(), IV.toLatin1()))
        return {};
    return Cipher::Encrypt(aes, bytes, key.toLatin1(), IV.toLatin1());
}

QByteArray SerializationHelper::DecryptAES(const QByteArray &bytes, const QString &key, const QString &IV)
{
    // Lengths aren't checked beforehand as in EncryptAES(): Cipher throws for them as it does for
    // bad padding, and both end in an empty array.
    try {
        return Cipher::Decrypt(aes, bytes, key.toLatin1(), IV.toLatin1());
    } catch (const std::runtime_error &) {
        qInfo("fff");
        return {};
    }
}

QString SerializationHelper::ResourcesLoadText(const QString &path) { return Resources::Load<QString>(path); }

bool SerializationHelper::ResourcesExist(const QString &path) { return Resources::Exists(path); }

QString SerializationHelper::unprotect(const QString &text)
{
    const SecretKey &secret = SecretKey::Instance();
    return DecryptStringFromBase64_Aes(text, secret.AesKey(), secret.AesIV());
}

void SerializationHelper::saveProtected(const QString &path, const QString &text)
{
    const SecretKey &secret = SecretKey::Instance();
    QString error;
    if (!WholeFile::write(path, EncryptToBase64_Aes(text, secret.AesKey(), secret.AesIV()).toLatin1(),
                          &error))
        throw std::runtime_error(error.toStdString());
}
