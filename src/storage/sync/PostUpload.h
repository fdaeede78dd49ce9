#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

struct DB_Asset_Pic_NewPost;

// Sends the records that have their own routes: new repair reports and replies, and changed photos.
class PostUpload {
public:
    explicit PostUpload(SyncSession &session) : m_session(session) {}

    Task reports();
    Task photos(); // photos of facilities or assets, depending on the database

private:
    struct Way {
        const RecordType &type;
        QString route;
        QString progress;
        std::function<void(Tovrin::ServerCommunicator &request, const void *record)> fill;
        const RecordType *table; // the table of the resulting row, or null
    };
    Task pullReports(QString UUID);
    TaskOf<bool> send(Way way, QString UUID, std::optional<int> place, int index, int count);
    bool moveToFile(const RecordType &type, const QString &UUID) const;
    std::shared_ptr<DB_NewData> withoutLostPhotos(const DB_NewData &entry) const;
    bool readPhoto(const RecordType &type, void *record, const DB_NewData &entry) const;
    std::optional<int> take(const RecordType &type, const PhotoPlaces::Target &target);
    void nameAssetPhoto(const DB_NewData &entry, const DB_Asset_Pic_NewPost &photo);

    SyncSession &m_session;
    QSet<QString> m_failed; // photo places with a failed change; later changes of these places must wait
};
