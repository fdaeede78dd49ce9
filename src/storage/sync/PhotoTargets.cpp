#include "storage/sync/PhotoTargets.h"

#include "storage/database/DB_SentEdit.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/SentEdits.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sync/TableSync.h"

namespace {

// A kind of object with photos.
struct Kind {
    const RecordType &photos; // the table with the names of the photos
    std::function<PhotoPlaces(Database &database, int record)> places;
};

QList<std::shared_ptr<DB_Facility_Pic>> shownPhotos(Database &database, int seq)
{
    auto photos =
        database.GetItems<DB_Facility_Pic>({"select * from \"DB_Facility_Pic\" where equip_seq = ?", {seq}});
    photos.removeIf([](const auto &photo) { return !photo->IsShown(); });
    return photos;
}

PhotoPlaces placesOfFacility(Database &database, int seq)
{
    PhotoPlaces places(PhotoPlaces::ofFacility);
    for (const auto &photo : shownPhotos(database, seq))
        places.put(photo->pic_order, photo->pic_md5);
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
    if (&table == &recordType<DB_Facility_Pic>())
        return checkFacilities();
    Database &database = m_session.database();
    Outbox outbox(database);
    for (const QString &key : outbox.sent(table)) {
        const PhotoChange change = WaitingPhotos::changeOf(key);
        if (WaitingPhotos::isAddress(key) && !change.own.isEmpty() && !change.removes &&
            !kindOf(change.folder).places(database, change.record.toInt()).has(change.own[0]))
            outbox.sendAgain(key);
    }
}

// On a slow line, a photo travels for half a minute, so others may fill the same place at the same time. The
// one that arrives last then replaces the other.
void PhotoTargets::checkFacilities() const
{
    const RecordType &type = recordType<DB_Facility_Pic_NewPost>();
    Database &database = m_session.database();
    SentEdits sent(database);
    const SqlBuilder photos( // without the pictures themselves
        R"(select "UUID2", "Key", "Time" from "DB_SentEdit" where "Table" = ? order by rowid)", {type.name});
    for (const auto &photo : database.GetItems<DB_SentEdit>(photos)) {
        const PhotoChange change = WaitingPhotos::changeOf(photo->UUID2);
        std::shared_ptr<DB_Facility_Pic> own, other;
        for (const auto &shown : shownPhotos(database, change.record.toInt())) {
            if (shown->pic_md5 == change.own.value(0))
                own = shown;
            else if (QString::number(shown->pic_order) == photo->Key)
                other = shown;
        }
        const bool isKnown = photo->Time.isSet();
        const bool isOverwritten =
            other && (!isKnown || other->sync_time <= photo->Time.addSeconds(SentEdits::photoSeconds));
        if (own && !isKnown) {
            database.Execute(
                {R"(update "DB_SentEdit" set "Time" = ? where "UUID2" = ?)", {own->sync_time, photo->UUID2}});
        } else if (!own && !isOverwritten) { // removed or replaced on purpose
            database.Execute({R"(delete from "DB_SentEdit" where "UUID2" = ?)", {photo->UUID2}});
        } else if (!own && m_session.mayRestore(photo->UUID2)) {
            m_session.countRestored(photo->UUID2);
            sent.sendAgain(photo->UUID2);
        }
    }
    sent.settle(type, SentEdits::photoSeconds);
}
