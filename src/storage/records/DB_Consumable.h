#pragma once

#include "DB_TableBase_ast.h"

struct DB_Consumable : DB_TableBase_ast {
    RECORD(DB_Consumable, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, vendor_id);
    FIELD(QString, type_id);
    FIELD(QString, item_id);
    FIELD(QString, system_id);
    FIELD(QString, product_id);
    FIELD(QString, product_name);
    FIELD(QString, specification);
    FIELD(QString, size);
    FIELD(QString, unit);
    FIELD(QString, use);
    FIELD(QString, accounts);
    FIELD(QString, product_photo);
    FIELD(QString, inventory_status);
    FIELD(int, inventory);
    FIELD(int, safety_stock);
    FIELD(QString, product_status);
    FIELD(QString, department_id);
    FIELD(QString, custodian);
    FIELD(float, cost);
    FIELD(float, inventory_value);
    FIELD(QString, location_no);
    FIELD(QString, source_type);
    FIELD(QString, source);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(QString, uby);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, effective_period);
    FIELD(QString, comname);
    FIELD(QString, vendor_name);
    FIELD(QString, type_name);
    FIELD(QString, item_name);
    FIELD(DateTime, sync_time, Indexed{});
};
