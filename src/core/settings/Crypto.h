#pragma once

#include <QByteArray>

// The ciphers of stored texts, which are UTF-8. Throws a std::runtime_error for an invalid text or key.
class Crypto {
public:
    // DES with the deployment's file key and IV, then Base64.
    static QByteArray desEncryptBase64(const QByteArray &text);
    static QByteArray desDecryptBase64(const QByteArray &text);

    // Rijndael with blocks of 256 bits, then Base64. The decrypted text keeps the zero padding of the last
    // block.
    static inline QByteArray RJ256Key; // 32 characters each
    static inline QByteArray RJ256IV;
    static QByteArray EncryptRJ256(const QByteArray &text);
    static QByteArray DecryptRJ256(const QByteArray &text);
};
