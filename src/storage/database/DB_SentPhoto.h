#pragma once

#include "storage/schema/DB_TableBase.h"

// What the server calls a photo of this device. A page may save a record again that still names the path,
// when the file is long gone.
struct DB_SentPhoto : DB_TableBase {
    RECORD(DB_SentPhoto, DB_TableBase)

    FIELD(QString, Photo, PrimaryKey{}); // its path, behind the UUID of the record unless several share it
    FIELD(QString, Name);
};
