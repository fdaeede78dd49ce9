#pragma once

#include "storage/sync/SyncOutbox.h"
#include "storage/sync/SyncSession.h"

// Sends what was saved of one class to its table at the server.
class RowUpload {
public:
    RowUpload(SyncSession &session, const RecordType &type) : m_session(session), m_type(type) {}

    Task run();

    bool sentAny = false;
    const RecordType *followed = nullptr; // the class of which records were queued behind those sent

private:
    Task send(QString UUID);
    Task sendPhotos(std::shared_ptr<DB_NewData> *entry, std::shared_ptr<void> *record);
    void accept(const DB_NewData &entry, const void *record, const Tovrin::ServerCommunicator &request);

    SyncSession &m_session;
    const RecordType &m_type;
};
