#pragma once

#include "storage/outbox/Outbox.h"
#include "storage/sync/PhotoTargets.h"
#include "storage/sync/SyncSession.h"

struct DB_Asset_Pic_NewPost;

// Sends what has ways of its own to the server: new repair reports and replies, and changed photos.
class PostUpload {
public:
    explicit PostUpload(SyncSession &session) : m_session(session), m_targets(session) {}

    Task reports();
    Task photos(); // of facilities or assets, whichever this database has

private:
    // Fills the request from a record. What was accepted stays readable until `table` has its row.
    using Fill = std::function<void(Tovrin::ServerCommunicator &request, const void *record)>;
    Task send(const RecordType &type, QStringList waiting, QString route, QString progress, Fill fill,
              const RecordType *table);
    bool place(const DB_NewData &entry, void *record);
    void nameAssetPhoto(const DB_NewData &entry, const DB_Asset_Pic_NewPost &photo);
    Task dropOrphan(std::shared_ptr<DB_NewData> entry, const RecordType *owner, int key);

    SyncSession &m_session;
    PhotoTargets m_targets;
};
