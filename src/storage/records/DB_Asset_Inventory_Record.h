#pragma once

#include "DB_TableBase_ast.h"

struct DB_Asset_Inventory_Record : DB_TableBase_ast {
    RECORD(DB_Asset_Inventory_Record, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, check_no);
    FIELD(QString, checker);
    FIELD(int, prop_id);
    FIELD(QString, system_id);
    FIELD(QString, property_no);
    FIELD(QString, product_name);
    FIELD(QString, type_name);
    FIELD(QString, item_name);
    FIELD(QString, specification);
    FIELD(QString, size);
    FIELD(QString, vendor_name);
    FIELD(QString, inv_status);
    FIELD(QString, inv_reason);
    FIELD(QString, remark);
    FIELD(QString, cycle);
    FIELD(DateTime, inv_date);
    FIELD(int, year);
    FIELD(int, month);
    FIELD(QString, disposal);
    FIELD(QString, follow_up);
    FIELD(QString, storage_name);
    FIELD(QString, build);
    FIELD(QString, floor);
    FIELD(QString, area);
    FIELD(QString, space);
    FIELD(QString, location);
    FIELD(QString, attachment);
    FIELD(QString, uby);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, Indexed{});
};
