#pragma once

#include "storage/sync/SyncSession.h"

class PhotoKind;
struct DB_WatchedPhoto;

// Photos of facilities that were sent a short time ago, and of any other kind that the server places at once.
// On a slow line, a photo travels for half a minute, so others may fill the same place at the same time. The
// one that arrives last then replaces the other, and the device whose photo was replaced sends it again, to
// another place. Later changes are intended.
//
// A photo is only watched after this device has seen it on the server. Before that, a photo in its place may
// be a later one that others have chosen.
class WatchedPhotos {
public:
    static constexpr double seconds = 180; // a request of others may be pending for this time

    explicit WatchedPhotos(SyncSession &session) : m_session(session) {}

    // Called after the table was downloaded. The photo in this place belongs to the entry, even if the server
    // has encoded it anew.
    void add(const DB_NewData &sent, int place);
    void check(const PhotoKind &kind); // called after each download; queues overwritten photos again

    // Earlier versions kept sent photos in DB_SentEdit, with their content.
    Task deleteEarlier();

private:
    void sendAgain(const DB_WatchedPhoto &photo, const RecordType &type);

    SyncSession &m_session;
};
