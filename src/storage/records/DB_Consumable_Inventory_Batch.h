/*
 * Describes a stocktaking with its period and status. Latest() finds the newest one, and
 * hasEnded() tells whether it is over.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// A stocktaking of consumables.
struct DB_Consumable_Inventory_Batch : DB_TableBase_ast {
    RECORD(DB_Consumable_Inventory_Batch, DB_TableBase_ast)
    MARKERS(TableName{"stock\\ProductCheck"}, IndexCheck{"id"}, EstimateSize{2780});

    CODES(enum_Status, 盤點中 = 1, 盤點結束 = 2);

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, check_no);
    FIELD(QString, check_name);
    FIELD(QString, checker);
    FIELD(QString, cycle);
    FIELD(QString, status);    // enum_Status
    FIELD(QString, exception); // what is wrong
    FIELD(DateTime, starting_interval);
    FIELD(DateTime, end_interval);
    FIELD(QString, uby); // last editor
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    // Empty if the column has no valid code.
    std::optional<enum_Status> e_status() const { return codeFrom<enum_Status>(status); }
    // Stores the name of the code, which e_status() reads back.
    void Set_e_status(enum_Status code) { status = codeName(code); }

    static std::shared_ptr<DB_Consumable_Inventory_Batch> Latest(); // null if there is none
    // An empty optional equals no code, so a stocktaking with an unknown status counts as not
    // ended. Check the result of Latest() for null before calling this.
    bool hasEnded() const { return e_status() == enum_Status::盤點結束; }
};
