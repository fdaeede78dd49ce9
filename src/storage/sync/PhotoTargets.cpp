#include "storage/sync/PhotoTargets.h"

#include "storage/outbox/Outbox.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sync/TableSync.h"

namespace {

// A kind of object with photos.
struct Kind {
    const RecordType &photos; // the table with the names of the photos
    std::function<PhotoPlaces(Database &database, int record)> places;
};

PhotoPlaces placesOfFacility(Database &database, int seq)
{
    PhotoPlaces places(PhotoPlaces::ofFacility);
    for (const auto &photo : database.GetItems<DB_Facility_Pic>(
             {"select * from \"DB_Facility_Pic\" where equip_seq = ?", {seq}})) {
        if (photo->IsShown())
            places.put(photo->pic_order, photo->pic_md5);
    }
    return places;
}

template<class Item> Kind stock(QString Item::*photo)
{
    const auto places = [photo](Database &database, int id) {
        PhotoPlaces places(PhotoPlaces::ofStock);
        if (const auto item = database.Find<Item>("id", id))
            places.put(1, WaitingPhotos::pictureAt((*item).*photo));
        return places;
    };
    return {recordType<Item>(), places};
}

const Kind &kindOf(const QString &folder)
{
    static const std::map<QString, Kind> kinds{
        {"facility", {recordType<DB_Facility_Pic>(), placesOfFacility}},
        {"property", stock(&DB_Asset::property_photo)},
        {"product", stock(&DB_Consumable::product_photo)}};
    return kinds.at(folder);
}

} // namespace

TaskOf<PhotoPlaces::Target> PhotoTargets::next(QStringList waiting)
{
    const PhotoChange first = WaitingPhotos::changeOf(waiting[0]);
    // In entries of the first versions of the app, the key doesn't describe the change.
    if (!WaitingPhotos::isAddress(first.key))
        co_return PhotoPlaces::Target{first, first.place};
    QStringList ofRecord;
    for (const QString &key : waiting) {
        const PhotoChange change = WaitingPhotos::changeOf(key);
        if (change.folder == first.folder && change.record == first.record)
            ofRecord.append(key);
    }
    const Kind &kind = kindOf(first.folder);
    // Photos of facilities take their place when they are uploaded, so the places must be downloaded before
    // each one. Other photos only take their place when the row with their name is sent.
    if (&kind.photos == &recordType<DB_Facility_Pic>() || !m_known.contains(first.folder)) {
        TableSync table(m_session, kind.photos);
        co_await table.look();
        if (&kind.photos == &recordType<DB_Facility_Pic>()) { // others may have deleted the facility
            TableSync facilities(m_session, recordType<DB_Facility>());
            co_await facilities.look();
        }
        m_known.insert(first.folder);
    }
    co_return kind.places(m_session.database(), first.record.toInt())
        .targets(WaitingPhotos::changesOf(ofRecord))[0];
}

void PhotoTargets::check(const RecordType &table) const
{
    Database &database = m_session.database();
    Outbox outbox(database);
    for (const QString &key : outbox.sent(table)) {
        const PhotoChange change = WaitingPhotos::changeOf(key);
        if (WaitingPhotos::isAddress(key) && !change.own.isEmpty() && !change.removes &&
            !kindOf(change.folder).places(database, change.record.toInt()).has(change.own[0]))
            outbox.sendAgain(key);
    }
}
