/*
 * Describes a saved mail recipient as one row: who saved it, under which company, and the name and
 * address to use.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/schema/SyncHooks.h"

// A user's mail contacts.
struct DB_Rsc_User_Contact : DB_TableBase_rsc {
    // DB_Rsc_User_Contact carries TablePresync, so it is synchronised ahead of the tables without
    // that marker, whatever its position in Schemes().
    RECORD(DB_Rsc_User_Contact, DB_TableBase_rsc)
    MARKERS(TableName{"rsc\\RscUserContact"}, IndexCheck{"id"}, EstimateSize{120}, TablePresync{0},
            ISubject::of<Self>("[[收件人]]"));

    FIELD(int, id, PrimaryKey{});
    FIELD(int, sender_company_id);
    FIELD(QString, sender_user_id); // the user who saved it
    FIELD(QString, contact_name);
    FIELD(QString, contact_email);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(quint8, is_del);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    QString Subject(Database &database) const;
    QString Summary() const;
};
