/*
 * Describes the storage places to which location_no of an asset or a consumable refers. Lists show
 * storage_name through CatalogueNames::location. DB_Asset_Inventory_Record has columns with the
 * same names, from storage_name to location, for the place of a count.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// A storage place.
struct DB_Asset_Location : DB_TableBase_ast {
    RECORD(DB_Asset_Location, DB_TableBase_ast)
    MARKERS(TableName{"common\\LocationInfo"}, IndexCheck{"id"}, EstimateSize{2780});

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, location_no);
    FIELD(QString, storage_name);
    FIELD(QString, build);
    FIELD(QString, floor);
    FIELD(QString, area);
    FIELD(QString, space);
    FIELD(QString, location);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(QString, uby); // last editor
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
