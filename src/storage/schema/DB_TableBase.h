// The base of all record classes. A class describes a table, and an object contains one row. Records only
// have their fields and UUID; connection, locks and progress belong to the Database returned by
// DB_TableBase_rsc::I() or DB_TableBase_ast::I().
//
// Each record class has its own header. Its fields define the columns, the members of its JSON and the fields
// of its upload forms, in this order (but see FormBody::writeParts), followed by UUID:
//
//     // The facilities of a building.
//     struct DB_Facility : DB_TableBase_rsc {
//         RECORD(DB_Facility, DB_TableBase_rsc)
//         MARKERS(TableName{"equip\\EquipmentMainRecord"}, IndexCheck{"seq"}, EstimateSize{2780});
//
//         CODES(Kind, 一般 = 0, 消防 = 1);                         // an enum class with names for its values
//
//         FIELD(int, seq, PrimaryKey{});
//         FIELD(QString, name, Indexed{"tdel"});                  // shares the index "tdel"
//         FIELD(QString, _class, JsonName{"class"}, Indexed{});   // has an index of its own
//         FIELD(DateTime, g_date, DisplayName{"[[取得日期]]", 12});
//         FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
//     };
// Field types: QString, int, qint64, quint8, bool, float, double, DateTime, QByteArray. Markers, such as
// PrimaryKey{}, are explained in TableMarkers.h and SyncHooks.h. Put REFLECT(DB_Facility) in one source file,
// and add the class to its database's list in records/Schemes.cpp.
//
// These columns have the same meaning in all tables:
//
//     comid                 the community. Pages set it in new records; the server only returns a row to the
//                           devices of its community.
//     sync_time             when the server has last changed the row. Without this column, each
//                           synchronisation downloads the whole table.
//     is_del, deleted_at    the row is deleted. Pages must leave such rows out.
//
// A class whose records people create or change needs more: see "A new kind of record" in docs/storage.md.
#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/Record.h"
#include "storage/schema/Codes.h"
#include "storage/schema/TableMarkers.h"

struct DB_TableBase : TableMarkers {
    RECORD_CLASS(DB_TableBase)

    virtual ~DB_TableBase() = default;
    // The class of this record. RECORD overrides it.
    virtual const RecordType &ownType() const { return selfType(); }
    // An empty record of a class that derives from this one.
    static std::shared_ptr<DB_TableBase> create(const RecordType &type)
    {
        return std::static_pointer_cast<DB_TableBase>(type.create());
    }

    // The kind of a synchronisation message. Success is the last message of every run, even if there were
    // errors.
    enum class InfoState { Success = 0, Info = 1, Warning = 2, Error = 3 };

    // Identifies the row on this device: lower-case, with hyphens, without braces. Each request that saves
    // the record must contain it, because requests are repeated: by the UUID, the servers recognise a record
    // that they already have, and create no duplicate.
    FIELD(QString, UUID, Indexed{});
};
