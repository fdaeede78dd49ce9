#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

// A cached record of the model server as JSON.
struct J_v2IndexedDB : TableMarkers {
    RECORD(J_v2IndexedDB)
    FIELD(QString, key, PrimaryKey{}, MaxLength{128});
    FIELD(int, edition); // edition of the model when the record was fetched; before the value, so that it can
                         // be read without it
    FIELD(QByteArray, value);
};
