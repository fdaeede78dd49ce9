/*
 * Describes a tenant as one flat row: identity, contacts, household, balances and settings. Unlike
 * the records kept on the device, it derives directly from DB_TableBase and has no IndexCheck or
 * EstimateSize. The key is the text iintid, not a number.
 */
#pragma once

#include "storage/schema/DB_TableBase.h"

// The tenants. This table only exists on the server.
struct DB_Renter : DB_TableBase {
    RECORD(DB_Renter, DB_TableBase)
    MARKERS(TableName{"common\\Renter"});

    FIELD(QString, iname);
    FIELD(int, isex);
    FIELD(QString, iintid, PrimaryKey{});
    FIELD(QString, iextid);
    // Being empty here says nothing about whether the tenant has a password on the server, so
    // don't draw conclusions from it.
    FIELD(QString, ipasswd, NeverFromJson{}); // stays empty on the device
    FIELD(QString, iidno);                    // identity number
    FIELD(QString, iemail);
    FIELD(QString, itelephone);
    FIELD(QString, icellphone);
    FIELD(int, istate);
    FIELD(int, ivalue);
    FIELD(QString, icreator);
    FIELD(DateTime, idatetime);
    FIELD(QString, hid); // household
    FIELD(QString, ilocaladdr);
    FIELD(QString, iremarks);
    FIELD(QString, idomicile);
    FIELD(QString, icommaddr);
    FIELD(int, ibookedvalue);
    FIELD(int, ivalue_bought);
    FIELD(int, iattr);
    FIELD(int, comid);
    FIELD(int, imoney);
    FIELD(int, ivip);
    // 64 bits wide, unlike the other amounts: a sum above 2,147,483,647 would not fit an int.
    FIELD(qint64, itotal_buy);
    FIELD(int, committee);
    FIELD(QString, cmt_title);
    FIELD(QString, husage);
    FIELD(QString, others);
    FIELD(int, points_reset);
    FIELD(QString, owner_group);
    FIELD(QString, ename); // emergency contact
    FIELD(QString, etel);
    FIELD(QString, r_id);
    FIELD(int, isort);
    FIELD(QString, atmacc);
    FIELD(int, is_change);
    FIELD(int, deposits);
    FIELD(int, group);
    FIELD(int, debit_point);
    FIELD(int, quarterly);
    FIELD(DateTime, enddate);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
