#pragma once

#include <QByteArray>

// Ciphers with PKCS#7 padding, named as OpenSSL does: "AES-256-CBC", "DES-EDE3-CBC".
// A key, IV or text that doesn't fit, or that is no Base64, raises a std::runtime_error.
class Cipher {
public:
    static QByteArray Encrypt(const char *name, const QByteArray &plain, const QByteArray &key,
                              const QByteArray &iv);
    static QByteArray Decrypt(const char *name, const QByteArray &coded, const QByteArray &key,
                              const QByteArray &iv);

    static QByteArray FromBase64(const QByteArray &text);
};
