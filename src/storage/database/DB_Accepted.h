#pragma once

#include "storage/schema/DB_TableBase.h"

// A new record that the server has accepted. Until its row has been downloaded, the outbox entry stays
// readable, and is only sent again if it is saved with other content. The key is kept permanently, because a
// page may still show the record without it.
struct DB_Accepted : DB_TableBase {
    RECORD(DB_Accepted, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{});               // DB_NewData::UUID2
    FIELD(QString, Table, Indexed{"DB_Accepted_row"}); // the class of the downloaded row
    FIELD(QString, Key, Indexed{"DB_Accepted_row"});   // the key of the row; empty or 0 if unknown
    FIELD(QString, Content); // what was sent; null after the row has been downloaded
    // True for a new report: the server has also changed other tables for it, such as those of its vendors
    // and findings. It stays readable until a run has synchronised all tables.
    FIELD(bool, NeedsAll);
};
