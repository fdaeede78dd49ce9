#pragma once

#include "core/net/ServerCommunicator.h"
#include "storage/sync/SyncSession.h"

struct DB_NewData;

// Sends the photos of a waiting record. Each local path is replaced with the name that the server returns,
// and saved immediately. If a file no longer exists, its path is removed.
class PhotoUpload {
public:
    PhotoUpload(SyncSession &session, const DB_NewData &entry, const RecordType &type, const char *column,
                const char *member = nullptr);

    // Set by the record classes: which names are local paths, how a file is sent, and how its name is read
    // from the response. Without `fill`, the record stays waiting.
    std::function<bool(const QString &name)> isLocal = [](const QString &name) {
        return name.contains('/') || name.contains('\\');
    };
    QString route;
    std::function<void(Tovrin::ServerCommunicator &request, const QString &path)> fill;
    std::function<QString(const Tovrin::ServerCommunicator &request)> nameOf;
    bool isShared = false; // several records use the same photo

    QStringList paths() const; // photos that haven't been sent
    TaskOf<bool> run();        // false if a photo couldn't be sent

private:
    TaskOf<QString> send(QString path); // returns the server's name, or an empty text
    QString knownName(const QString &path) const;
    void rename(const QString &path, const QString &name);

    SyncSession &m_session;
    const QString m_UUID;
    const RecordType &m_type;
    const FieldInfo &m_column;
    const char *const m_member;
    const QString m_text;
};
