/*
 * Describes how facility photos and stock photos differ in where they are stored, which form
 * fields carry them, and what happens once the server has accepted them. One constant object per
 * kind holds these facts, and the of() functions find it by folder or by outbox entry. For an
 * entry, setPlace() has to come before placeName() and fill(), because for facilities these read
 * the place and key that it writes. The objects keep no state between calls: what changes is in
 * the database or in the record that is passed in.
 */
#include "storage/sync/PhotoKind.h"

#include "core/net/ServerCommunicator.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Saving.h"
#include "storage/outbox/Sending.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/SyncForm.h"

using Tovrin::ServerCommunicator;

namespace {

// Each facility photo has its own row in DB_Facility_Pic, so one facility can show several, told
// apart by their pic_order.
class PhotosOfFacilities : public PhotoKind {
    using Entry = DB_Facility_Pic_NewPost;

public:
    PhotosOfFacilities()
        : PhotoKind({.folder = "facility",
                     .entries = recordType<Entry>(),
                     .photos = recordType<DB_Facility_Pic>(),
                     .owners = recordType<DB_Facility>(),
                     .placeCount = PhotoPlaces::ofFacility,
                     .route = "v1/image/api-upload-facility",
                     .isPlacedAtOnce = true})
    {}

    QList<Photo> shown(Database &database, int seq) const override
    {
        QList<Photo> shown;
        for (const auto &photo : database.GetItems<DB_Facility_Pic>(
                 {"select * from \"DB_Facility_Pic\" where equip_seq = ?", {seq}})) {
            // A row that isn't shown must be left out here, or it would take up a place in
            // placesOf().
            if (photo->IsShown())
                shown.append({photo->pic_order, photo->pic_md5, WaitingPhotos::pictureAt(photo->pic_name),
                              photo->sync_time, photo->e_user});
        }
        return shown;
    }

    void setPlace(DB_TableBase &record, const QString &key, int place) const override
    {
        auto &photo = static_cast<Entry &>(record);
        photo.I = QString::number(place);
        photo.UUID = key; // the record has an earlier one if it is sent again
    }

    QString placeName(const DB_TableBase &record) const override
    {
        // Facility 15 with place 2 gives "15/2". The place is the one that setPlace() has written,
        // not necessarily the one in the saved entry.
        const auto &photo = static_cast<const Entry &>(record);
        return photo.seq + '/' + photo.I;
    }

    void fill(ServerCommunicator &request, const DB_TableBase &record) const override
    {
        const auto &photo = static_cast<const Entry &>(record);
        request.AddPostForm("comid", photo.comid);
        request.AddPostForm("equips", photo.seq);
        request.AddPostForm("ausername", photo.ausername);
        request.AddPostForm("act", photo.act);
        request.AddPostForm("picnum", photo.I);
        // Any action other than "add", in whatever case, needs only the place and the account, so
        // no picture is sent.
        if (photo.act.compare(u"add", Qt::CaseInsensitive) != 0)
            return;
        request.AddPostForm("base64", QString::fromLatin1(photo.upload_img.toBase64()));
        // The file name is derived from the key, so the record must have the key of the current
        // entry by now.
        request.AddPostForm("fname", WaitingPhotos::fileOf(photo.UUID));
    }

