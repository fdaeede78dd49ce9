#include "storage/sync/PhotoTargets.h"

#include "platform/time/Clock.h"
#include "storage/outbox/Outbox.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/TableSync.h"
#include "storage/sync/WatchedPhotos.h"

static const QString facilities = "facility";

namespace {

// A kind of object with photos.
struct Kind {
    const RecordType &photos; // the table with the names of the photos
    std::function<PhotoPlaces(Database &database, int record)> places;
};

PhotoPlaces placesOfFacility(Database &database, int seq)
{
    PhotoPlaces places(PhotoPlaces::ofFacility);
    for (const auto &photo : WatchedPhotos::shown(database, seq))
        places.put(photo->pic_order, photo->pic_md5, WaitingPhotos::pictureAt(photo->pic_name));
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
        {facilities, {recordType<DB_Facility_Pic>(), placesOfFacility}},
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
    const QString record = first.key.section('/', 0, 1) + '/';
    waiting.removeIf([&](const QString &key) { return !key.startsWith(record); });
    co_await look(first.folder);
    if (first.folder == facilities && Clock::time() > m_lastOwners + freshSeconds) {
        TableSync owners(m_session, recordType<DB_Facility>()); // others may have deleted the facility
        co_await owners.look();
        m_lastOwners = Clock::time();
    }
    co_return kindOf(first.folder)
        .places(m_session.database(), first.record.toInt())
        .targets(WaitingPhotos::changesOf(waiting))[0];
}

Task PhotoTargets::look(QString folder)
{
    if (m_known.contains(folder))
        co_return;
    TableSync table(m_session, kindOf(folder).photos);
    co_await table.look();
    m_known.insert(folder);
}

Task PhotoTargets::receive(PhotoChange sent, int place)
{
    if (sent.folder != facilities)
        co_return; // these photos only take their place when the row with their name is sent
    m_known.remove(facilities);
    co_await look(facilities);
    Outbox outbox(m_session.database());
    Transaction together(m_session->connection());
    const auto entry = outbox.find(sent.key); // null if the user has replaced the photo meanwhile
    if (entry && !sent.removes)
        WatchedPhotos(m_session).add(*entry, place);
    outbox.settle(recordType<DB_Facility_Pic>());
    together.commit();
}

void PhotoTargets::accept(const RecordType &table, const void *row) const
{
    const QString key = TableMapping::of(table).key(row).toString();
    Outbox outbox(m_session.database());
    for (const PhotoChange &change : sentTo(table, key)) {
        if (isNamed(change))
            outbox.drop(*outbox.find(change.key));
    }
}

void PhotoTargets::check(const RecordType &table) const
{
    if (&table == &recordType<DB_Facility_Pic>())
        return WatchedPhotos(m_session).check();
    for (const PhotoChange &change : sentTo(table)) {
        if (!isNamed(change))
            Outbox(m_session.database()).sendAgain(change.key);
    }
}

QList<PhotoChange> PhotoTargets::sentTo(const RecordType &table, const QString &key) const
{
    const bool isAsset = &table == &recordType<DB_Asset>();
    if (!isAsset && &table != &recordType<DB_Consumable>())
        return {};
    const Outbox outbox(m_session.database());
    QList<PhotoChange> changes = WaitingPhotos::changesOf(
        WaitingPhotos::keys(m_session.database(), isAsset ? "property" : "product", key));
    changes.removeIf([&](const PhotoChange &change) {
        return change.own.isEmpty() || change.removes || !outbox.isSentOnce(change.key);
    });
    return changes;
}

bool PhotoTargets::isNamed(const PhotoChange &sent) const
{
    return kindOf(sent.folder).places(m_session.database(), sent.record.toInt()).has(sent.own[0]);
}
