#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

struct DB_Agent;

// The assignment of a repair report to a company, with its progress.
struct DB_Rsc_Vendor_Mapping : DB_TableBase_rsc {
    RECORD(DB_Rsc_Vendor_Mapping, DB_TableBase_rsc)
    MARKERS(TableName{"RscVendorMapping"}, IndexCheck{"id"}, EstimateSize{60}, IOvertaken::of<Self>(),
            ISubject::of<Self>("[[修繕]]"));

    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id, Indexed{"company"}); // DB_Rsc_Post::id
    FIELD(QString, ausername);              // DB_Agent::ausername
    FIELD(int, assigned_company_id, Indexed{"company"});
    FIELD(int, role);
    FIELD(int, progress, Indexed{"company"}, ByStep{}); // DB_Rsc_Post::f_progressEnum
    FIELD(int, can_view);
    FIELD(int, validation);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    std::shared_ptr<DB_Agent> comm_Vendor() const;
    QString Overtaken(const DB_Rsc_Vendor_Mapping *server_data, Database &database) const;
    bool IsLate(Database &database) const; // true if its report was deleted
    QString Subject(Database &database) const;
    QString Summary() const;
    QString comm_Vendor_Name() const; // the company's name, or the account's if that is unknown
};
