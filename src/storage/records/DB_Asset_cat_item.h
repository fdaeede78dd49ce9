/*
 * Catalogue of assets and consumables: the items, each with the type to which it belongs.
 */
#pragma once

#include "DB_TableBase_ast.h"

struct DB_Asset_cat_item : DB_TableBase_ast {
    RECORD(DB_Asset_cat_item, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, type_id);
    FIELD(QString, type_name);
    /* A code for display; DB_Asset::item_id contains the id of this row instead. */
    FIELD(QString, item_id);
    FIELD(QString, item_name);
    FIELD(QString, description);
    FIELD(QString, uby);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, comname);
    FIELD(DateTime, sync_time, Indexed{});
};
