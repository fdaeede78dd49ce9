#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The accounts of the company back end.
struct DB_Agent : DB_TableBase_rsc {
    RECORD(DB_Agent, DB_TableBase_rsc)
    MARKERS(TableName{"common\\Agent"}, EstimateSize{167}, NoFastSync{}, NoComidFilter{});

    FIELD(QString, ausername, PrimaryKey{});
    FIELD(int, agent_id);
    FIELD(QString, aname);
    FIELD(QString, apasswd, NeverFromJson{}); // stays empty on the device
    FIELD(QString, acreator);
    FIELD(DateTime, adatetime);
    FIELD(int, asex);
    FIELD(QString, atelephone);
    FIELD(QString, acellphone);
    FIELD(QString, aemail);
    FIELD(QString, aidno); // identity number
    FIELD(int, authority);
    FIELD(int, comid);
    FIELD(QString, mid);
    FIELD(int, director);
    FIELD(QString, aparam1);
    FIELD(int, aparam2);
    FIELD(int, vtype);
    FIELD(int, controller);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    // Returns an empty record if there is none.
    static std::shared_ptr<DB_Agent> FindByAUsername(const QString &ausername);

    // The name for a column `belong`, which contains an account or a company's id. Empty if unknown.
    static QString NameOf(const QString &belong);
};
