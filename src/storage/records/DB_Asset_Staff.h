/*
 * Describes the staff, from whom CatalogueNames::custodian takes the name of the person in charge
 * of an asset or a consumable.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"

// The staff members who are responsible for assets and consumables.
struct DB_Asset_Staff : DB_TableBase_ast {
    RECORD(DB_Asset_Staff, DB_TableBase_ast)
    MARKERS(TableName{"hr\\ComStaffMain"}, IndexCheck{"id"}, EstimateSize{2780});

    FIELD(int, id, PrimaryKey{});
    // The key in the `custodian` columns. It is separate from both id and staff_id, which don't
    // work for that lookup.
    FIELD(QString, employee_id);
    FIELD(QString, staff_id);
    FIELD(QString, staff_name);
    FIELD(QString, staff_mobile);
    FIELD(QString, staff_email);
    FIELD(QString, contect_address);
    FIELD(QString, staff_status);
    FIELD(QString, staff_photo);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, comname);
    // The row has both the key and the name of the department, like DB_Asset_Department.
    FIELD(QString, department_id);
    FIELD(QString, department);
    FIELD(QString, position_id);
    FIELD(QString, position_name);
    FIELD(QString, work_date);
    FIELD(QString, leave_date);
    FIELD(QString, remark);
    FIELD(QString, uby); // last editor
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
