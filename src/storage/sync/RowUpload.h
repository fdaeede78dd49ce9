#pragma once

#include "storage/outbox/Outbox.h"
#include "storage/sync/SyncSession.h"

// Sends the waiting records of one class.
class RowUpload : OutboxLine {
public:
    // `look` downloads changes by others.
    RowUpload(SyncSession &session, const RecordType &type, std::function<Task()> look)
        : m_session(session), m_type(type), m_look(std::move(look))
    {}

    Task run();

    bool sentAny = false;

private:
    static constexpr double freshSeconds = 3; // a new download is needed after this time

    Task send(QStringList waiting);
    TaskOf<bool> sendPhotos(const DB_NewData *entry, void *record) override;
    Task look(bool photosWereSent) override;
    TaskOf<std::shared_ptr<void>> send(const void *record) override;
    void hold(const DB_NewData &entry) override;
    void fail() override { m_session.fail(SyncSession::sendFailed); }

    SyncSession &m_session;
    const RecordType &m_type;
    const std::function<Task()> m_look;
    double m_lastLook = -2 * freshSeconds;
    bool m_lookFailed = false;
};
