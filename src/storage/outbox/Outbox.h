#pragma once

#include "storage/database/DB_NewData.h"
#include "storage/database/Database.h"
#include "storage/outbox/OutboxLine.h"

#include <QStringList>

struct DB_Accepted;
struct DB_Edit;

// Whatever somebody saved, until the server has it and its row is back on this device. Each saved record has
// one entry, which is the record as its user left it (DB_NewData), with what that changes of a row (DB_Edit).
//
//                    ┌──── saved again, or lost: check() ◄───┐
//                    ▼                                       │
//     save() ───► Waiting ───── the server took it ───────► Sent ───── its row came ────► no entry
//                  │   ▲ │
//                  │   └─┘ others changed its row: merged()
//                  │
//                  └─── others were quicker with its step: overtake() ────► no entry, and the user is told
//
// Waiting   It goes with the next synchronisation: send(). What was saved with a step waits until the record
//           from which that starts was sent: see Steps.cpp.
// Sent      The server has this content (DB_Accepted). Pages show a new record until its row is here. Others
//           may have sent the row as they knew it a moment before: what is missing of an edit then waits once
//           more.
//
// An entry that has left isn't known any more. What sending and receiving mean in terms of requests is
// decided in sync/; what becomes of an entry is decided here and nowhere else.
class Outbox {
public:
    enum class State { Waiting, Sent };

    explicit Outbox(Database &database) : m_database(database) {}

    // Saving. Pages do it through Database::PutItem, PutStep and GetNewDataItems, which say more.
    void save(const RecordType &type, void *record, QString &UUID);
    void saveStep(const RecordType &type, void *record, QString &UUID, const std::function<void()> &others);
    QList<std::shared_ptr<void>> saved(const RecordType &type, Database::Savers savers) const;

    // The entries.
    std::shared_ptr<DB_NewData> find(const QString &UUID) const; // as it is now; null if it is gone
    State state(const DB_NewData &entry) const;
    QStringList waiting(const RecordType &type) const; // that can be sent, by UUID, oldest first
    bool isEmpty() const;                              // nothing waits
    // What waits as records, by the key of the row that each of them changes.
    QHash<QString, std::shared_ptr<void>> edits(const RecordType &type) const;
    bool wasAccepted(const QString &UUID) const; // as a new record, at any time

    // Merging: what somebody made of a row (`before` → `mine`), done to the row as it is by now. Of columns
    // with several parts, such as photos by their places, each side keeps its own: see JsonParts. Columns
    // that are `touched` count as changed even if they have their old value again. Without `before` all of
    // `mine` counts.
    static std::shared_ptr<void> merged(const RecordType &type, const void *before, const void *mine,
                                        const void *theirs, const QStringList &touched = {});

    // What is missing in a row since others sent it as it was before, together with that row. Null if nothing
    // is: a column that has another value again was changed on purpose.
    static std::shared_ptr<void> restored(const RecordType &type, const void *before, const void *mine,
                                          const void *theirs);

    // The record without photos that have no place. Null if all have one.
    static std::shared_ptr<void> withoutWaiting(const RecordType &type, const void *record);

    // Sending: the photos first, then a look at what others changed, then the record. False if it stays.
    TaskOf<bool> send(QString UUID, const RecordType &type, OutboxLine &line);
    // Changes a record that waits, here and in its table. It stays that of who saved it.
    void edit(const QString &UUID, const RecordType &type, const std::function<void(void *record)> &change);
    // The server took this content and made `row` of it, if it tells; what was saved since waits for its own
    // turn.
    void accept(const DB_NewData &sent, const RecordType &table, const void *row);
    void drop(const DB_NewData &sent); // the same for what never gets a row

