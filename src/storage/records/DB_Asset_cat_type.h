/*
 * Describes the types in the catalogue, which CatalogueNames::type shows as a name with a code.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// Catalogue of assets and consumables: the types.
struct DB_Asset_cat_type : DB_TableBase_ast {
    RECORD(DB_Asset_cat_type, DB_TableBase_ast)
    MARKERS(TableName{"common\\DataAssetsType"}, IndexCheck{"id"}, EstimateSize{2780});

    FIELD(int, id, PrimaryKey{});
    // A code for display; DB_Asset::type_id and DB_Consumable::type_id contain the id of this row
    // instead.
    FIELD(QString, type_id);
    FIELD(QString, type_name);
    FIELD(QString, remark);
    FIELD(QString, uby); // last editor
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, comname);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
