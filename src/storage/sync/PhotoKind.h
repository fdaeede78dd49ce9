#pragma once

#include "platform/data/RecordType.h"
#include "storage/outbox/PhotoPlaces.h"

#include <functional>

class Database;

// A kind of object with photos. Each kind has its own folder on the server: see PhotoChange::folder.
struct PhotoKind {
    static inline const QString facilities = "facility", assets = "property", consumables = "product";

    static const PhotoKind &of(const QString &folder);

    const RecordType &photos; // the table with the names of the photos
    // The photos of one object, as this device knows them from the server.
    std::function<PhotoPlaces(Database &database, int record)> places;
};
