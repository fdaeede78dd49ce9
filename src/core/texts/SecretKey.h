#pragma once

#include "platform/data/Record.h"

// Protects language files: the packaged text "Quillet/SecretKey" holds it. Only builds with such files need
// one.
struct SecretKey {
    RECORD(SecretKey)
    FIELD(QString, Key);

    static const SecretKey &Instance();

    // Both are empty without a key.
    QByteArray AesKey() const; // 32 bytes
    QByteArray AesIV() const;  // 16 bytes
};
