#pragma once

#include "storage/database/DB_NewData.h"

// What an outbox entry changes in a row. Other columns are taken from the server's row. Entries without a
// DB_Edit are sent whole: new records, and edits that were saved by an earlier version of the app.
//
// Which columns are set tells whether an entry is new, whether it was sent, and whether it has to wait. Each
// of these can be combined with the others:
//
//     Columns, Before          an edit of an existing row
//     neither of them          a new record
//     Tried                    it was sent, but not accepted: the server may have it if the response was lost
//     Step, IsGround           the ground of a step, which is sent first
//     Step, not IsGround       another record of the step, which waits for the ground
//     Sent, no longer Step     such a record after the server has accepted the ground: it can be sent
struct DB_Edit : DB_TableBase {
    RECORD(DB_Edit, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    FIELD(QString, Columns);             // the changed columns; null for a new record: see isNewRecord()
    FIELD(QString, Before);              // the server's row before the change, as JSON
    FIELD(QString, Tried);               // the record as it was last sent, while the response is unknown
    FIELD(QString, Step, Indexed{});     // ID shared by all records of a step: see Database::PutStep
    FIELD(QString, StepColumns); // columns that the step changed, and that are restored if it is discarded
    FIELD(QString, StepBefore);  // the earlier unsent version to restore; if empty, `Before` is restored
    // True for the record whose state the step depends on, its "ground": the step is only valid while the
    // server's row has the state in `Before` or `Sent`.
    FIELD(bool, IsGround);
    // The state of the ground when it was last sent. The server may have accepted it although the response
    // was lost. Null for records that were added to the step later.
    FIELD(QString, Sent);

    // True for a new record, which is sent whole. It only has a DB_Edit because it belongs to a step, or
    // because the response to it was lost.
    bool isNewRecord() const { return Columns.isNull(); }
    // True for a part of a step, even after the server has accepted the ground.
    bool isOfStep() const { return !Step.isNull() || !Sent.isNull(); }

    // For Columns and StepColumns, which contain one name per line. The result of withNames() is never null,
    // even without a name, because null means a new record.
    static QStringList namesIn(const QString &columns) { return columns.split('\n', Qt::SkipEmptyParts); }
    static QString withNames(const QString &columns, const QStringList &others)
    {
        QStringList names = namesIn(columns) + others;
        names.removeDuplicates();
        return names.isEmpty() ? "" : names.join('\n');
    }

    // The server's row before the change; null if unknown.
    std::shared_ptr<DB_TableBase> RowBefore(const RecordType &type) const
    {
        return DB_NewData::RecordIn(Before, type);
    }
};
