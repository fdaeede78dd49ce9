#pragma once

#include "storage/database/DB_NewData.h"
#include "storage/database/Database.h"
#include "storage/outbox/OutboxLine.h"

#include <QStringList>

struct DB_Accepted;
struct DB_Edit;
struct DB_Notice;

// The saved records that the server hasn't accepted, or whose rows haven't been downloaded yet. Each saved
// record has one entry: the record as the user saved it (DB_NewData), and what it changes of a row (DB_Edit).
//
//                    ┌── saved again, or overwritten by ───┐
//                    ▼   others: check()                   │
//     save() ───► Waiting ───── accepted: accept() ─────► Sent ───── row downloaded: settle() ───► no entry
//                 │ ▲ │ ▲ │
//                 │ │ │ └─┘ others changed the row: merged()
//                 │ │ │
//                 │ │ └─── others changed the state that its step needs: overtake() ──► no entry; user
//                 notified │ │ │ └───── the thing is there again ────┐ └─── others deleted the thing ────►
//                 Blocked ───── the user has closed the message: close() ──► no entry
//
// Waiting   The next synchronisation sends the entry: send(). Records that were saved with a step wait until
//           the step's ground record was sent: see Steps.cpp.
// Blocked   Others have deleted the row, or the record that it belongs to: see Blocking.cpp. The entry keeps
//           its photos, and each synchronisation tries it again. Its author has been notified.
// Sent      The server has accepted this content (DB_Accepted). Pages show a new record from the outbox until
//           its row is downloaded. If others overwrite an edit with an older version of the row, the lost
//           changes are sent once more.
//
// This class decides what happens to an entry. The requests are made in sync/.
class Outbox {
public:
    enum class State { Waiting, Sent, Blocked };

    explicit Outbox(Database &database) : m_database(database) {}

    // Saving. Pages call Database::PutItem, PutStep and GetNewDataItems, which describe it.
    void save(const RecordType &type, void *record, QString &UUID);
    void saveStep(const RecordType &type, void *record, QString &UUID, const std::function<void()> &others);
    std::shared_ptr<void> current(const RecordType &type, const void *record) const;
    QList<std::shared_ptr<void>> saved(const RecordType &type, Database::Savers savers) const;

    // Reading entries.
    std::shared_ptr<DB_NewData> find(const QString &UUID) const; // the current entry, or null
    State state(const DB_NewData &entry) const;
    // The UUIDs of the entries that a synchronisation sends, oldest first. due() includes blocked ones.
    QStringList waiting(const RecordType &type) const;
    QStringList due(const RecordType &type) const;
    bool isEmpty() const; // no entry is waiting
    // The waiting edits, by the key of the row that they change.
    QHash<QString, std::shared_ptr<void>> edits(const RecordType &type) const;
    bool wasAccepted(const QString &UUID) const; // true if the server has ever accepted it as a new record
    bool isOwn(const RecordType &table, int key) const; // true if the row was created on this device

    // Merging: applies the change from `before` to `mine` to the current row `theirs`. Columns with several
    // parts, such as photos by their places, are merged part by part: see JsonParts. Columns in `touched`
    // count as changed even if they have their old value again. If `before` is null, all columns of `mine`
    // count as changed.
    static std::shared_ptr<void> merged(const RecordType &type, const void *before, const void *mine,
                                        const void *theirs, const QStringList &touched = {});

    // Others may have overwritten an edit with an older version of the row. Returns `theirs` with the lost
    // changes, or null if nothing was lost. A column with a third value was changed on purpose and stays.
    static std::shared_ptr<void> restored(const RecordType &type, const void *before, const void *mine,
                                          const void *theirs);

    // The record without photos that are waiting for a free place. Null if there are none.
    static std::shared_ptr<void> withoutWaiting(const RecordType &type, const void *record);

    // Sending: sends the photos, downloads changes by others, and then sends the record. False if it couldn't
    // be sent.
    TaskOf<bool> send(QString UUID, const RecordType &type, OutboxLine &line);
    // Changes a waiting record, in the outbox and in its table. It still belongs to the user who saved it.
    void edit(const QString &UUID, const RecordType &type, const std::function<void(void *record)> &change);
    // Called after the server has accepted `sent`. `row` is the server's row, or null if unknown. If the
    // record was saved again meanwhile, the new version stays waiting.
    void accept(const DB_NewData &sent, const RecordType &table, const void *row);
    void drop(const DB_NewData &sent); // deletes the entry, unless it was saved again meanwhile

    // Receiving: merges a downloaded row with the waiting edit of it. Returns null if the record no longer
    // edits this row. The class's hooks in SyncSteps.h are called first.
    std::shared_ptr<void> receive(const RecordType &type, std::shared_ptr<void> edit, const void *row);
    // The keys of accepted records whose rows haven't been downloaded. settle() is called after the download
    // of one row, or of all rows.
    QSet<QString> awaited(const RecordType &table) const;
    void settle(const RecordType &table, const QString &key = {});
    // Called after a download. Queues sent edits again if others have overwritten them, and then returns
    // false. Edits with a log (IRepeat) are checked after the download of the log.
    bool check(const RecordType &table);
    const RecordType *loggedBy(const RecordType &table) const; // null if the table isn't a log
    QList<std::shared_ptr<DB_Accepted>> sentEdits(const RecordType &table) const; // not checked yet
    // The new records that were sent and whose rows belong to this table. sendAgain() queues one of them
    // again.
    QStringList sent(const RecordType &table) const;
    void sendAgain(const QString &UUID);

