#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The push messages that this device received.
struct LO_Notification : DB_TableBase_rsc {
    RECORD(LO_Notification, DB_TableBase_rsc)
    MARKERS(LocalTable{});

    FIELD(QString, pk, PrimaryKey{});
    FIELD(QString, bundleid); // the id of the app that the message is for
    FIELD(QString, subscriber);
    FIELD(QString, title);
    FIELD(QString, body);
    FIELD(QString, id);
    FIELD(QString, type);
    FIELD(QString, comid);
    FIELD(bool, sent);
    FIELD(bool, opened);
    FIELD(DateTime, createtime);
    FIELD(DateTime, updatetime);
};
