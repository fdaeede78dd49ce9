/*
 * Describes one loan of an asset: the borrower, the agreed period and the return. The asset is
 * linked by prop_id, while its number and name have columns of their own here.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// Who borrowed an asset, and until when.
struct DB_Asset_Rental : DB_TableBase_ast {
    RECORD(DB_Asset_Rental, DB_TableBase_ast)
    MARKERS(TableName{"property\\RentalRecord"}, IndexCheck{"id"}, EstimateSize{2780});

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, rid);
    FIELD(QString, system_id);
    FIELD(int, prop_id); // DB_Asset::id
    FIELD(QString, property_no);
    FIELD(QString, product_name);
    FIELD(QString, department);
    FIELD(QString, employee_id);
    FIELD(QString, renter);
    FIELD(QString, renter_mobile);
    FIELD(QString, use);
    FIELD(QString, attachment);
    FIELD(int, rent);
    FIELD(DateTime, rental_date_start);
    // The end of the period and the actual return are separate columns, so a late return can be
    // told from one in time.
    FIELD(DateTime, rental_date_end);
    FIELD(DateTime, return_date);
    FIELD(QString, remark);
    FIELD(QString, uby); // last editor
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
