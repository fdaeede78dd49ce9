#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

// Photos that were sent a short time ago, and that others may overwrite at the same moment. If the server
// places them at once, as for facilities, WatchedPhotos does this. A photo of an asset or consumable only
// takes its place when the row with its name is sent, so its outbox entry is kept until the download directly
// after that.
class AcceptedPhotos {
public:
    explicit AcceptedPhotos(SyncSession &session) : m_session(session) {}

    // Called after the server has accepted `sent` and returned `row`. If it contains the name of a photo,
    // only this run may send that photo again, because later changes of it are intended.
    void accept(const DB_TableBase &sent, const DB_TableBase &row) const;

    // Called after a download. Queues photos again that others have overwritten. The photo of the others
    // stays, so that the user's waits until the place is free.
    void check(const RecordType &table) const;

    // The entries of photos whose names haven't been sent. They are still needed, because others may name
    // another photo first.
    QStringList unnamed(const RecordType &table) const;

private:
    // The photos whose names belong into the row with this key, or into all rows of the table.
    QList<PhotoChange> of(const RecordType &table, const QString &key = {}) const;
    bool isNamed(const PhotoChange &photo) const;    // true if the row has the name of the photo
    bool isReplaced(const PhotoChange &photo) const; // true if it has the name of another one

    SyncSession &m_session;
};
