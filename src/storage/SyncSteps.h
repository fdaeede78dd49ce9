// What a record class does around the synchronisation of its table, beside sending and storing rows. A class
// notes what it offers, and has the methods named here:
//
//     MARKERS(TableName{"RscPost"}, IUploadPic::of<Self>(), ICleanCache::of<Self>());
//
// The synchronisation asks for it: if (const auto *step = type.marker<IUploadPic>()) …
#pragma once

#include "time/Task.h"

struct DB_NewData;

// Sends the photos that a record names, before the record itself.
struct IUploadPic {
    Task (*UploadPic)(void *record, const DB_NewData *db_new_data, bool *success);
    void (*BatchFinished)(); // behind the last record of the table

    template<class Record> static IUploadPic of()
    {
        return {[](void *record, const DB_NewData *db_new_data, bool *success) {
                    return static_cast<Record *>(record)->UploadPic(db_new_data, success);
                },
                &Record::BatchFinished};
    }
};

// Follows a record that the server accepted. `server_data` is the row that it made, of the same class.
struct ILateUploadPic {
    Task (*LateUploadPic)(void *record, const DB_NewData *db_new_data, const void *server_data,
                          bool *success);

    template<class Record> static ILateUploadPic of()
    {
        return {[](void *record, const DB_NewData *db_new_data, const void *server_data, bool *success) {
            return static_cast<Record *>(record)->LateUploadPic(
                db_new_data, static_cast<const Record *>(server_data), success);
        }};
    }
};

// Deletes files that nobody needs any more, after the table's download.
struct ICleanCache {
    void (*CleanCache)();

    template<class Record> static ICleanCache of() { return {&Record::CleanCache}; }
};

// The same for each downloaded row.
struct ICleanCacheEvery {
    void (*CleanCacheEvery)(const void *record);

    template<class Record> static ICleanCacheEvery of()
    {
        return {[](const void *record) { static_cast<const Record *>(record)->CleanCacheEvery(); }};
    }
};
