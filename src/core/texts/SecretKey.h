#pragma once

#include "platform/data/Record.h"

// The key of encrypted language files, from the packaged text "Quillet/SecretKey". Only needed by builds with
// such files.
struct SecretKey {
    RECORD(SecretKey)
    FIELD(QString, Key);

    static const SecretKey &Instance();

    // Both return an empty array if there is no key.
    QByteArray AesKey() const; // 32 bytes
    QByteArray AesIV() const;  // 16 bytes
};
