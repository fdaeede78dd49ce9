#pragma once

#include "storage/schema/DB_TableBase.h"

// An edit that the server has accepted, but that others may still overwrite: see AcceptedEdits.
struct DB_SentEdit : DB_TableBase {
    RECORD(DB_SentEdit, DB_TableBase)
    MARKERS(OldestFirst{});

    FIELD(QString, UUID2, PrimaryKey{});
    FIELD(QString, Table, Indexed{"DB_SentEdit_row"}); // the class
    FIELD(QString, Key, Indexed{"DB_SentEdit_row"});   // the key of the row
    FIELD(QString, Before);                            // the server's row before the edit, as JSON
    FIELD(QString, Content);                           // what was sent last, or what the server has stored
    FIELD(QString, Response);  // the row in the last response; null in entries of earlier versions
    FIELD(QString, Account);   // the user who saved it
    FIELD(DateTime, Time);     // the row's sync_time after the edit
    FIELD(DateTime, Repeated); // and after the edit was sent again; unset if it wasn't
};
