#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

// Finds the places for unsent photos. Others may have changed them meanwhile: see PhotoChange.
class PhotoTargets {
public:
    explicit PhotoTargets(SyncSession &session) : m_session(session) {}

    // Downloads changes by others, and returns the entry to send next, with its place. Throws a SyncFailure
    // if the download fails, and a SyncEnd if the server doesn't respond.
    TaskOf<PhotoPlaces::Target> next(QStringList waiting);

    // Called after a download. Queues a sent photo again if others have overwritten it at the same time.
    void check(const RecordType &table) const;

private:
    void checkFacilities() const;

    SyncSession &m_session;
    QSet<QString> m_known; // folders whose photos have been downloaded in this run
};
