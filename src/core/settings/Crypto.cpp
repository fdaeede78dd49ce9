#include "core/settings/Crypto.h"

#include "core/settings/Deployment.h"
#include "core/tools/Cipher.h"

#include <openssl/evp.h>
#include <stdexcept>

namespace {

// OpenSSL offers single DES only in its legacy provider. Triple DES with the same key three times is
// equivalent.
constexpr const char *des = "DES-EDE3-CBC";

// OpenSSL decodes three times as fast as QByteArray, which matters for the large file of the sign-in.
QByteArray decodeBase64(const QByteArray &coded)
{
    const QByteArray text = coded.trimmed();
    QByteArray bytes(text.size(), Qt::Uninitialized);
    const int size = EVP_DecodeBlock(reinterpret_cast<uchar *>(bytes.data()),
                                     reinterpret_cast<const uchar *>(text.constData()), int(text.size()));
    if (size < 0)
        throw std::runtime_error("The text is no Base64.");
    bytes.truncate(size - text.endsWith("=") - text.endsWith("=="));
    return bytes;
}

} // namespace

QByteArray Crypto::desEncryptBase64(const QByteArray &text)
{
    const Deployment &deployment = Deployment::current();
    return Cipher::Encrypt(des, text, deployment.file_key.toLatin1().repeated(3),
                           deployment.file_iv.toLatin1())
        .toBase64();
}

QByteArray Crypto::desDecryptBase64(const QByteArray &text)
{
    const Deployment &deployment = Deployment::current();
    return Cipher::Decrypt(des, decodeBase64(text), deployment.file_key.toLatin1().repeated(3),
                           deployment.file_iv.toLatin1());
}