    // Things that others have deleted. block() is called before an entry is sent, after changes by others
    // were downloaded. False if the entry can be sent. Otherwise it has been blocked, moved to another row,
    // or dropped if its user wouldn't miss anything.
    bool block(const RecordType &type, const DB_NewData &entry);
    // The classes of the records that a record of this class belongs to: see PartOf.
    static Database::Schemes owners(const RecordType &type);
    // What the message calls the thing, translated.
    QString subject(const RecordType &type, const DB_NewData &entry) const;

    // The current user's messages about work that can't be sent. close() is called after they have closed
    // one.
    QList<std::shared_ptr<DB_Notice>> notices() const;
    void close(const QString &notice);

    // Steps: `grounds` are the other classes whose records must be sent before those of this class.
    // `changedBySteps` are the other classes that steps on this class depend on.
    Database::Schemes grounds(const RecordType &type) const;
    Database::Schemes changedBySteps(const RecordType &type) const;

private:
    struct Step;

    // Notes the columns that differ between the server's row and the record.
    static void note(DB_Edit &edit, const RecordType &type, const void *row, const void *record);
    static std::shared_ptr<void> rowBefore(const DB_Edit &edit, const RecordType &type); // null if unknown
    // The version that an entry is based on: `before`, or the version that was sent earlier if the row shows
    // that the server accepted it although the response was lost.
    static std::shared_ptr<void> basis(const RecordType &type, const DB_Edit &changes,
                                       const std::shared_ptr<void> &before, const void *row);
    static QString joined(const QString &columns, const QStringList &others);
    // True if changes by others must be downloaded before the entry is sent.
    bool needsNews(const RecordType &type, const DB_NewData &entry) const;
    std::shared_ptr<DB_Edit> changes(const QString &UUID) const;
    bool hasRow(const RecordType &type, const QString &UUID) const;

    // Sets the key if the server has assigned one since the record was read.
    void takeKey(const RecordType &type, void *record, const QString &UUID) const;
    void noteEdit(const RecordType &type, const void *record, const QString &UUID);
    static void noteStep(DB_Edit &edit, const RecordType &type, const DB_NewData *waiting, const void *row,
                         const void *record);
    std::shared_ptr<void> sentRecord(const RecordType &type, const void *record, const QString &UUID);
    void replaceRow(const RecordType &type, void *record, const QString &UUID);
    // Restores the account that saved the entry and its subject, after the entry was rewritten.
    void keepSaver(const QString &UUID, const DB_NewData &entry);

    bool giveWay(const RecordType &type, void *edit, const void *row);
    QString move(const RecordType &type, const void *before, void *edit, const void *row);
    std::shared_ptr<void> rowWith(const RecordType &type, const QString &column, const SqlValue &value) const;
    void rewrite(const RecordType &type, const void *edit, DB_Edit &changes);
    bool sendAgain(const RecordType &type, const DB_Accepted &sent);

    // Some tables have only one row per object (OneRowFor). If the server already has that row, the new
    // record becomes an edit of it. Returns the entry to send, or null if the edit changes nothing.
    std::shared_ptr<DB_NewData> join(const RecordType &type, std::shared_ptr<DB_NewData> entry);
    static bool isOneOf(const RecordType &type, const void *record);
    std::shared_ptr<void> rowFor(const RecordType &type, const void *record) const;

    // Things that others have deleted.
    bool isLost(const RecordType &type, const void *record) const; // the row, or a record that it belongs to
    bool hasLostOwner(const RecordType &type, const void *record) const;
    bool isGone(const RecordType &type, const SqlValue &key) const;
    QString lossOf(const RecordType &type, const DB_NewData &entry) const; // the message
    void revert(const DB_NewData &entry);
    void notify(const QString &account, const QString &text, const QString &entry = {});

    // Steps.
    QStringList unsent(const RecordType &type) const;
    QStringList held() const; // entries that wait for the ground of their step
    std::shared_ptr<DB_Edit> groundOf(const DB_Edit &part) const; // null if it doesn't depend on a step
    bool wasOvertaken(const RecordType &type, const void *edit, const void *row);
    bool dropLateStep(const QString &UUID); // checks a ground against the downloaded rows
    void overtake(const DB_Edit &ground, const void *row);
    QList<std::shared_ptr<DB_Edit>> partsOf(const QString &step) const; // including the ground
    void dropStep(const DB_Edit &ground);
    void dropPart(DB_Edit part);
    void repeatStep(const RecordType &type, void *record, const void *row, DB_Edit &ground);
    void noteSending(const RecordType &type, const DB_NewData &entry);
    void release(const DB_NewData &sent);
    void releaseParts(const DB_Edit &ground);
    const RecordType &typeOf(const DB_NewData &entry) const;
    Database::Schemes typesIn(const SqlBuilder &entries) const;

    void keepLater(const DB_NewData &sent, const RecordType &type);
    void dropRemains();

    static inline Step *s_step = nullptr; // the step that is being saved

    Database &m_database;
};
