#pragma once

#include "storage/outbox/Outbox.h"

// Brings downloaded rows together with what the user has changed in them. Up to six versions of a row meet:
//
//     before ─── the user ───► mine ────┐
//        │                              ├───► merged
//        └────── others ─────► theirs ──┘
//
//     before     the server's row that the user has changed: DB_Edit::Before
//     mine       what they have saved: in the outbox, and as the row on this device
//     theirs     the server's row now, as it was downloaded
//     merged     `theirs` with the user's changes. It replaces `mine`, and `theirs` is the next `before`.
//     tried      what was last sent, if the response was lost: DB_Edit::Tried. Once `theirs` shows that it
//                has arrived, it takes the place of `before`.
//     response   the server's row after an earlier edit: DB_SentEdit::Response. If `theirs` is still the
//                same, nobody seems to have changed the row since.
class Receiving {
public:
    explicit Receiving(Database &database) : m_database(database), m_outbox(database) {}

    // Called before rows of a table are received. False if none of them needs the functions below.
    bool concerns(const RecordType &table) const;
    // Called before receive(), for each downloaded row without an unsent edit. A late request of others may
    // have overwritten an edit that the server accepted a few seconds earlier: see AcceptedEdits. Queues the
    // lost changes again, so that receive() merges them with the row. False if there are none.
    bool restore(const DB_TableBase &theirs);
    // Merges a downloaded row with the waiting edit of it. Returns null if the edit no longer applies to this
    // row, for example because it was moved to another one.
    std::shared_ptr<DB_TableBase> receive(std::shared_ptr<DB_TableBase> mine, const DB_TableBase &theirs);
    // If others have filled in or deleted the row of a count or round, moves the edit to another row or to a
    // new one (IMoveResult), and returns true.
    bool moveResult(DB_TableBase &mine, const DB_TableBase *theirs);
    // Called after the download of the row with this key, or of all rows. Deletes the entries of accepted new
    // records that were waiting for it, except for those that need all tables, and for `others`.
    void settle(const RecordType &table, const QString &key = {}, const QStringList &others = {});
    // Does the same for these records. Called after the download of all tables.
    void settle(const QList<std::shared_ptr<DB_Accepted>> &downloaded);

private:
    static bool needsMerge(const DB_Edit &edit, const DB_TableBase &theirs);
    std::shared_ptr<DB_TableBase> merge(DB_Edit &edit, const DB_TableBase &mine, const DB_TableBase &theirs);
    void acceptTried(DB_Edit &edit, const DB_TableBase &theirs);
    QString move(const DB_TableBase *before, DB_TableBase &mine, const DB_TableBase *theirs);
    bool isFilledByOthers(const DB_TableBase &mine, const DB_TableBase &theirs) const;

    Database &m_database;
    Outbox m_outbox;
};
