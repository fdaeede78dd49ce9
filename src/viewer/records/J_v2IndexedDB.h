#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

// A record of the model server as its JSON text.
struct J_v2IndexedDB : TableMarkers {
    RECORD(J_v2IndexedDB)
    FIELD(QString, key, PrimaryKey{}, MaxLength{128});
    FIELD(int, edition); // of the model that was current when it came; read without the value behind it
    FIELD(QByteArray, value);
};
