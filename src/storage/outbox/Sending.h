#pragma once

#include "storage/outbox/Outbox.h"
#include "storage/outbox/OutboxConnection.h"

// Decides which entries can be sent now and which version of each, and notes what the server has accepted.
class Sending {
public:
    explicit Sending(Database &database) : m_database(database), m_outbox(database) {}

    // The UUIDs of unsent entries, oldest first, without those that wait for the ground of their step. due()
    // includes blocked entries, because each synchronisation tries them again; waiting() doesn't.
    QStringList due(const RecordType &type) const;
    QStringList waiting(const RecordType &type) const;

    // Sends the photos, pulls changes by others, and then sends what is left to change. The entry stays
    // waiting after an error. It may also be blocked or dropped instead. This object must exist until the
    // end.
    Task send(QString UUID, const RecordType &type, OutboxConnection &server);
    // Notes what is sent, in case the server receives it and the response is lost.
    void noteSending(const RecordType &type, const DB_NewData &entry);
    // Called after the server has accepted `sent`. `table` is the class of the resulting row, which may
    // differ from that of the entry: a DB_Rsc_Post_NewPost becomes a DB_Rsc_Post. `row` is the server's row,
    // or null if unknown. If the record was saved again meanwhile, the new version stays waiting. `needsAll`:
    // see DB_Accepted.
    void accept(const DB_NewData &sent, const RecordType &table, const DB_TableBase *row,
                bool needsAll = false);

private:
    // The parts of send(). prepare() sends the photos and pulls changes by others, until neither changes the
    // entry any more. False if nothing can be sent. decide() then returns what is sent: without the parts
    // that others have made invalid, and without unplaced photos. Null if nothing is left. If the record has
    // become part of another entry, it returns that one, which must be prepared first.
    TaskOf<bool> prepare(QString UUID, const RecordType &type, OutboxConnection &server);
    std::shared_ptr<DB_NewData> decide(const QString &UUID, const RecordType &type, OutboxConnection &server);
    Task sendRecord(DB_NewData entry, const RecordType &type, OutboxConnection &server);
    // True if changes by others must be pulled before the entry is sent.
    bool needsPull(const RecordType &type, const DB_NewData &entry) const;
    void keepLater(const DB_NewData &sent, const RecordType &type);

    // Some tables have only one row per object (OneRowFor), such as the journal of a day. If the server
    // already has that row, the new record becomes an edit of it. Returns the entry to send, or null if the
    // edit changes nothing.
    std::shared_ptr<DB_NewData> turnIntoEdit(const RecordType &type, std::shared_ptr<DB_NewData> entry);
    static bool isOneOf(const DB_TableBase &record);
    std::shared_ptr<DB_TableBase> rowFor(const DB_TableBase &record) const;

    Database &m_database;
    Outbox m_outbox;
};
