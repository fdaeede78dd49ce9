#pragma once

#include "storage/database/DB_NewData.h"
#include "storage/database/Database.h"

#include <QStringList>

struct DB_Accepted;
struct DB_Edit;

// The saved records that the server hasn't accepted, or whose rows haven't been downloaded yet. Each of them
// has an entry: the record as the user saved it (DB_NewData), and what it changes in a row (DB_Edit).
//
//     Saving ───► Waiting ─── Sending ───► Accepted ─── Receiving::settle() ───► no entry
//                  │   ▲
//     BlockedWork  │   │  what others have deleted is there again
//                  ▼   │
//                 Blocked ─── BlockedWork::discard() ───► no entry
//
// Waiting   The next synchronisation sends the entry. Records that were saved with a step of a process wait
//           until its ground was accepted: see ProcessSteps. If others change the row meanwhile, Receiving
//           merges the edit with it. If they change the state that a step needs, the step is discarded, and
//           its author is notified.
// Accepted  The server has accepted a new record. Pages show the entry until the row has been downloaded. If
//           the record is saved with other content, it is waiting again. Entries of edits are deleted as soon
//           as the server has accepted them. If others overwrite an edit or a photo at the same moment, the
//           lost change is queued again: Receiving::restore() and sendAgain().
// Blocked   Others have deleted the row, or a record that it belongs to, this version of the app can't read
//           the entry, or the server refuses what a new record contains. The entry keeps its photos, and each
//           synchronisation tries it again. Its author has been notified, and is the only one who can delete
//           it.
//
// These words always mean the same. "Accepted": the server has confirmed it. "Unsent": it hasn't, although it
// may have received it. "Edit": a DB_Edit. "Mine" and "theirs": the user's record and the server's row.
// "Before": the row that the user saw. "Pull": download changes by others. "Unplaced": for photos, if others
// have filled all places.
//
// This class reads and writes entries, but decides nothing. The classes in this folder that decide, each of
// which may use those before it: Saving, Deletions, ProcessSteps, Receiving, BlockedWork, Sending. The
// requests are made in sync/.
class Outbox {
public:
    enum class State { Waiting, Accepted, Blocked };

    explicit Outbox(Database &database) : m_database(database) {}

    // Entries.
    std::shared_ptr<DB_NewData> find(const QString &UUID) const; // the current entry, or null
    State state(const DB_NewData &entry) const;
    QStringList unsent(const RecordType &type) const; // the UUIDs of unsent entries, oldest first
    QStringList unsent(State state) const;            // of all classes, in the state Waiting or Blocked
    bool hasWaiting() const { return !unsent(State::Waiting).isEmpty(); }
    static bool hasUnsent(SQLiteConnection &connection); // an entry is in the state Waiting or Blocked
    // The unsent entries of a user, oldest first. Those of earlier versions belong to everybody.
    QList<std::shared_ptr<DB_NewData>> unsentOf(const QString &account) const;
    const RecordType &typeOf(const DB_NewData &entry) const;
    bool isKnown(const DB_NewData &entry) const; // true if this version of the app has its class
    // The translated name of the thing that the entry belongs to, for messages: see ISubject.
    QString subject(const RecordType &type, const DB_NewData &entry) const;

    // Records, edits and rows.
    // The unsent record for the row with this key, also if it is blocked. Null if there is none.
    std::shared_ptr<DB_TableBase> unsentRecord(const RecordType &type, const SqlValue &key) const;
    std::shared_ptr<DB_Edit> editOf(const QString &UUID) const;
    std::shared_ptr<DB_TableBase> rowWith(const RecordType &type, const QString &column,
                                          const SqlValue &value) const;
    bool hasRow(const RecordType &type, const QString &UUID) const;

    // New records that the server has accepted.
    bool wasAccepted(const QString &UUID) const;
    bool wasCreatedHere(const RecordType &table, int key) const; // on this device, by any of its users
    // Those whose rows haven't been downloaded: the one with this key, or all if it is null.
    QList<std::shared_ptr<DB_Accepted>> awaited(const RecordType &table, const QString &key) const;
    QList<std::shared_ptr<DB_Accepted>> awaitingAll() const; // those with DB_Accepted::NeedsAll

    // Creates or replaces an entry. All entries are created here. `repeats`: the record was already accepted,
    // but others have overwritten it.
    void put(const DB_TableBase &record, const QString &UUID, const QString &account, bool repeats = false);
    // Updates a waiting record and its edit, if it has one, after its row has changed on the server.
    void rewrite(const DB_TableBase &mine, DB_Edit *edit);
    // Notes the columns that differ between the server's row and the record.
    static void note(DB_Edit &edit, const DB_TableBase &row, const DB_TableBase &record);
    // Gives an entry the account, the SavedWork and the subject of the one that it replaces or results from.
    void keepSaver(const QString &UUID, const DB_NewData &entry);
    // Gives an entry the SavedWork of one that it results from, unless it already belongs to a later one.
    void keepWork(const QString &UUID, const QString &cause);
    void drop(const DB_NewData &sent); // deletes the entry, unless it was saved again meanwhile
    // Deletes the edits and messages of entries that pages have replaced. Reads the whole outbox.
    void dropRemains();
    // Queues an accepted new record again, but only once.
    void sendAgain(const QString &UUID);
    bool maySendAgain(const QString &UUID) const;

private:
    Database &m_database;
};
