#pragma once

#include "storage/database/DB_NewData.h"

// The columns that an outbox entry changes. Other columns are taken from the server's row. Entries of earlier
// versions have no DB_Edit: all their columns count as changed.
struct DB_Edit : DB_TableBase {
    RECORD(DB_Edit, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    // The names of the changed columns, one per line. Null: a new record, which is sent whole. Empty: an edit
    // that changes no column.
    FIELD(QString, Columns);
    FIELD(QString, Before);          // the server's row before the change, as JSON
    FIELD(QString, Tried);           // the record as it was last sent, while the response is unknown
    FIELD(QString, Step, Indexed{}); // ID shared by all records of a step: see Database::PutStep
    FIELD(QString, StepColumns); // columns that the step changed, and that are restored if it is discarded
    FIELD(QString, StepBefore);  // the earlier unsent version to restore; if empty, `Before` is restored
    // True for the record whose state the step depends on, its "ground": the step is only valid while the
    // server's row has the state in `Before` or `Sent`.
    FIELD(bool, IsGround);
    // The state of the ground when it was last sent. The server may have accepted it although the response
    // was lost. Null for records that were added to the step later.
    FIELD(QString, Sent);

    // The server's row before the change; null if unknown.
    std::shared_ptr<void> RowBefore(const RecordType &type) const
    {
        return DB_NewData::RecordIn(Before, type);
    }
};
