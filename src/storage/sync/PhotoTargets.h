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

    // Called after the server has accepted a change of a photo. Downloads the photos of facilities, because a
    // photo is only sent again after this device has seen it on the server.
    Task receive(PhotoChange sent, int place);

    // Called after the server has accepted a row. If it contains the name of a sent photo, later changes of
    // that photo are intended.
    void accept(const RecordType &table, const void *row) const;

    // Called after a download. Queues a sent photo again if others have overwritten it at the same time.
    void check(const RecordType &table) const;

private:
    static constexpr double freshSeconds = 3; // a new download of the facilities is needed after this time

    Task look(QString folder);
    // The sent photos whose names belong into the row with this key, or into all rows of the table.
    QList<PhotoChange> sentTo(const RecordType &table, const QString &key = {}) const;
    bool isNamed(const PhotoChange &sent) const; // true if the row has the name of the photo

    SyncSession &m_session;
    QSet<QString> m_known; // folders whose photos have been downloaded since the last upload
    double m_lastOwners = -2 * freshSeconds;
};
