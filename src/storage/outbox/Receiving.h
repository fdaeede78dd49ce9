#pragma once

#include "storage/outbox/Outbox.h"

// Brings downloaded rows together with what the user has changed in them.
class Receiving {
public:
    explicit Receiving(Database &database) : m_database(database), m_outbox(database) {}

    // Called before rows of a table are received. False if none of them needs the functions below.
    bool concerns(const RecordType &table) const;
    // Called before receive(), for each downloaded row without an unsent edit. A late request of others may
    // have overwritten an edit that the server accepted a few seconds earlier: see AcceptedEdits. Queues the
    // lost changes again, so that receive() merges them with the row. False if there are none.
    bool restore(const RecordType &type, const void *theirs);
    // Merges a downloaded row with the waiting edit of it. Returns null if the edit no longer applies to this
    // row, for example because it was moved to another one.
    std::shared_ptr<void> receive(const RecordType &type, std::shared_ptr<void> mine, const void *theirs);
    // If others have filled in or deleted the row of a count or round, moves the edit to another row or to a
    // new one (IMoveResult), and returns true.
    bool moveResult(const RecordType &type, void *mine, const void *theirs);
    // Called after the download of the row with this key, or of all rows. Deletes the entries of accepted new
    // records that were waiting for it.
    void settle(const RecordType &table, const QString &key = {});

private:
    static bool needsMerge(const RecordType &type, const DB_Edit &edit, const void *theirs);
    std::shared_ptr<void> merge(const RecordType &type, DB_Edit &edit, const void *mine, const void *theirs);
    void acceptTried(const RecordType &type, DB_Edit &edit, const void *theirs);
    QString move(const RecordType &type, const void *before, void *mine, const void *theirs);
    bool isFilledByOthers(const RecordType &type, const void *mine, const void *theirs) const;

    Database &m_database;
    Outbox m_outbox;
};
