// The base of every record class: one class a table, one object a row. A record has its fields and UUID,
// nothing else; connection, locks and progress belong to the Database behind DB_TableBase_rsc::I() and
// DB_TableBase_ast::I().
//
// A record class stands in a header of its own. Its lines are the columns, the members of its JSON and the
// fields of its forms, in this order, with UUID behind them:
//
//     // The facilities of a building.
//     struct DB_Facility : DB_TableBase_rsc {
//         RECORD(DB_Facility, DB_TableBase_rsc)
//         MARKERS(TableName{"equip\\EquipmentMainRecord"}, IndexCheck{"seq"}, EstimateSize{2780});
//
//         CODES(Kind, 一般 = 0, 消防 = 1);                         // an enum class whose names are known
//
//         FIELD(int, seq, PrimaryKey{});
//         FIELD(QString, name, Indexed{"tdel"});                  // shares the index "tdel"
//         FIELD(QString, _class, JsonName{"class"}, Indexed{});   // has an index of its own
//         FIELD(DateTime, g_date, DisplayName{"[[取得日期]]", 12});
//         FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
//     };
//
// Field types: QString, int, qint64, quint8, bool, float, DateTime, QByteArray. REFLECT(DB_Facility) stands
// in one source file, and records/Schemes.cpp names the class in its database's list.
#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/Record.h"
#include "storage/schema/Codes.h"
#include "storage/schema/TableMarkers.h"

struct DB_TableBase : TableMarkers {
    RECORD(DB_TableBase)

    // How far a synchronisation got.
    enum class InfoState { Success = 0, Info = 1, Warning = 2, Error = 3 };

    // Identifies the row on this device: lower-case, with hyphens, without braces.
    FIELD(QString, UUID, Indexed{});
};
