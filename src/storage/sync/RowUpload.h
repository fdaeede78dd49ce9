#pragma once

#include "storage/outbox/Outbox.h"
#include "storage/sync/SyncSession.h"

// Sends what was saved of one class to its table at the server.
class RowUpload : OutboxLine {
public:
    RowUpload(SyncSession &session, const RecordType &type) : m_session(session), m_type(type) {}

    Task run();

    bool sentAny = false;

private:
    TaskOf<bool> sendPhotos(const DB_NewData *entry, void *record) override;
    TaskOf<std::shared_ptr<void>> send(const void *record) override;
    void fail() override { m_session.fail(SyncSession::sendFailed); }

    SyncSession &m_session;
    const RecordType &m_type;
};
