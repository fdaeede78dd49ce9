#pragma once

#include "core/replies/OauthUser.h"
#include "storage/records/DB_Rsc_Post.h"

// The works for a repair report, with their leader and workers.
struct DB_Rsc_Works : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works, DB_TableBase_rsc)
    MARKERS(TableName{"RscWorks"}, IndexCheck{"id"}, EstimateSize{100});

    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, rsc_id, Indexed{}, PartOf::of<DB_Rsc_Post>());
    FIELD(QString, belong); // account or company
    FIELD(int, assigned_company_id);
    FIELD(int, role);
    FIELD(QString, leader);  // an account; up to version 1 DB_Rsc_Staff::id
    FIELD(QString, workers); // JSON: accounts
    FIELD(int, version);
    FIELD(QString, remark);
    FIELD(DateTime, c_date);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QString Subject(Database &database) const; // the title of the report
    QString comm_belong() const;               // name of the account or company
    OauthUser comm_leader() const;             // empty if unknown
    QString leader_name() const;               // the account if the name is unknown
};
