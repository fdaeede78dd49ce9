#pragma once

#include "storage/outbox/Outbox.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

class PhotoTargets;
struct DB_Asset_Pic_NewPost;

// Sends what has ways of its own to the server: new repair reports and replies, and changed photos.
class PostUpload {
public:
    explicit PostUpload(SyncSession &session) : m_session(session) {}

    Task reports();
    Task photos(); // of facilities or assets, whichever this database has

private:
    struct Way {
        const RecordType &type;
        QString route;
        QString progress;
        std::function<void(Tovrin::ServerCommunicator &request, const void *record)> fill;
        const RecordType *table; // that will have the row of what was accepted, if one will
    };
    Task send(Way way, QString UUID, std::optional<int> place, int index, int count);
    std::optional<int> take(const PhotoPlaces::Target &target, const PhotoTargets &targets);
    void nameAssetPhoto(const DB_NewData &entry, const DB_Asset_Pic_NewPost &photo);
    Task dropOrphan(std::shared_ptr<DB_NewData> entry, const RecordType *owner, int key);

    SyncSession &m_session;
    QSet<QString> m_failed; // places: what follows for one must not overtake what failed
};
