/*
 * Supplies the names of the departments to which assets and consumables belong;
 * CatalogueNames::department reads them.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// The departments that are responsible for assets and consumables.
struct DB_Asset_Department : DB_TableBase_ast {
    RECORD(DB_Asset_Department, DB_TableBase_ast)
    MARKERS(TableName{"hr\\DataDepartment"}, IndexCheck{"id"}, EstimateSize{2780});

    FIELD(int, id, PrimaryKey{});
    // The key in DB_Asset::department_id and DB_Consumable::department_id. Lookups use this column
    // and not the primary key.
    FIELD(QString, department_id);
    FIELD(QString, department);
    FIELD(QString, comname);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(QString, uby); // last editor
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
