#pragma once

#include "DB_TableBase_ast.h"

struct DB_Asset : DB_TableBase_ast {
    RECORD(DB_Asset, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, vendor_id);
    FIELD(QString, type_id);
    FIELD(QString, item_id);
    FIELD(QString, system_id);
    FIELD(QString, property_no);
    FIELD(QString, product_name);
    FIELD(QString, specification);
    FIELD(QString, size);
    FIELD(QString, unit);
    FIELD(QString, use);
    FIELD(QString, accounts);
    FIELD(QString, property_photo);
    FIELD(QString, property_status);
    FIELD(QString, location_no);
    FIELD(float, cost);
    FIELD(int, useful_life);
    FIELD(float, salvage_value);
    FIELD(float, depreciation);
    FIELD(QString, r_type);
    FIELD(QString, warranty_date);
    FIELD(QString, department_id);
    FIELD(QString, custodian);
    FIELD(QString, user);
    FIELD(DateTime, accession_date);
    FIELD(QString, source_type);
    FIELD(QString, source);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(QString, uby);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, comname);
    FIELD(int, extension);
    FIELD(QString, cycle);
    FIELD(int, times);
    FIELD(int, daily);
    FIELD(int, w1);
    FIELD(int, w2);
    FIELD(int, w3);
    FIELD(int, w4);
    FIELD(int, w5);
    FIELD(int, w6);
    FIELD(int, w7);
    FIELD(int, m1);
    FIELD(int, m2);
    FIELD(int, m3);
    FIELD(int, m4);
    FIELD(int, m5);
    FIELD(int, m6);
    FIELD(int, m7);
    FIELD(int, m8);
    FIELD(int, m9);
    FIELD(int, m10);
    FIELD(int, m11);
    FIELD(int, m12);
    FIELD(DateTime, sync_time, Indexed{});
    FIELD(QString, vendor_name);
    FIELD(QString, type_name);
    FIELD(QString, item_name);
};
