#pragma once

#include <QByteArray>

// The ciphers of stored texts. Texts are UTF-8; a text or key that doesn't fit raises a std::runtime_error.
class Crypto {
public:
    // DES with the deployment's file key and IV, then Base64.
    static QByteArray desEncryptBase64(const QByteArray &text);
    static QByteArray desDecryptBase64(const QByteArray &text);

    // Rijndael with blocks of 256 bits, then Base64. The zeros that fill the last block stay at the end of
    // what is decrypted.
    static inline QByteArray RJ256Key; // 32 characters each
    static inline QByteArray RJ256IV;
    static QByteArray EncryptRJ256(const QByteArray &text);
    static QByteArray DecryptRJ256(const QByteArray &text);
};
