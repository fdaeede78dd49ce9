#pragma once

#include <QMap>
#include <QSet>

struct DB_NewData;

// Outbox entries with photos that can't be sent, because others have filled all photo places. They stay on
// this device until there is a free place.
class UnplacedPhotos {
public:
    void add(const DB_NewData &entry, const QString &name); // `name` of the object with the photos
    bool contains(const QString &UUID) const { return m_photos.contains(UUID); }

    // Notifies the user of their own photos, once per start of the app.
    void tell(const QString &account) const;

private:
    struct Photo {
        QString account, name;
    };
    QMap<QString, Photo> m_photos;
    static inline QSet<QString> s_told;
};
