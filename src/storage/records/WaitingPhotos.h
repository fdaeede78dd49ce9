#pragma once

#include "storage/database/Database.h"

// What somebody did to one place of a record's photos. Until it is sent, others may work there as well: it is
// for the picture that he saw, and for no other. Pictures go by the names of their files, without endings.
struct PhotoChange {
    QString folder; // "facility", "property" or "product"
    QString record; // its key
    int place = 1;
    bool removes = false;
    QString seen = unknown;
    QStringList own = {}; // the new picture, then those that waited before it and may have arrived

    static inline const QString unknown = "?"; // entries of earlier versions don't tell what was there
};

// Photos that wait in the outbox. They are large, and lists ask for many at once, so the key of such an entry
// tells what it is for: "photo:facility/71/3/add/…". It is also the address under which the photo is shown.
class WaitingPhotos {
public:
    static PhotoChange changeOf(const QString &key);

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
