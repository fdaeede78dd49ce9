#pragma once

#include "storage/schema/DB_TableBase.h"

#include <QStringList>

#include <memory>

// What an entry of the outbox changes of a row. Its other columns follow the server's row. Without one, an
// earlier version of the app saved the whole row.
struct DB_Edit : DB_TableBase {
    RECORD(DB_Edit, DB_TableBase)

    FIELD(QString, UUID2, PrimaryKey{}); // DB_NewData::UUID2
    FIELD(QString, Columns);             // their names, one a line; null for a new record
    FIELD(QString, Before);              // the row as the server had it, as JSON
    FIELD(QString, Step);                // all that was saved as one step has the same: see Database::PutStep
    FIELD(QString, StepColumns);         // that it changed, and that go back if it doesn't count
    FIELD(bool, IsGround); // the step counts only while the server has the state of `Before` …
    FIELD(QString, Sent);  // … or this one, which it may have taken though its answer was lost

    void Set(const RecordType &type, const void *row, const void *record); // it changes the server's row so
    void Follow(const RecordType &type, void *record, const void *row) const; // takes all else from the row
    std::shared_ptr<void> RowBefore(const RecordType &type) const;            // null if nobody noted it

    static void Copy(const FieldInfo &column, const void *from, void *to);
    // These columns, and those in which a record differs from a row.
    static QString Joined(const QString &columns, const RecordType &type, const void *row,
                          const void *record);

    // The column that only steps change, as text; null if the class has none.
    static QString StateOf(const RecordType &type, const void *record);
};
