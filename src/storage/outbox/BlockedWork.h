#pragma once

#include "storage/outbox/Outbox.h"

struct DB_Notice;

// Holds back entries that can't be sent, and notifies their authors: others have deleted the row that an
// entry changes or a record that it belongs to, this version of the app can't read it, its author has lost
// the right to the community, or the server refuses its content. Such an entry stays blocked until the
// deleted thing or the right is there again, the server accepts it, or its author deletes it.
class BlockedWork {
public:
    explicit BlockedWork(Database &database) : m_database(database), m_outbox(database) {}

    // Blocks or unblocks an entry, after changes by others were pulled and before it is sent. True if it
    // can't be sent. It may then also have been moved to another row, or dropped: if it changes nothing, or
    // belongs to a step that is no longer valid.
    bool block(const RecordType &type, const DB_NewData &entry);
    void blockUnknown(); // blocks the entries of classes that this version of the app doesn't have
    // Blocks a new record because the server refuses its content. Pages still show it, because its author
    // would otherwise enter it again. If they have deleted it there, drops it instead. False for edits and
    // for the steps of a process, because their author can't delete them one by one. `reason` is the server's
    // text, or empty.
    bool blockRefused(const QString &UUID, const QString &reason);
    // Blocks all unsent work of the current user, who has lost the right to the community or module. `reason`
    // is the message about that. False if there is no such work. admit() is called once the user has the
    // right.
    bool refuse(const QString &reason);
    void admit();

    // The current user's messages about work that can't be sent, oldest first. close() deletes a message
    // about work that was discarded. Messages about blocked entries stay until these are sent, or until
    // discard() deletes the entry and everything that was saved with it.
    QList<std::shared_ptr<DB_Notice>> notices() const;
    QStringList photos(const DB_Notice &notice) const; // the addresses of the blocked photos
    void close(const QString &notice);
    void discard(const QString &notice);

    // Tells the author of the entry that the file of a photo no longer exists. The caller removes the photo.
    void tellLostPhoto(const RecordType &type, const DB_NewData &entry);

private:
    void blockDeleted(const DB_NewData &entry, DB_TableBase &record);
    QString textFor(const QString &reason, const DB_NewData &entry) const;
    QString lossOf(const RecordType &type, const DB_NewData &entry) const; // the message
    QStringList workIn(const DB_NewData &entry) const; // what was recorded, also in the rest of its step
    void revert(const DB_NewData &entry);

    Database &m_database;
    Outbox m_outbox;
};
