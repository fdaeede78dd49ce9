#pragma once

#include "core/net/ServerCommunicator.h"
#include "storage/sync/SyncSession.h"

struct DB_NewData;

// Sends the photos that a waiting record names by their paths on this device. Each name that the server gives
// is saved at once in the record as it is by then. A photo that is gone loses its name.
class PhotoUpload {
public:
    PhotoUpload(SyncSession &session, const DB_NewData &entry, const RecordType &type, const char *column,
                const char *member = nullptr);

    // To be set: which names are paths, and how one file is sent and called. Without `fill` the record waits.
    std::function<bool(const QString &name)> isLocal = [](const QString &name) {
        return name.contains('/') || name.contains('\\');
    };
    QString route;
    std::function<void(Tovrin::ServerCommunicator &request, const QString &path)> fill;
    std::function<QString(const Tovrin::ServerCommunicator &request)> nameOf;
    bool isShared = false;   // records of this class share their photos
    bool hasNoPlace = false; // any more: they count as gone

    QStringList paths() const; // of the photos that are still to be sent
    TaskOf<bool> run();        // false if one couldn't be sent

private:
    TaskOf<QString> send(QString path); // the name that it gets, or none
    QString knownName(const QString &path) const;
    void rename(const QString &path, const QString &name);

    SyncSession &m_session;
    const QString m_UUID;
    const RecordType &m_type;
    const FieldInfo &m_column;
    const char *const m_member;
    const QString m_text;
};
