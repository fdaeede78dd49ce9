#pragma once

#include "storage/outbox/PhotoPlaces.h"
#include "storage/sync/SyncSession.h"

class PhotoKind;

// Sends the new and deleted photos of facilities, assets and consumables, which have their own outbox
// entries. PhotoKind contains what differs between them.
class PhotoChangeUpload {
public:
    explicit PhotoChangeUpload(SyncSession &session) : m_session(session) {}

    Task run();

private:
    QStringList due() const;
    bool moveToFile(const QString &key) const;
    bool mayBeSent(const PhotoPlaces::Target &target);
    TaskOf<bool> send(QString key, int place, int index, int count);
    bool readPhoto(const PhotoKind &kind, DB_TableBase &record, const DB_NewData &entry) const;

    SyncSession &m_session;
    QSet<QString> m_failed; // photo places with a failed change; later changes of these places must wait
};
