#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/RecordType.h"
#include "storage/outbox/PhotoPlaces.h"

class Database;
struct DB_NewData;
struct DB_TableBase;

namespace Tovrin {
class ServerCommunicator;
}

struct PhotoKindFacts {
    QString folder;            // on the server: see PhotoChange::folder
    const RecordType &entries; // the class of the outbox entries
    const RecordType &photos;  // the table with the names of the photos
    const RecordType &owners;  // the table of the objects; may be the same
    int placeCount;            // of each object
    QString route;             // of the upload
    // True if the server puts a photo into its place when it receives the photo: see WatchedPhotos. Otherwise
    // the photo takes its place when the row with its name is sent: see AcceptedPhotos.
    bool isPlacedAtOnce;
};

// A kind of object whose photos have their own outbox entries: facilities, assets or consumables. Everything
// that differs between them when these entries are sent is in PhotoKind.cpp. A further kind needs a class
// there, which is added to all(), and a record class for its entries with the column `upload_img`.
class PhotoKind : public PhotoKindFacts {
public:
    static const std::vector<const PhotoKind *> &all();
    static const PhotoKind &of(const QString &folder);
    static const PhotoKind &of(const DB_NewData &entry);

    virtual ~PhotoKind() = default;

    struct Photo {
        int place;
        QString picture;   // its name on the server
        QString file = {}; // the name of its file, if that differs
        // Only for photos that are placed at once:
        DateTime time = {}; // of its last change
        QString user = {};  // the account that has made this change
    };
    // The photos of one object, as this device knows them from the server.
    virtual QList<Photo> shown(Database &database, int object) const = 0;
    PhotoPlaces placesOf(Database &database, int object) const;

    // `record` is that of an outbox entry. setPlace() changes its place, because others may have taken the
    // one that the user has chosen. Changes with the same placeName() must be sent in their order.
    virtual void setPlace(DB_TableBase &record, const QString &key, int place) const = 0;
    virtual QString placeName(const DB_TableBase &record) const = 0;
    virtual void fill(Tovrin::ServerCommunicator &request, const DB_TableBase &record) const = 0;
    // Called after the server has accepted the photo.
    virtual void accept(Database &database, const DB_NewData &entry, const DB_TableBase &record,
                        const Tovrin::ServerCommunicator &request) const = 0;

protected:
    explicit PhotoKind(PhotoKindFacts facts) : PhotoKindFacts(std::move(facts)) {}
};
