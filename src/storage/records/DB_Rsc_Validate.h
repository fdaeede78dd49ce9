#pragma once

#include "storage/database/DB_TableBase_rsc.h"

struct DB_Agent;

// The acceptance of a repair.
struct DB_Rsc_Validate : DB_TableBase_rsc {
    RECORD(DB_Rsc_Validate, DB_TableBase_rsc)
    MARKERS(TableName{"RscValidate"}, IndexCheck{"id"}, EstimateSize{228});

    FIELD(int, id, PrimaryKey{}, NoUploadOnEmpty{});
    FIELD(int, rsc_id, Indexed{}); // DB_Rsc_Post::id
    FIELD(QString, belong);        // the account or company that requested the acceptance
    FIELD(int, assigned_company_id);
    FIELD(QString, vendor_name);
    FIELD(int, role);
    FIELD(DateTime, c_date);
    FIELD(DateTime, v_date); // when the repair was accepted or refused; unset while this is open
    FIELD(int, result);      // 0: open, 1: accepted, 2: refused
    FIELD(QString, desc);
    FIELD(QString, sign);  // JSON: signatures
    FIELD(QString, photo); // JSON: photos
    FIELD(int, v_count);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
    FIELD(int, is_diy); // 1: the building repairs it itself

    static QList<std::shared_ptr<DB_Rsc_Validate>> GetByRscId(int ID);
    // The account in `belong`. An empty record if it contains a company.
    std::shared_ptr<DB_Agent> AUsername() const;
};
