/*
 * Declares the sender for one class's waiting records, which is at the same time the connection
 * that Sending works through; that base is private, so callers start everything with run().
 */
#pragma once

#include "storage/outbox/OutboxConnection.h"
#include "storage/sync/PullTime.h"
#include "storage/sync/SyncSession.h"

// Sends the waiting records of one class.
class RowUpload : OutboxConnection {
public:
    // `pull` downloads changes by others.
    RowUpload(SyncSession &session, const RecordType &type, std::function<Task()> pull)
        : m_session(session), m_type(type), m_pull(std::move(pull))
    {}

    Task run();

    bool acceptedAny = false;

private:
    Task send(QStringList due);
    TaskOf<bool> sendPhotos(const DB_NewData *entry, DB_TableBase &record) override;
    Task pull(bool evenIfRecent) override;
    TaskOf<std::shared_ptr<DB_TableBase>> send(const DB_TableBase &record) override;
    void noteUnplaced(const DB_NewData &entry) override;
    void fail() override { m_session.fail(SyncSession::sendFailed); }

    SyncSession &m_session;
    const RecordType &m_type;
    const std::function<Task()> m_pull;
    // Empty until a download has succeeded, so the first pull() can't be skipped as recent.
    std::optional<PullTime> m_lastPull;
    bool m_pullFailed = false;
};
