#pragma once

#include "DB_TableBase_ast.h"

struct DB_Consumable_Inventory_Batch : DB_TableBase_ast {
    RECORD(DB_Consumable_Inventory_Batch, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, check_no);
    FIELD(QString, check_name);
    FIELD(QString, checker);
    FIELD(QString, cycle);
    FIELD(QString, status);
    FIELD(QString, exception);
    FIELD(DateTime, starting_interval);
    FIELD(DateTime, end_interval);
    FIELD(QString, uby);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, Indexed{});
};
