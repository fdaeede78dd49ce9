#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/PullTime.h"
#include "storage/sync/SyncSession.h"

// Finds the places for unsent photos. Others may have changed them meanwhile: see PhotoChange.
class PhotoTargets {
public:
    explicit PhotoTargets(SyncSession &session) : m_session(session) {}

    // Downloads changes by others, and returns the entry to send next, with its place. Throws a SyncFailure
    // if the download fails, and a SyncEnd if the server doesn't respond.
    TaskOf<PhotoPlaces::Target> next(QStringList due);

    // Called after the server has accepted a change of a photo. If it is placed at once, downloads the table.
    // If others have replaced the photo meanwhile, returns the key with which it is queued again.
    TaskOf<QString> receive(PhotoChange sent, int place);

private:
    std::shared_ptr<DB_NewData> photoIn(const PhotoChange &sent) const;
    Task pull(const RecordType *type, bool evenIfRecent = false);

    SyncSession &m_session;
    QHash<const RecordType *, PullTime> m_pulled; // when each table was downloaded
};
