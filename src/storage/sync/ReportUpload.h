#pragma once

#include "storage/sync/SyncSession.h"

struct DB_Rsc_Post;

// Sends new repair reports and replies, with their photos.
class ReportUpload {
public:
    explicit ReportUpload(SyncSession &session) : m_session(session) {}

    Task run();

private:
    Task pullReports(QString UUID);
    std::shared_ptr<DB_Rsc_Post> takenUp(const DB_NewData &entry) const;
    // `repeats`: how often it is sent again if the line breaks during the upload.
    Task send(QString UUID, int index, int count, int repeats = 2);
    // Notes that the server has accepted a report or reply. If its author has deleted it meanwhile, saves the
    // deletion of the server's row.
    void accept(const DB_NewData &sent, const std::shared_ptr<DB_Rsc_Post> &row) const;
    std::shared_ptr<DB_NewData> withoutLostPhotos(const DB_NewData &entry) const;

    SyncSession &m_session;
};
