#pragma once

#include "storage/database/DB_NewData.h"
#include "storage/database/Database.h"

#include <QStringList>

struct DB_Edit;

// The outbox, as the synchronisation empties it.
class SyncOutbox {
public:
    explicit SyncOutbox(Database &database) : m_database(database) {}

    // What has to be sent of this class, by UUID, oldest first.
    QStringList waiting(const RecordType &type) const;
    bool isEmpty() const;                                        // nothing waits to be sent
    std::shared_ptr<DB_NewData> find(const QString &UUID) const; // as it is now; null if it is gone
    // The same as records, by the key of the row that each of them changes.
    QHash<QString, std::shared_ptr<void>> edits(const RecordType &type) const;

    // Changes a record as it is now, here and in its table. It stays that of who saved it.
    void edit(const QString &UUID, const RecordType &type, const std::function<void(void *record)> &change);

    // Others changed the row that a record edits: see IGiveWay and DB_Edit.
    bool giveWay(const RecordType &type, void *edit, const void *row);
    void follow(const RecordType &type, void *edit, const void *row);
    void dropOrphans(const RecordType &type); // others deleted it

    // Steps of a process: see Database::PutStep. If others were quicker, all of it is dropped, and the
    // user is told.
    bool wasOvertaken(const RecordType &type, const void *edit, const void *row);
    Database::Schemes grounds(const RecordType &type) const; // on which the waiting ones of this class depend
    void noteSending(const RecordType &type, const void *edit);

    // The server took this content and made `row` of it; one that was saved since waits for its own turn. The
    // record stays readable until its row is in `table`.
    void accept(const DB_NewData &sent, const RecordType &table, const void *row);
    void drop(const DB_NewData &sent); // the same for what never gets a row

    bool wasAccepted(const QString &UUID) const; // as a new record, at any time

    // Rows that the server made: which of them are still to come, by key, and that one or all of them came.
    QSet<QString> awaited(const RecordType &table) const;
    void settle(const RecordType &table, const QString &key = {});

private:
    std::shared_ptr<DB_Edit> changes(const QString &UUID) const;
    void rewrite(const RecordType &type, const void *edit, DB_Edit &changes);
    void overtake(const RecordType &type, const DB_Edit &ground, const void *row);
    void dropPart(DB_Edit part);
    void keepLater(const DB_NewData &sent, const RecordType &type);
    void dropEdits();
    bool hasRow(const RecordType &type, const QString &UUID) const;
    void keepSaver(const QString &UUID, const DB_NewData &entry); // of an entry that was written anew

    Database &m_database;
};
