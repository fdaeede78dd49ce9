#pragma once

#include <QMap>
#include <QSet>

class Database;
struct DB_NewData;

// Outbox entries with photos that can't be sent, because others have filled all photo places. They stay on
// this device until there is a free place.
class UnplacedPhotos {
public:
    // `name` of the object with the photos. `photos` is needed if they are in a column of the entry's record.
    void add(const DB_NewData &entry, const QString &name, const QStringList &photos = {});
    bool contains(const QString &UUID) const { return m_photos.contains(UUID); }

    // Notifies the user of their own photos, each once per start of the app, and notes the reason for all of
    // them.
    void tell(Database &database) const;

private:
    struct Photo {
        QString account, name, key;
    };
    QMap<QString, Photo> m_photos;
    static inline QSet<QString> s_told;
};
