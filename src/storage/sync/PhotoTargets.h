#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

// Where photos that wait belong by now, since others photograph the same things: see PhotoChange.
class PhotoTargets {
public:
    explicit PhotoTargets(SyncSession &session) : m_session(session) {}

    // Fetches what others did, and gives the one of these entries that goes next, with its place. Raises a
    // SyncFailure if the server doesn't answer.
    TaskOf<PhotoPlaces::Target> next(QStringList waiting);

    // After a download: others may have put theirs into the same place at the same moment. Then a photo that
    // was sent waits again.
    void check(const RecordType &table) const;

    QString nameOf(const PhotoChange &change) const; // of what the photo shows; none if it is gone

private:
    SyncSession &m_session;
    QSet<QString> m_known; // folders
};
