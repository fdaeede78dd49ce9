#pragma once

#include "storage/schema/DB_TableBase.h"

// A photo of a facility that the server has accepted. Others may still overwrite it: see WatchedPhotos.
struct DB_WatchedPhoto : DB_TableBase {
    RECORD(DB_WatchedPhoto, DB_TableBase)
    MARKERS(OldestFirst{});

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2, as are the next two
    FIELD(QString, Content);
    FIELD(QString, Account);
    FIELD(int, Place);
    // The server's name for the picture, DB_Facility_Pic::pic_md5. Empty until this device has seen it there.
    FIELD(QString, Picture);
    FIELD(DateTime, Time); // sync_time of its row; until it was seen, of the latest known change
};
