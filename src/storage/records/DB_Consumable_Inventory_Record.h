#pragma once

#include "DB_TableBase_ast.h"

struct DB_Consumable_Inventory_Record : DB_TableBase_ast {
    RECORD(DB_Consumable_Inventory_Record, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, check_no);
    FIELD(QString, check_name);
    FIELD(QString, checker);
    FIELD(QString, attachment);
    FIELD(QString, system_id);
    FIELD(int, prod_id);
    FIELD(QString, product_id);
    FIELD(QString, product_name);
    FIELD(QString, type_name);
    FIELD(QString, item_name);
    FIELD(QString, vendor_name);
    FIELD(QString, size);
    FIELD(QString, cycle);
    FIELD(QString, inv_status);
    FIELD(QString, inv_reason);
    FIELD(QString, remark);
    FIELD(QString, exception);
    FIELD(DateTime, inv_date);
    FIELD(QString, disposal);
    FIELD(QString, follow_up);
    FIELD(QString, storage_name);
    FIELD(QString, build);
    FIELD(QString, floor);
    FIELD(QString, area);
    FIELD(int, original_amount);
    FIELD(int, change_amount);
    FIELD(int, new_amount);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, uby);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(DateTime, sync_time, Indexed{});
    FIELD(DateTime, dateTime);
    FIELD(int, Year);
    FIELD(bool, Skip);
};
