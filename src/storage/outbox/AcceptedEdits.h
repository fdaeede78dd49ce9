#pragma once

#include "storage/database/Database.h"
#include "storage/outbox/Merging.h"

struct DB_NewData;

// Edits that the server has accepted, while a request of others may still be on its way. That request
// contains the row as it was before the edit, and overwrites it. Such requests arrive within seconds. Only
// rows that were changed shortly after an edit are therefore compared with it: anything later was changed on
// purpose.
class AcceptedEdits {
public:
    static constexpr double seconds = 30;

    explicit AcceptedEdits(Database &database) : m_database(database) {}

    // Called after the server has accepted an edit. `before` is the server's row before the edit, `row` the
    // one in its response, or the downloaded one if the response was lost.
    void keep(const DB_NewData &sent, const QString &before, const DB_TableBase &row);
    // The edits that others may have overwritten when they last changed this row, oldest first.
    QList<Merging::AcceptedEdit> of(const DB_TableBase &row) const;
    // True if nobody seems to have changed the row since it was sent: it has the time of the response, and
    // the values that were sent or returned. Others may have changed it in the same second.
    bool isAsSent(const DB_TableBase &row) const;
    // Called for a downloaded row. Returns what others have overwritten. If the row isAsSent(), notes how the
    // server has stored the values, because later versions of the row must be compared with these.
    Merging::Overwritten receive(const DB_TableBase &row);
    void drop(const DB_TableBase &row); // all edits of the row
    // Called after a table was downloaded. Deletes what no pending request can overwrite any more.
    void settle(const RecordType &type);

private:
    // Called after the server has accepted an edit again that others had overwritten. The edits of the row
    // aren't compared for longer, or two devices could undo each other's changes forever.
    void repeat(const DB_NewData &sent, const DB_TableBase &row);

    Database &m_database;
};
