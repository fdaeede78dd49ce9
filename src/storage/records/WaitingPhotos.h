#pragma once

#include "storage/database/Database.h"
#include "storage/outbox/PhotoPlaces.h"

// Photos that wait in the outbox. They are large, and lists ask for many at once, so the key of such an entry
// tells what it is for: "photo:facility/71/3/add/…". It is also the address under which the photo is shown.
class WaitingPhotos {
public:
    static PhotoChange changeOf(const QString &key);
    static QList<PhotoChange> changesOf(const QStringList &keys);

    // The keys of what waits for all photos of this folder or record, oldest first.
    static QStringList keys(Database &database, const QString &folder, const QString &record = {});

    static QString pictureAt(const QString &address); // its name, empty if there is none

    // The key for a change of the picture with this address, or of a place without one. What waits for the
    // same picture leaves the outbox.
    static QString replace(Database &database, PhotoChange change, const QString &address,
                           const QByteArray &file);

    static bool isAddress(const QString &address) { return address.startsWith(s_begin); }
    static QByteArray read(const QString &address); // empty if it doesn't wait any more

private:
    static inline const QString s_begin = "photo:";
};