    // Receiving. A row came that a waiting record edits. Gives both as one, or null if the record isn't an
    // edit of this row any more. The class's hooks in SyncSteps.h decide first.
    std::shared_ptr<void> receive(const RecordType &type, std::shared_ptr<void> edit, const void *row);
    void dropOrphans(const RecordType &type); // others deleted the row
    // Rows that the server made: which of them are still to come, by key, and that one or all of them came.
    QSet<QString> awaited(const RecordType &table) const;
    void settle(const RecordType &table, const QString &key = {});
    // After a download: whether all edits that were sent are in their rows. What is missing waits again.
    bool check(const RecordType &table);
    // New records that were sent once and whose rows are to come in this table, and that one of them has to
    // be sent once more.
    QStringList sent(const RecordType &table) const;
    void repeat(const QString &UUID);

    // Steps: the other classes from whose rows those start with which records of this class were saved, and
    // those of which others may have changed what steps from this one need.
    Database::Schemes grounds(const RecordType &type) const;
    Database::Schemes changedBySteps(const RecordType &type) const;

private:
    struct Step;

    // What an edit changes of the server's row.
    static void note(DB_Edit &edit, const RecordType &type, const void *row, const void *record);
    static std::shared_ptr<void> rowBefore(const DB_Edit &edit, const RecordType &type); // null if not noted
    // What an entry was made of: `before`, or what was sent of it earlier, if the row shows that it arrived
    // though its answer was lost.
    static std::shared_ptr<void> basis(const RecordType &type, const DB_Edit &changes,
                                       const std::shared_ptr<void> &before, const void *row);
    static QString joined(const QString &columns, const QStringList &others);
    // Others may have changed what it edits or starts from.
    bool needsNews(const RecordType &type, const DB_NewData &entry) const;
    std::shared_ptr<DB_Edit> changes(const QString &UUID) const;
    bool hasRow(const RecordType &type, const QString &UUID) const;

    void noteEdit(const RecordType &type, const void *record, const QString &UUID);
    static void noteStep(DB_Edit &edit, const RecordType &type, const DB_NewData *waiting, const void *row,
                         const void *record);
    std::shared_ptr<void> sentRecord(const RecordType &type, const void *record, const QString &UUID);
    void replaceRow(const RecordType &type, void *record, const QString &UUID);
    void keepSaver(const QString &UUID, const DB_NewData &entry); // of an entry that was written anew

    bool giveWay(const RecordType &type, void *edit, const void *row);
    void rewrite(const RecordType &type, const void *edit, DB_Edit &changes);
    bool repeat(const RecordType &type, const DB_Accepted &sent);

    // A new record for what has one row only becomes an edit of it, if the server has it already. Gives that,
    // or null if it changes nothing.
    std::shared_ptr<DB_NewData> join(const RecordType &type, std::shared_ptr<DB_NewData> entry);
    static bool isOneOf(const RecordType &type, const void *record);
    std::shared_ptr<void> rowFor(const RecordType &type, const void *record) const;

    // Steps.
    QStringList unsent(const RecordType &type) const;
    QStringList held() const;                                     // until the ground of their step was sent
    std::shared_ptr<DB_Edit> groundOf(const DB_Edit &part) const; // null if no step takes it along
    bool wasOvertaken(const RecordType &type, const void *edit, const void *row);
    bool dropLateStep(const QString &UUID); // of a ground, as far as this device knows
    void overtake(const DB_Edit &ground, const void *row);
    QList<std::shared_ptr<DB_Edit>> partsOf(const QString &step) const; // with the ground
    void dropPart(DB_Edit part);
    void repeat(const RecordType &type, void *record, const void *row, DB_Edit &ground);
    void noteSending(const RecordType &type, const DB_NewData &entry);
    void release(const DB_NewData &sent);
    void releaseParts(const DB_Edit &ground);
    const RecordType &typeOf(const DB_NewData &entry) const;
    Database::Schemes typesIn(const SqlBuilder &entries) const;

    void keepLater(const DB_NewData &sent, const RecordType &type);
    void dropEdits();

    static inline Step *s_step = nullptr; // that is being saved

    Database &m_database;
};
