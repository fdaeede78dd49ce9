/*
 * Encrypts or decrypts a whole byte array in one call, with an OpenSSL cipher chosen by name. Both
 * directions share run(), which reports failures as a std::runtime_error.
 */
#include "core/tools/Cipher.h"

#include <memory>
#include <openssl/evp.h>
#include <stdexcept>

static QByteArray run(bool encrypt, const char *name, const QByteArray &input, const QByteArray &key,
                      const QByteArray &iv)
{
    // The smart pointers free both objects even when an exception leaves the function. An unknown
    // name gives a null cipher.
    const std::unique_ptr<EVP_CIPHER, decltype(&EVP_CIPHER_free)> cipher(
        EVP_CIPHER_fetch(nullptr, name, nullptr), EVP_CIPHER_free);
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    if (!cipher || !context)
        throw std::runtime_error("The cipher is not available.");
    // OpenSSL gets bare pointers without lengths, so a shorter array would be read past its end.
    if (key.size() != EVP_CIPHER_get_key_length(cipher.get()) ||
        iv.size() != EVP_CIPHER_get_iv_length(cipher.get()))
        throw std::runtime_error("The key or IV has a wrong length.");

    const auto bytes = [](const QByteArray &array) {
        return reinterpret_cast<const uchar *>(array.constData());
    };
    // Padding adds at most one block. With AES, 20 bytes become 32, and 32 become 48.
    QByteArray output(input.size() + EVP_CIPHER_get_block_size(cipher.get()), Qt::Uninitialized);
    const auto target = reinterpret_cast<uchar *>(output.data());
    int size = 0;
    int rest = 0;
    // The final step writes behind the bytes of the update and, when decrypting, checks the
    // padding.
    if (!EVP_CipherInit_ex2(context.get(), cipher.get(), bytes(key), bytes(iv), encrypt, nullptr) ||
        !EVP_CipherUpdate(context.get(), target, &size, bytes(input), int(input.size())) ||
        !EVP_CipherFinal_ex(context.get(), target + size, &rest))
        throw std::runtime_error("The text doesn't fit the cipher and its key.");
    output.truncate(size + rest);
    return output;
}

QByteArray Cipher::Encrypt(const char *name, const QByteArray &plain, const QByteArray &key,
                           const QByteArray &iv)
{
    return run(true, name, plain, key, iv);
}

QByteArray Cipher::Decrypt(const char *name, const QByteArray &coded, const QByteArray &key,
                           const QByteArray &iv)
{
    return run(false, name, coded, key, iv);
}

QByteArray Cipher::FromBase64(const QByteArray &text)
{
    // Trimmed because strict decoding would reject a line break at the end.
    const auto decoded =
        QByteArray::fromBase64Encoding(text.trimmed(), QByteArray::AbortOnBase64DecodingErrors);
    if (!decoded)
        throw std::runtime_error("The text is no Base64.");
    return decoded.decoded;
}
