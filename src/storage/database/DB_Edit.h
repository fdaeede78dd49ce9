#pragma once

#include "storage/schema/DB_TableBase.h"

// What an entry of the outbox changes of a row. Its other columns follow the server's row. Without one, an
// earlier version of the app saved the whole row.
struct DB_Edit : DB_TableBase {
    RECORD(DB_Edit, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    FIELD(QString, Columns);             // their names, one a line; null for a new record
    FIELD(QString, Before);              // the row as the server had it, as JSON
    FIELD(QString, Tried);               // the record as it was last sent, until the answer to that is known
    FIELD(QString, Step);                // all that was saved as one step has the same: see Database::PutStep
    FIELD(QString, StepColumns);         // that it changed, and that go back if it doesn't count …
    FIELD(QString, StepBefore);          // … to this record, if that waited already, else to `Before`
    FIELD(bool, IsGround); // the step counts only while the server has the state of `Before` …
    FIELD(QString, Sent);  // … or this one, which it may have taken though its answer was lost
};
