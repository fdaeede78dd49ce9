#include "storage/sync/PhotoKind.h"

#include "storage/database/Database.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sync/WatchedPhotos.h"

static PhotoPlaces placesOfFacility(Database &database, int seq)
{
    PhotoPlaces places(PhotoPlaces::ofFacility);
    for (const auto &photo : WatchedPhotos::shown(database, seq))
        places.put(photo->pic_order, photo->pic_md5, WaitingPhotos::pictureAt(photo->pic_name));
    return places;
}

template<class Item> static PhotoKind stock(QString Item::*photo)
{
    const auto places = [photo](Database &database, int id) {
        PhotoPlaces places(PhotoPlaces::ofStock);
        if (const auto item = database.Find<Item>("id", id))
            places.put(1, WaitingPhotos::pictureAt((*item).*photo));
        return places;
    };
    return {recordType<Item>(), places};
}

const PhotoKind &PhotoKind::of(const QString &folder)
{
    static const std::map<QString, PhotoKind> kinds{
        {facilities, {recordType<DB_Facility_Pic>(), placesOfFacility}},
        {assets, stock(&DB_Asset::property_photo)},
        {consumables, stock(&DB_Consumable::product_photo)}};
    return kinds.at(folder);
}
