// Additional steps of a record class in the synchronisation of its table. The class lists them as markers,
// and implements the methods of the same names:
//
//     MARKERS(TableName{"RscPost"}, IUploadPic::of<Self>(), ICleanCache::of<Self>());
// The synchronisation looks them up: if (const auto *step = type.marker<IUploadPic>()) …
#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/Record.h"
#include "platform/time/Task.h"

class Database;
class SyncSession;
struct DB_NewData;
struct DB_TableBase;

// Uploads the photos of a record before the record itself. The name that the server assigns to a photo is
// saved immediately in the record's outbox entry. False if the record can't be sent now.
struct IUploadPic {
    TaskOf<bool> (*UploadPic)(DB_TableBase &record, SyncSession &session, const DB_NewData *db_new_data);
    void (*BatchFinished)(); // called after the last record of the table was sent

    template<class Record> static IUploadPic of()
    {
        return {[](DB_TableBase &record, SyncSession &session, const DB_NewData *db_new_data) {
                    return static_cast<Record &>(record).UploadPic(session, db_new_data);
                },
                &Record::BatchFinished};
    }
};

// Queues records of another class after the server has accepted a record, in the transaction that marks it as
// sent. `server_data` is the server's row for the record. False if required data is missing there.
struct ILateUploadPic {
    bool (*LateUploadPic)(const DB_TableBase &record, const DB_TableBase &server_data,
                          const DB_NewData &db_new_data, Database &database);
    const RecordType &(*Table)(); // the other class

    template<class Record, class Late> static ILateUploadPic of()
    {
        return {[](const DB_TableBase &record, const DB_TableBase &server_data, const DB_NewData &db_new_data,
                   Database &database) {
                    return static_cast<const Record &>(record).LateUploadPic(
                        static_cast<const Record &>(server_data), db_new_data, database);
                },
                &recordType<Late>};
    }
};

// For records that contain work of the user: what a message says about them if they can't be sent. The texts
// may contain keys that must be translated.
struct ISubject {
    // The thing that the record belongs to, such as "[[巡檢]]: 消防泵浦 17". Null if it is unknown.
    QString (*Subject)(const DB_TableBase &record, Database &database);
    // What the user has recorded, in several lines, such as "[[異常]]" and "漏洩".
    QString (*Summary)(const DB_TableBase &record);
    // The addresses of its photos. They are local paths until the photos are uploaded.
    QStringList (*Photos)(const DB_TableBase &record, Database &database);
    const char *Kind; // names the records of this class, such as "[[巡檢]]"

    template<class Record> static ISubject of(const char *Kind)
    {
        return {[](const DB_TableBase &record, Database &database) {
                    return static_cast<const Record &>(record).Subject(database);
                },
                [](const DB_TableBase &record) { return static_cast<const Record &>(record).Summary(); },
                [](const DB_TableBase &record, Database &database) {
                    if constexpr (requires(const Record &work) { work.Photos(database); })
                        return static_cast<const Record &>(record).Photos(database);
                    else
                        return QStringList();
                },
                Kind};
    }
};

// Returns the translated message for a step that was discarded, because others have changed the record whose
// state it depends on. `server_data` is the current row of that record. It is null if the step was discarded
// for another reason, for example because a record was deleted.
struct IOvertaken {
    QString (*Overtaken)(const DB_TableBase &record, const DB_TableBase *server_data, Database &database);
    // Optional: true if another row shows that the step is no longer valid.
    bool (*IsLate)(const DB_TableBase &record, Database &database) = nullptr;

    template<class Record> static IOvertaken of()
    {
        IOvertaken step{[](const DB_TableBase &record, const DB_TableBase *server_data, Database &database) {
            return static_cast<const Record &>(record).Overtaken(static_cast<const Record *>(server_data),
                                                                 database);
        }};
        if constexpr (requires(const Record &record, Database &database) { record.IsLate(database); })
            step.IsLate = [](const DB_TableBase &record, Database &database) {
                return static_cast<const Record &>(record).IsLate(database);
            };
        return step;
    }
};

// For steps that stay valid if others change the record's state: the step is applied again to the current row
// instead of being discarded.
struct IRepeat {
    // Applies the step again to `record`, which has the server's current state. `parts` are the other records
    // of the step, oldest first.
    void (*Repeat)(DB_TableBase &record, const QList<std::shared_ptr<DB_TableBase>> &parts);
    // Called if the response to a sent step was lost and the row has changed since. True if the server
    // accepted the step: `row` then results from the sent `state`, and not from `before`.
    bool (*Follows)(const DB_TableBase &row, const QString &state, const DB_TableBase &before,
                    Database &database);

    template<class Record> static IRepeat of()
    {
        return {[](DB_TableBase &record, const QList<std::shared_ptr<DB_TableBase>> &parts) {
                    static_cast<Record &>(record).Repeat(parts);
                },
                [](const DB_TableBase &row, const QString &state, const DB_TableBase &before,
                   Database &database) {
                    return static_cast<const Record &>(row).Follows(
                        state, static_cast<const Record &>(before), database);
                }};
    }
};

// Resolves a conflict in which others have already filled in the same row, `server_data`, or have deleted it
// (null). Moves the local edit to another open row or to a new one, by changing its key and UUID. False if
// there is no conflict, or no row to move to.
struct IMoveResult {
    bool (*MoveResult)(DB_TableBase &record, const DB_TableBase *server_data, Database &database);
    // Optional: true if others can only have reached the state of `server_data` from the result in this row.
    // A result that the server has accepted then stays there.
    bool (*Continues)(const DB_TableBase &server_data) = nullptr;

    template<class Record> static IMoveResult of()
    {
        IMoveResult step{[](DB_TableBase &record, const DB_TableBase *server_data, Database &database) {
            return static_cast<Record &>(record).MoveResult(static_cast<const Record *>(server_data),
                                                            database);
        }};
        if constexpr (requires(const Record &record) { record.Continues(); })
            step.Continues = [](const DB_TableBase &server_data) {
                return static_cast<const Record &>(server_data).Continues();
            };
        return step;
    }
};

// Compares whole seconds, as servers don't store fractions.
inline bool isSameSecond(const DateTime &a, const DateTime &b)
{
    return a.ticks() / DateTime::ticksPerSecond == b.ticks() / DateTime::ticksPerSecond;
}

// Deletes files that are no longer needed, after the table's download.
struct ICleanCache {
    void (*CleanCache)();

    template<class Record> static ICleanCache of() { return {&Record::CleanCache}; }
};

// Called for each downloaded row: deletes its cached files, because they may be outdated.
struct ICleanCacheEvery {
    void (*CleanCacheEvery)(const DB_TableBase &record);

    template<class Record> static ICleanCacheEvery of()
    {
        return {[](const DB_TableBase &record) { static_cast<const Record &>(record).CleanCacheEvery(); }};
    }
};
