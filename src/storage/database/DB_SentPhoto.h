#pragma once

#include "storage/schema/DB_TableBase.h"

// The server's name for an uploaded photo. It replaces the local path in records that are saved or sent
// later, so that the photo isn't uploaded again and its file can be deleted.
struct DB_SentPhoto : DB_TableBase {
    RECORD(DB_SentPhoto, DB_TableBase)

    // The record's UUID and the local path. Only the path if several records share the photo.
    FIELD(QString, Photo, PrimaryKey{});
    FIELD(QString, Name);
};
