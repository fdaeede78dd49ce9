#pragma once

#include <QMap>
#include <QSet>

struct DB_NewData;

// Entries of the outbox with a photo for which others left no place. They wait for them, not for the server.
class HeldPhotos {
public:
    void add(const DB_NewData &entry, const QString &name); // of what has no place for it
    bool contains(const QString &UUID) const { return m_photos.contains(UUID); }

    void tell(const QString &account) const; // of what this user took, once in each start of the app

private:
    struct Photo {
        QString account, name;
    };
    QMap<QString, Photo> m_photos;
    static inline QSet<QString> s_told;
};
