#pragma once

#include "storage/sync/PhotoKind.h"
#include "storage/sync/SyncSession.h"

struct DB_WatchedPhoto;

// Photos of facilities that were sent a short time ago, and of any other kind that the server places at once.
// On a slow line, a photo travels for half a minute, so others may fill the same place at the same time. The
// one that arrives last then replaces the other, and the device whose photo was replaced sends it again, to
// another place. Later changes are intended.
//
// A photo is watched as soon as the server has accepted it. The download directly after that shows whether
// others have replaced it at the same moment. If this download fails, the next one only counts as such if
// their photo is from the same three minutes.
class WatchedPhotos {
public:
    static constexpr double seconds = 180; // a request of others may be pending for this time

    explicit WatchedPhotos(SyncSession &session) : m_session(session) {}

    // Called after the server has accepted a photo, before the table is downloaded.
    void add(const DB_NewData &sent, int place);
    // Called after the download directly after that. Returns the key with which the photo is queued again, or
    // null.
    QString receive(const DB_NewData &sent, int place);
    void check(const PhotoKind &kind); // called after each download; queues overwritten photos again

    // Earlier versions kept sent photos in DB_SentEdit, with their content.
    Task deleteEarlier();

private:
    DateTime latestChange() const; // the time of the latest change by anybody that this device knows
    QString check(DB_WatchedPhoto &photo, const PhotoKind &kind, const DateTime &latest);
    QString sendAgain(const DB_WatchedPhoto &photo, const RecordType &type);

    SyncSession &m_session;
};
