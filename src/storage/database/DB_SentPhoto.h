#pragma once

#include "storage/schema/DB_TableBase.h"

// The server's name for an uploaded photo. It is needed if a page saves a record that still contains the
// local path after the file was deleted.
struct DB_SentPhoto : DB_TableBase {
    RECORD(DB_SentPhoto, DB_TableBase)

    FIELD(QString, Photo, PrimaryKey{}); // its path, after the record's UUID unless records share the photo
    FIELD(QString, Name);
};
