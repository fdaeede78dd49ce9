#pragma once

#include "core/net/ServerCommunicator.h"
#include "storage/sync/SyncSession.h"

struct DB_NewData;

// Sends the photos of a waiting record. Each local path is replaced with the name that the server returns,
// and saved immediately. If a file no longer exists, its path is removed, and the author is notified.
class PhotoUpload {
public:
    PhotoUpload(SyncSession &session, const DB_NewData &entry, const RecordType &type, const char *column,
                const char *member = nullptr);

    // Set by the record classes: which names are local paths, how a file is sent, and how its name is read
    // from the response. Without `fill`, the record stays waiting. If the server's names contain a slash, use
    // PhotoName::isLocal(): otherwise, photos that were sent count as files on this device.
    std::function<bool(const QString &name)> isLocal = [](const QString &name) {
        return name.contains('/') || name.contains('\\');
    };
    QString route;
    std::function<void(Tovrin::ServerCommunicator &request, const QString &path)> fill;
    std::function<QString(const Tovrin::ServerCommunicator &request)> nameOf;
    bool isShared = false; // several records use the same photo

    QStringList paths() const; // photos that haven't been sent
    TaskOf<bool> run();        // false if a photo couldn't be sent
    void dropLost();           // only removes the photos whose files no longer exist

    // Deletes an entry that consists of a single photo, which can't be sent. If its file no longer exists,
    // the author is notified.
    static void drop(Database &database, const DB_NewData &entry, const RecordType &type,
                     const QString &path);

private:
    TaskOf<QString> send(QString path); // returns the server's name, or an empty text after an error
    QString knownName(const QString &path) const;
    void rename(const QString &path, const QString &name); // without a name, removes the photo
    bool changesNothing(const DB_NewData &entry) const;

    SyncSession &m_session;
    const QString m_UUID;
    const RecordType &m_type;
    const FieldInfo &m_column;
    const char *const m_member;
    const QString m_text;
};
