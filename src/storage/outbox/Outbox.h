#pragma once

#include "storage/database/DB_NewData.h"
#include "storage/database/Database.h"
#include "storage/outbox/OutboxConnection.h"

#include <QStringList>

struct DB_Accepted;
struct DB_Edit;
struct DB_Notice;

// The saved records that the server hasn't accepted, or whose rows haven't been downloaded yet. Each of them
// has an entry: the record as the user saved it (DB_NewData), and what it changes in a row (DB_Edit).
//
//     save() ───► Waiting ─── accept() ───► Accepted ─── settle() ───► no entry
//                  │   ▲
//         block()  │   │  what others have deleted is there again
//                  ▼   │
//                 Blocked ─── discard() ───► no entry
//
// Waiting   The next synchronisation sends the entry: send(). Records that were saved with a step wait until
//           its ground was accepted: see Steps.cpp. If others change the row meanwhile, the edit is merged
//           with it: receive(). If they change the state that a step needs, the step is discarded, and its
//           author is notified.
// Accepted  The server has accepted a new record. Pages show the entry until the row has been downloaded. If
//           the record is saved with other content, it is waiting again. Entries of edits are deleted as soon
//           as the server has accepted them. If others overwrite an edit or a photo at the same moment, the
//           lost change is queued again: restore() and sendAgain().
// Blocked   Others have deleted the row, or a record that it belongs to, or this version of the app can't
//           read the entry: see Blocking.cpp. The entry keeps its photos, and each synchronisation tries it
//           again. Its author has been notified, and is the only one who can delete it.
//
// These words always mean the same. "Accepted": the server has confirmed it. "Unsent": it hasn't, although it
// may have received it. "Pull": download changes by others. "Unplaced": for photos, if others have filled all
// places.
//
// This class decides what happens to an entry. The requests are made in sync/.
class Outbox {
public:
    enum class State { Waiting, Accepted, Blocked };

    explicit Outbox(Database &database) : m_database(database) {}

    // Saving. These functions implement PutItem(), PutStep(), Current() and GetNewDataItems() of Database,
    // where they are described.
    void save(const RecordType &type, void *record, QString &UUID, const QStringList &touched);
    void saveStep(const RecordType &type, void *record, QString &UUID, const std::function<void()> &others);
    std::shared_ptr<void> current(const RecordType &type, const void *record) const;
    QList<std::shared_ptr<void>> saved(const RecordType &type, Database::Savers savers) const;
    // Creates or replaces an entry. All entries are created here. `repeats`: the record was already accepted,
    // but others have overwritten it.
    void put(const RecordType &type, const void *record, const QString &UUID, const QString &account,
             bool repeats = false);

    // Reading entries.
    std::shared_ptr<DB_NewData> find(const QString &UUID) const; // the current entry, or null
    State state(const DB_NewData &entry) const;
    // The UUIDs of unsent entries, oldest first, without those that wait for the ground of their step. due()
    // includes blocked entries, because each synchronisation tries them again; waiting() doesn't.
    QStringList waiting(const RecordType &type) const;
    QStringList due(const RecordType &type) const;
    bool isEmpty() const;                                // no entry is in the state Waiting
    static bool hasUnsent(SQLiteConnection &connection); // an entry is in the state Waiting or Blocked
    // The unsent edit of the row with this key, also if it is blocked. Null if there is none.
    std::shared_ptr<void> editOf(const RecordType &type, const SqlValue &key) const;
    bool wasAccepted(const QString &UUID) const; // true if the server has ever accepted it as a new record
    bool wasCreatedHere(const RecordType &table, int key) const; // on this device, by any of its users

