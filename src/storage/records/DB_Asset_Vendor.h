/*
 * Describes the vendors, with their contact data. Assets and consumables have a vendor_id and also
 * a vendor_name of their own.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// The vendors of assets and consumables.
struct DB_Asset_Vendor : DB_TableBase_ast {
    RECORD(DB_Asset_Vendor, DB_TableBase_ast)
    MARKERS(TableName{"common\\DataVendor"}, IndexCheck{"id"}, EstimateSize{2000});

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, vendor_id);
    // Lists of assets and consumables show the vendor_name in their own row, so they don't need to
    // look up this one.
    FIELD(QString, vendor_name);
    FIELD(QString, vendor_type);
    FIELD(QString, service_item);
    FIELD(QString, tax_id);
    FIELD(QString, vendor_address);
    FIELD(QString, vendor_tel);
    FIELD(QString, vendor_fax);
    FIELD(QString, contact_name);
    FIELD(QString, contact_mobile);
    FIELD(QString, vendor_web);
    FIELD(QString, vendor_mail);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(QString, uby); // last editor
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
