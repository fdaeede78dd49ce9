#pragma once

#include <QByteArray>

// Ciphers with PKCS#7 padding, named as OpenSSL does: "AES-256-CBC", "DES-EDE3-CBC".
// Throws a std::runtime_error for a key, IV or text of the wrong length, or invalid Base64.
class Cipher {
public:
    static QByteArray Encrypt(const char *name, const QByteArray &plain, const QByteArray &key,
                              const QByteArray &iv);
    static QByteArray Decrypt(const char *name, const QByteArray &coded, const QByteArray &key,
                              const QByteArray &iv);

    static QByteArray FromBase64(const QByteArray &text);
};