    void accept(Database &database, const DB_NewData &entry, const DB_TableBase &,
                const ServerCommunicator &request) const override
    {
        // The photo already has its place on the server, so the row in the response is handed over
        // together with the entry.
        Sending(database).accept(entry, photos, SyncForm::rowIn(request, photos).get());
    }
};

// The photos of assets or consumables. The name of a photo is in a column of the object's row.
template<class Item> class PhotosOfStock : public PhotoKind {
    using Entry = DB_Asset_Pic_NewPost;

public:
    // `name` points to the column of Item that contains the photo's name. It is the only thing in
    // which assets and consumables differ here, apart from their folder and table.
    PhotosOfStock(const QString &folder, QString Item::*name)
        : PhotoKind({.folder = folder,
                     .entries = recordType<Entry>(),
                     .photos = recordType<Item>(),
                     .owners = recordType<Item>(),
                     .placeCount = PhotoPlaces::ofStock,
                     .route = "v1/sync/api-upload-picture",
                     .isPlacedAtOnce = false}),
          m_name(name)
    {}

    QList<Photo> shown(Database &database, int id) const override
    {
        const auto item = database.Find<Item>("id", id);
        // An existing item always gives one photo at place 1, even if its column is empty. An item
        // that isn't found gives an empty list.
        return item ? QList<Photo>{{1, WaitingPhotos::pictureAt((*item).*m_name)}} : QList<Photo>();
    }

    void setPlace(DB_TableBase &, const QString &, int) const override {} // there is only one

    QString placeName(const DB_TableBase &record) const override
    {
        // Item 12 in the folder "property" gives "property/12". The folder is needed because an
        // asset and a consumable can have the same number.
        const auto &photo = static_cast<const Entry &>(record);
        return photo.folder + '/' + QString::number(photo.item);
    }

    void fill(ServerCommunicator &request, const DB_TableBase &record) const override
    {
        const auto &photo = static_cast<const Entry &>(record);
        request.AddPostForm("comid", photo.comid);
        request.AddPostForm("companyid", photo.companyid);
        request.AddPostForm("folder", photo.folder);
        request.AddFile("file", photo.filename, photo.upload_img);
    }

    // Saves the photo's name in the current row, which is sent with its table.
    void accept(Database &database, const DB_NewData &entry, const DB_TableBase &record,
                const ServerCommunicator &) const override
    {
        const auto &photo = static_cast<const Entry &>(record);
        // The check that the entry still exists and the writes that rely on it belong to one
        // transaction. Both early returns come before the first write.
        Transaction together(database.connection());
        if (!Outbox(database).find(entry.UUID2))
            return; // the user has removed the photo meanwhile
        const auto item = database.Find<Item>("id", photo.item);
        if (!item)
            return; // it was deleted: the next attempt blocks the entry and notifies the user
        (*item).*m_name = photo.filename;
        Saving(database).saveAfter(entry, *item);
        Sending(database).accept(entry, photos, nullptr);
        // It may have waited for a free place, which others may take again at the same moment.
        database.Execute({R"(update "DB_NewData" set "Repeats" = 0 where "UUID2" = ?)", {entry.UUID2}});
        // The name in the row, the accepted entry and the reset counter become valid together, or
        // not at all.
        together.commit();
    }

private:
    QString Item::*const m_name;
};

} // namespace

const std::vector<const PhotoKind *> &PhotoKind::all()
{
    // These objects are created on the first call and live until the program ends, so the pointers
    // in the list and the references from of() stay valid.
    static const PhotosOfFacilities facilities;
    // The class is deduced from the column: a member of DB_Asset makes this a
    // PhotosOfStock<DB_Asset>.
    static const PhotosOfStock assets("property", &DB_Asset::property_photo);
    static const PhotosOfStock consumables("product", &DB_Consumable::product_photo);
    static const std::vector<const PhotoKind *> kinds{&facilities, &assets, &consumables};
    return kinds;
}

const PhotoKind &PhotoKind::of(const QString &folder)
{
    // The list contains pointers, and the projection reads the folder through each of them. The
    // comparison is case-sensitive.
    const auto kind = std::ranges::find(all(), folder, &PhotoKind::folder);
    if (kind == all().end())
        throw std::runtime_error("There are no photos of the kind " + folder.toStdString());
    return **kind;
}

const PhotoKind &PhotoKind::of(const DB_NewData &entry)
{
    if (WaitingPhotos::isAddress(entry.UUID2))
        return of(WaitingPhotos::changeOf(entry.UUID2).folder);
    // In entries of the first versions of the app, the key doesn't describe the change.
    const auto &stock = recordType<DB_Asset_Pic_NewPost>();
    // Assets and consumables share one entry class, so the type only separates them from
    // facilities. The folder inside the record decides between the two.
    if (entry._Type != stock.name)
        return of("facility");
    return of(std::static_pointer_cast<DB_Asset_Pic_NewPost>(entry.Record(stock))->folder);
}

PhotoPlaces PhotoKind::placesOf(Database &database, int object) const
{
    // Starts with the number of places that this kind has, and fills in the photos known on this
    // device. For stock, `file` is empty, as shown() doesn't set it.
    PhotoPlaces places(placeCount);
    for (const Photo &photo : shown(database, object))
        places.put(photo.place, photo.picture, photo.file);
    return places;
}
