#include "core/settings/Crypto.h"

#include "core/settings/Deployment.h"
#include "core/tools/Cipher.h"

#include <mcrypt.h>
#include <memory>
#include <openssl/evp.h>
#include <stdexcept>

namespace {

// OpenSSL offers single DES only in its legacy provider. Triple DES with the same key three times is
// equivalent.
constexpr const char *des = "DES-EDE3-CBC";

constexpr int rijndaelSize = 32;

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

QByteArray rijndael(QByteArray blocks, decltype(mcrypt_generic) run)
{
    QByteArray key = Crypto::RJ256Key;
    QByteArray iv = Crypto::RJ256IV;
    if (key.size() != rijndaelSize || iv.size() != rijndaelSize || blocks.size() % rijndaelSize)
        throw std::runtime_error("The key, IV or text has a wrong length.");
    const std::unique_ptr<std::remove_pointer_t<MCRYPT>, decltype(&mcrypt_module_close)> cipher(
        mcrypt_module_open(const_cast<char *>("rijndael-256"), nullptr, const_cast<char *>("cbc"), nullptr),
        mcrypt_module_close);
    if (!cipher || mcrypt_generic_init(cipher.get(), key.data(), rijndaelSize, iv.data()) < 0)
        throw std::runtime_error("The cipher is not available.");
    run(cipher.get(), blocks.data(), int(blocks.size()));
    mcrypt_generic_deinit(cipher.get());
    return blocks;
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

QByteArray Crypto::EncryptRJ256(const QByteArray &text)
{
    const qsizetype blocks = (text.size() + rijndaelSize - 1) / rijndaelSize;
    return rijndael(text.leftJustified(blocks * rijndaelSize, '\0'), mcrypt_generic).toBase64();
}

QByteArray Crypto::DecryptRJ256(const QByteArray &text)
{
    return rijndael(decodeBase64(text), mdecrypt_generic);
}
