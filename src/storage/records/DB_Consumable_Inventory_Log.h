#pragma once

#include "DB_TableBase_ast.h"

struct DB_Consumable_Inventory_Log : DB_TableBase_ast {
    RECORD(DB_Consumable_Inventory_Log, DB_TableBase_ast)
    FIELD(int, log_id, PrimaryKey{});
    FIELD(QString, no);
    FIELD(QString, po_id);
    FIELD(QString, change_id);
    FIELD(QString, vendor_id);
    FIELD(QString, type_id);
    FIELD(QString, item_id);
    FIELD(QString, system_id);
    FIELD(int, prod_id);
    FIELD(QString, product_id);
    FIELD(QString, product_name);
    FIELD(QString, specification);
    FIELD(QString, size);
    FIELD(QString, unit);
    FIELD(int, original_amount);
    FIELD(int, po_amount);
    FIELD(int, change_amount);
    FIELD(int, shortage);
    FIELD(int, new_amount);
    FIELD(float, price);
    FIELD(float, cost);
    FIELD(float, total);
    FIELD(QString, invoice);
    FIELD(float, inventory_value);
    FIELD(QString, application_unit);
    FIELD(QString, applicant);
    FIELD(QString, location_no);
    FIELD(DateTime, input_date);
    FIELD(DateTime, pickup_date);
    FIELD(DateTime, check_date);
    FIELD(QString, photo);
    FIELD(QString, remark);
    FIELD(int, public_type);
    FIELD(QString, district_name);
    FIELD(QString, building_name);
    FIELD(QString, staircase_name);
    FIELD(QString, floor_name);
    FIELD(QString, household_name);
    FIELD(QString, uby);
    FIELD(DateTime, cdate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(int, safety_stock);
    FIELD(QString, product_status);
    FIELD(QString, comname);
    FIELD(QString, status);
    FIELD(DateTime, sync_time, Indexed{});
};
