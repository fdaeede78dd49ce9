#pragma once

#include "storage/sync/SyncSession.h"

// Sends new repair reports and replies, with their photos.
class ReportUpload {
public:
    explicit ReportUpload(SyncSession &session) : m_session(session) {}

    Task run();

private:
    Task pullReports(QString UUID);
    Task send(QString UUID, int index, int count);
    std::shared_ptr<DB_NewData> withoutLostPhotos(const DB_NewData &entry) const;

    SyncSession &m_session;
};
