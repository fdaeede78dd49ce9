#pragma once

#include "storage/database/Database.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/records/NewPhoto.h"

// Pending photos in the outbox. As lists need many of them, the key of an entry describes the change:
// "photo:facility/71/3/add/…". The key is also the address for showing the photo. The photo itself is in a
// file that several entries may share: see NewPhoto.
class WaitingPhotos {
public:
    static PhotoChange changeOf(const QString &key);
    static QList<PhotoChange> changesOf(const QStringList &keys);
    static QString fileOf(const QString &key); // see PhotoChange::file

    // The keys of the pending photo changes of all users of this device, oldest first: those of one record,
    // or of all records in `folder` if `record` is empty. `folder` is the kind of record: see
    // PhotoChange::folder.
    static QStringList keys(Database &database, const QString &folder, const QString &record = {});

    static QString pictureAt(const QString &address); // the picture's name; empty if there is none

    // Returns the key for a change of the picture with this address, or of an empty place. Removes earlier
    // changes of the same picture from the outbox.
    static QString replace(Database &database, PhotoChange change, const QString &address,
                           const NewPhoto &photo);

    static bool isAddress(const QString &address) { return address.startsWith(s_begin); }
    static QString pathOf(const QString &key);
    static QByteArray read(const QString &address); // empty if it is no longer pending
    // The keys of all photos in a database that are pending, or that may have to be sent again.
    static QStringList all(SQLiteConnection &connection);

private:
    static inline const QString s_begin = "photo:";
};
