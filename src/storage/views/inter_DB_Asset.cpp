/*
 * Gives the views an asset together with its inventory counts and its photo. Counts are read from
 * the database on first use and then kept in the object, while photos are read anew on each call.
 * The photo methods turn a place into the address that the user saw and leave the rest to
 * StockPhotos, with the folder for assets.
 */
#include "storage/views/inter_DB_Asset.h"

#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/views/Once.h"
#include "storage/views/StockPhotos.h"

static const QString properties = "property";

std::shared_ptr<inter_DB_Asset> inter_DB_Asset::GetById(int ID)
{
    const auto asset = db_inter::Find_Asset_ByID(ID);
    return asset ? std::make_shared<inter_DB_Asset>(asset) : nullptr;
}

db_inter::List<inter_DB_Asset> inter_DB_Asset::GetByIds(const QList<int> &IDs)
{
    const auto found = db_inter::GetItemsByKey(&DB_Asset::id, IDs);
    List<inter_DB_Asset> views;
    // Follows the order of `IDs`, not that of the database. Unknown ids are skipped, so the result
    // may be shorter, and an id given twice yields two views.
    for (const int id : IDs) {
        if (const auto asset = found.value(id))
            views.append(std::make_shared<inter_DB_Asset>(asset));
    }
    return views;
}

// The counts stay unset here, so Inventory_Checks() reads them later for `yyyyMM`.
inter_DB_Asset::inter_DB_Asset(std::shared_ptr<DB_Asset> dbf, const DateTime2 &yyyyMM)
    : Asset(std::move(dbf)), yyyyMM(yyyyMM)
{}

inter_DB_Asset::inter_DB_Asset(std::shared_ptr<DB_Asset> dbf, const DateTime2 &yyyyMM,
                               const List<DB_Asset_Inventory_Record> &inventory_Checks)
    : Asset(std::move(dbf)), yyyyMM(yyyyMM), m_Inventory_Checks(inventory_Checks)
{
    // Unsent counts come first.
    const auto age = [](const auto &count) { return count->id > 0 ? -count->id : INT_MIN; };
    // Sorts by ascending key, so the newest id is first among the sent ones: ids 4, 0 and 9 have
    // the keys -4, INT_MIN and -9 and end up as 0, 9, 4. Being stable, the sort keeps the given
    // order of several unsent counts.
    std::ranges::stable_sort(*m_Inventory_Checks, {}, age);
}

std::strong_ordering inter_DB_Asset::operator<=>(const inter_DB_Asset &other) const
{
    return Asset->id <=> other.Asset->id;
}

db_inter::List<DB_Asset_Inventory_Record> &inter_DB_Asset::Inventory_Checks()
{
    // Returns a reference to the kept list: it is valid as long as this view, and counts added to
    // the database later don't appear in it.
    return once(m_Inventory_Checks, [this] { return db_inter::Get_Inventory_Check_Record(*Asset, yyyyMM); });
}

db_inter::List<DB_Asset_Inventory_Record> &inter_DB_Asset::Alltime_Inventory_Checks()
{
    return once(m_Alltime_Inventory_Checks,
                [this] { return db_inter::Get_Alltime_Inventory_Check_Records(*Asset); });
}

QString inter_DB_Asset::AssetPicturePath(const QString &IN) { return StockPhotos::address(properties, IN); }

QList<PhotoSlot> inter_DB_Asset::GetFacilityPics() const
{
    // The result has one entry per item, so [0] exists even if the asset has no photo.
    return StockPhotos::list(properties, {{Asset->id, Asset->property_photo}})[0];
}

QList<QList<PhotoSlot>> inter_DB_Asset::GetFacilityPics(const List<inter_DB_Asset> &Assets)
{
    // One call for all assets, because each call of StockPhotos::list reads the waiting keys of
    // the folder.
    QList<std::pair<int, QString>> items;
    for (const auto &each : Assets)
        items.append({each->Asset->id, each->Asset->property_photo});
    return StockPhotos::list(properties, items);
}

void inter_DB_Asset::UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen)
{
    UploadFacilityPic(I, NewPhoto(file), Seen);
}

void inter_DB_Asset::UploadFacilityPic(int I, const NewPhoto &photo, const QList<PhotoSlot> *Seen)
{
    // `Seen` should be the list that the user had on screen, as the photo may have changed since.
    // Without it, the current photos are used. If there is none at place `I`, the address is
    // empty.
    const QString seen = PhotoSlot::addressAt(Seen ? *Seen : GetFacilityPics(), I);
    StockPhotos::add(properties, Asset->id, seen, photo);
}

void inter_DB_Asset::DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen)
{
    const QString seen = PhotoSlot::addressAt(Seen ? *Seen : GetFacilityPics(), I);
    // If the row still exists, this also overwrites *Asset with its current state, so unsaved
    // changes to the asset are lost.
    StockPhotos::remove(properties, *Asset, &DB_Asset::property_photo, seen);
}

std::shared_ptr<DB_Asset_Location> inter_DB_Asset::Get_location_no() const
{
    return db_inter::Find_Location_ByID(Asset->location_no);
}

DisplayName2 inter_DB_Asset::GetDisplayName2(bool Display_seq, bool, bool Display_name) const
{
    return {.text = DisplayName2::tagged(Display_seq ? Asset->property_no + ' ' : "", "",
                                         Display_name ? Asset->product_name : "")};
}
