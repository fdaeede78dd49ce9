#include "storage/sync/PhotoTargets.h"

#include "core/texts/Translator.h"
#include "storage/outbox/Colleagues.h"
#include "storage/outbox/Outbox.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sync/TableSync.h"

namespace {

// What has photos.
struct Kind {
    const RecordType &photos; // the table that tells them
    std::function<PhotoPlaces(Database &database, int record)> places;
    std::function<QString(Database &database, int record)> name; // none if it is gone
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

QString nameOfFacility(Database &database, int seq)
{
    const auto facility = database.Find<DB_Facility>("seq", seq);
    return facility ? facility->name + ' ' + QString::number(seq) : QString();
}

template<class Item> Kind stock(QString Item::*photo, QString Item::*number)
{
    const auto places = [photo](Database &database, int id) {
        PhotoPlaces places(PhotoPlaces::ofStock);
        if (const auto item = database.Find<Item>("id", id))
            places.put(1, WaitingPhotos::pictureAt((*item).*photo));
        return places;
    };
    const auto name = [number](Database &database, int id) {
        const auto item = database.Find<Item>("id", id);
        return item ? item->product_name + ' ' + (*item).*number : QString();
    };
    return {recordType<Item>(), places, name};
}

const Kind &kindOf(const QString &folder)
{
    static const std::map<QString, Kind> kinds{
        {"facility", {recordType<DB_Facility_Pic>(), placesOfFacility, nameOfFacility}},
        {"property", stock(&DB_Asset::property_photo, &DB_Asset::property_no)},
        {"product", stock(&DB_Consumable::product_photo, &DB_Consumable::product_id)}};
    return kinds.at(folder);
}

} // namespace

TaskOf<QStringList> PhotoTargets::find(QStringList waiting)
{
    QStringList order;
    QMap<QString, QMap<int, QStringList>> changes; // by folder and record
    for (const QString &key : waiting) {
        const PhotoChange change = WaitingPhotos::changeOf(key);
        if (WaitingPhotos::isAddress(key))
            changes[change.folder][change.record.toInt()].append(key);
        else
            order.append(key); // of an early version
    }
    for (const auto &[folder, records] : changes.asKeyValueRange()) {
        const Kind &kind = kindOf(folder);
        TableSync table(m_session, kind.photos);
        if (!co_await table.level())
            co_return QStringList();
        for (const auto &[record, keys] : records.asKeyValueRange()) {
            const PhotoPlaces places = kind.places(m_session.database(), record);
            for (const auto &target : places.targets(WaitingPhotos::changesOf(keys))) {
                m_targets.insert(target.change.key, target);
                order.append(target.change.key);
            }
        }
    }
    co_return order;
}

std::optional<int> PhotoTargets::take(const DB_NewData &entry)
{
    const PhotoChange change = WaitingPhotos::changeOf(entry.UUID2);
    const auto target = m_targets.value(entry.UUID2);
    if (target.place > 0 && !target.isThere)
        return target.place;
    if (target.isThere || change.removes) {
        Outbox(m_session.database()).drop(entry);
        return {};
    }
    const QString name = kindOf(change.folder).name(m_session.database(), change.record.toInt());
    if (name.isEmpty())
        return change.place; // the server may know that it is gone
    m_session.held.insert(entry.UUID2);
    if (entry.Account == m_session->workplace.account && !s_told.contains(entry.UUID2)) {
        s_told.insert(entry.UUID2);
        m_held.append(name);
    }
    return {};
}

QString PhotoTargets::heldText(const QString &names)
{
    return Translator::Translate("[[{0}的照片已滿，新照片留在此裝置，有空位時送出]]").replace("{0}", names);
}

void PhotoTargets::tellHeld() const
{
    if (m_held.isEmpty())
        return;
    Colleagues::tell(heldText(m_held.join("、")));
}