    // Sending: sends the photos, pulls changes by others, and then sends what is left to change. The entry
    // stays waiting after an error. It may also be blocked or dropped instead.
    Task send(QString UUID, const RecordType &type, OutboxConnection &server);
    // Changes a waiting record, in the outbox and in its table. The entry still belongs to the user who saved
    // it.
    void edit(const QString &UUID, const RecordType &type, const std::function<void(void *record)> &change);
    // Saves a change that results from the work in another entry, `cause`. If the record is already waiting,
    // it still belongs to the user who saved it, and otherwise to the one who saved `cause`.
    void saveAfter(const DB_NewData &cause, const RecordType &type, void *record);
    // Called after the server has accepted `sent`. `row` is the server's row, or null if unknown. If the
    // record was saved again meanwhile, the new version stays waiting.
    void accept(const DB_NewData &sent, const RecordType &table, const void *row);
    void drop(const DB_NewData &sent); // deletes the entry, unless it was saved again meanwhile
    // Deletes the changes and messages of entries that pages have replaced. Reads the whole outbox.
    void dropRemains();

    // Receiving: merges a downloaded row with the waiting edit of it. Returns null if the edit no longer
    // applies to this row, for example because it was moved to another one (IMoveResult).
    std::shared_ptr<void> receive(const RecordType &type, std::shared_ptr<void> edit, const void *row);
    // Called before receive(), for each downloaded row without an unsent edit. A late request of others may
    // have overwritten an edit that the server accepted a few seconds earlier: see AcceptedEdits. Queues the
    // lost changes again, so that receive() merges them with the row. False if there are none.
    bool restore(const RecordType &type, const void *row);
    // Called before rows of a table are received. False if none of them needs receive(), restore() or
    // settle().
    bool concerns(const RecordType &table) const;
    // Called after the download of the row with this key, or of all rows. Deletes the entries of accepted new
    // records that were waiting for it.
    void settle(const RecordType &table, const QString &key = {});
    // Queues an accepted new record again, but only once.
    void sendAgain(const QString &UUID);
    bool maySendAgain(const QString &UUID) const;

    // Things that others have deleted. block() blocks or unblocks an entry, after changes by others were
    // pulled and before it is sent. True if it can't be sent. It may then also have been moved to another
    // row, or dropped: if it changes nothing, or belongs to a step that is no longer valid.
    bool block(const RecordType &type, const DB_NewData &entry);
    // Blocks the entries of classes that this version of the app doesn't have.
    void blockUnknown();
    // The classes of the records that a record of this class belongs to, directly or indirectly: see PartOf.
    static Database::Schemes owners(const RecordType &type);
    // The translated name of the thing that the entry belongs to, for messages: see ISubject.
    QString subject(const RecordType &type, const DB_NewData &entry) const;

    // The current user's messages about work that can't be sent, oldest first. close() deletes a message
    // about work that was discarded. Messages about blocked entries stay until these are sent, or until
    // discard() deletes the entry and everything that was saved with it.
    QList<std::shared_ptr<DB_Notice>> notices() const;
    QStringList photos(const DB_Notice &notice) const; // the addresses of the blocked photos
    void close(const QString &notice);
    void discard(const QString &notice);

    // Tells the author of the entry that the file of a photo no longer exists. The caller removes the photo.
    void tellLostPhoto(const RecordType &type, const DB_NewData &entry);

    // Steps: `grounds` are the other classes whose records must be sent before those of this class.
    // `changedBySteps` are the other classes whose rows are changed by steps with a ground of this class.
    Database::Schemes grounds(const RecordType &type) const;
    Database::Schemes changedBySteps(const RecordType &type) const;

private:
    struct Step;

    // Notes the columns that differ between the server's row and the record.
    static void note(DB_Edit &edit, const RecordType &type, const void *row, const void *record);
    static std::shared_ptr<void> rowBefore(const DB_Edit &edit, const RecordType &type); // null if unknown
    static QString joined(const QString &columns, const QStringList &others);
    // The parts of send(). prepare() sends the photos and pulls changes by others, until neither changes the
    // entry any more. False if nothing can be sent. decide() then returns what is sent: without the parts
    // that others have made invalid, and without unplaced photos. Null if nothing is left.
    TaskOf<bool> prepare(QString UUID, const RecordType &type, OutboxConnection &server);
    std::shared_ptr<DB_NewData> decide(const QString &UUID, const RecordType &type, OutboxConnection &server);
    Task sendRecord(DB_NewData entry, const RecordType &type, OutboxConnection &server);
    // True if changes by others must be pulled before the entry is sent.
    bool needsPull(const RecordType &type, const DB_NewData &entry) const;
    std::shared_ptr<DB_Edit> changes(const QString &UUID) const;
    bool hasRow(const RecordType &type, const QString &UUID) const;

    // Sets the key if the server has assigned one since the record was read.
    void takeKey(const RecordType &type, void *record, const QString &UUID) const;
    void noteEdit(const RecordType &type, const void *record, const QString &UUID, bool isNew,
                  const QStringList &touched);
    static void noteStep(DB_Edit &edit, const RecordType &type, const DB_NewData *waiting, const void *row,
                         const void *record);
    std::shared_ptr<void> acceptedRecord(const RecordType &type, const QString &UUID);
    void replaceRow(const RecordType &type, void *record, const QString &UUID);
    // Restores the account that saved the entry and its subject, after the entry was rewritten.
    void keepSaver(const QString &UUID, const DB_NewData &entry);

    bool moveResult(const RecordType &type, void *edit, const void *row);
    bool isFilledByOthers(const RecordType &type, const void *mine, const void *row) const;
    QString move(const RecordType &type, const void *before, void *edit, const void *row);
    std::shared_ptr<void> rowWith(const RecordType &type, const QString &column, const SqlValue &value) const;
    void rewrite(const RecordType &type, const void *edit, DB_Edit &changes);

    // Some tables have only one row per object (OneRowFor). If the server already has that row, the new
    // record becomes an edit of it. Returns the entry to send, or null if the edit changes nothing.
    std::shared_ptr<DB_NewData> join(const RecordType &type, std::shared_ptr<DB_NewData> entry);
    static bool isOneOf(const RecordType &type, const void *record);
    std::shared_ptr<void> rowFor(const RecordType &type, const void *record) const;

    // Things that others have deleted.
    // True if others have deleted the row, or a record that it belongs to.
    bool isDeletedByOthers(const RecordType &type, const void *record) const;
    bool hasDeletedOwner(const RecordType &type, const void *record) const;
    bool isGone(const RecordType &type, const SqlValue &key) const;
    bool isKnown(const DB_NewData &entry) const; // true if this version of the app has its class
    void blockDeleted(const RecordType &type, const DB_NewData &entry, void *record);
    QString lossOf(const RecordType &type, const DB_NewData &entry) const; // the message
    void revert(const DB_NewData &entry);
    void notify(const QString &account, const QString &text, const QString &entry = {});

    // Steps.
    QStringList unsent(const RecordType &type) const;
    QSet<QString> waitingForGround() const; // entries whose step has an unsent ground
    // The ground of the step that an entry belongs to. Null if there is none, or if the step is repeated on a
    // new state (IRepeat) instead of being discarded.
    std::shared_ptr<DB_Edit> groundOf(const DB_Edit &part) const;
    bool wasOvertaken(const RecordType &type, const void *edit, const void *row);
    // Discards the step with this ground if the downloaded rows show that it is no longer valid.
    bool dropLateStep(const QString &UUID);
    void overtake(const DB_Edit &ground, const void *row);
    QList<std::shared_ptr<DB_Edit>> partsOf(const QString &step) const;          // including the ground
    QList<std::shared_ptr<DB_NewData>> savedWith(const DB_NewData &entry) const; // its step, or only itself
    void dropStep(const DB_Edit &ground);
    void dropPart(DB_Edit part);
    void repeatStep(const RecordType &type, void *record, const void *row, DB_Edit &ground);
    // Notes what is sent, in case the server receives it and the response is lost.
    void noteSending(const RecordType &type, const DB_NewData &entry);
    void release(const DB_NewData &sent);
    void releaseParts(const DB_Edit &ground);
    const RecordType &typeOf(const DB_NewData &entry) const;
    Database::Schemes typesIn(const SqlBuilder &entries) const;

    void keepLater(const DB_NewData &sent, const RecordType &type);
    QList<std::shared_ptr<DB_Accepted>> awaited(const RecordType &table, const QString &key) const;

    static inline Step *s_step = nullptr; // the step that is being saved

    Database &m_database;
};
