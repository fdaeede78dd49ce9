/*
 * Collects what pages show about one facility: maintenance, patrols, counts, its replacement and
 * its photos. The lists are optionals that stay unset until their accessor first runs, so changing
 * the month or the day resets just the list that depends on it. Photos of one or many facilities
 * come from photosOf(), which lays waiting changes over the stored photos. Uploads and deletions
 * share one path, which stores the waiting photo and its change record in one transaction.
 */
#include "storage/views/inter_DB_Facility.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/queries/ListRecords.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/Once.h"

REFLECT(inter_DB_Facility::Facility_property)

static const QString folder = "facility";

using View = std::shared_ptr<inter_DB_Facility>;

// Turns a lookup's result list into one view. Further matches are ignored, and no match gives
// null.
static View first(const db_inter::List<DB_Facility> &found, const DateTime2 &yyyyMM = {})
{
    return found.isEmpty() ? nullptr : std::make_shared<inter_DB_Facility>(found[0], yyyyMM);
}

View inter_DB_Facility::GetById(int ID, const DateTime2 &yyyyMM)
{
    return first(db_inter::Find_Facilities_ByID(ID), yyyyMM);
}

db_inter::List<inter_DB_Facility> inter_DB_Facility::GetByIds(const QList<int> &IDs)
{
    const auto found = db_inter::GetItemsByKey(&DB_Facility::seq, IDs);
    List<inter_DB_Facility> views;
    // Walking `IDs` and not the found rows keeps the caller's order and repeats: 5, 9, 5 gives
    // three views. The deleted state is tested here because the lookup by key doesn't ask for it.
    for (const int id : IDs) {
        if (const auto facility = found.value(id); facility && facility->is_del != "1")
            views.append(std::make_shared<inter_DB_Facility>(facility));
    }
    return views;
}

View inter_DB_Facility::GetByGuid(const QString &ID)
{
    return first(db_inter::Find_Facilities_ByGuidPOC(ID));
}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM)
    : Facility(std::move(dbf)), m_yyyyMM(yyyyMM)
{}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf,
                                     const List<DB_Inventory_Check_Record> &inventory_Checks)
    : Facility(std::move(dbf)), m_Inventory_Checks(inventory_Checks)
{}

// `maintenance` must be the schedules of `yyyyMM`, because Maintenance() returns them as they are
// until Set_yyyyMM() clears them.
inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM,
                                     const List<Facility_Pair_Maintenance> &maintenance)
    : Facility(std::move(dbf)), m_yyyyMM(yyyyMM), m_Maintenance(maintenance)
{}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime &yyyyMMdd,
                                     const List<Facility_Pair_Patrol> &patrol)
    : Facility(std::move(dbf)), m_yyyyMMdd(yyyyMMdd), m_Patrol(patrol)
{}

std::strong_ordering inter_DB_Facility::operator<=>(const inter_DB_Facility &other) const
{
    return Facility->seq <=> other.Facility->seq;
}

void inter_DB_Facility::Set_yyyyMM(const DateTime2 &period)
{
    m_yyyyMM = period;
    // Without this, Maintenance() would go on returning the schedules of the old month. A
    // reference that it returned earlier must not be used after the reset.
    m_Maintenance.reset();
}

void inter_DB_Facility::Set_yyyyMMdd(const DateTime2 &day)
{
    m_yyyyMMdd = day;
    m_Patrol.reset();
}

db_inter::List<Facility_Pair_Maintenance> &inter_DB_Facility::Maintenance()
{
    return once(m_Maintenance,
                [this] { return db_inter::Get_Facility_Pair_Maintenance(Facility, m_yyyyMM); });
}

DateTime2 inter_DB_Facility::LastDueMonth() const
{
    // Tries the current month first and then goes back one month at a time, without touching the
    // view's own period or cached list. If no month has maintenance, the result is the oldest one
    // tried: in March, that is April of the year before.
    const DateTime now = DateTime::now();
    DateTime2 month;
    for (int back = 0; back < 12; ++back) {
        // Day 5 exists in every month, so stepping back can't land on a missing day, as it could
        // from the 31st.
        month = DateTime2(DateTime(now.year(), now.month(), 5).addMonths(-back));
        if (!db_inter::Get_Facility_Pair_Maintenance(Facility, month).isEmpty())
            break;
    }
    return month;
}

db_inter::List<Facility_Pair_Patrol> &inter_DB_Facility::Patrol()
{
    return once(m_Patrol, [this] { return db_inter::Get_Facility_Pair_Patrol(Facility, m_yyyyMMdd); });
}

std::optional<db_inter::List<DB_Inventory_Check_Record>> &inter_DB_Facility::Inventory_Checks()
{
    // Nullopt is also the state before the first read, so an ended stocktaking is looked up again
    // on each call.
    if (!m_Inventory_Checks)
        m_Inventory_Checks = db_inter::Get_Inventory_Check_Record(*Facility);
    return m_Inventory_Checks;
}

std::shared_ptr<DB_Inventory_Check_Record> inter_DB_Facility::Inventory_Check()
{
    const auto &counts = Inventory_Checks();
    return counts ? counts->value(0) : nullptr;
}

db_inter::List<DB_Inventory_Check_Record> &inter_DB_Facility::Alltime_Inventory_Checks()
{
    return once(m_Alltime_Inventory_Checks,
                [this] { return db_inter::Get_Alltime_Inventory_Check_Records(*Facility); });
}

db_inter::List<DB_Patrol_Check_Log> &inter_DB_Facility::Alltime_Patrol_Check_Log()
{
    return once(m_Alltime_Patrol_Check_Log,
                [this] { return db_inter::Get_Alltime_Patrol_Check_Logs(*Facility); });
}

View inter_DB_Facility::GetActiveFacility()
{
    // Both conditions are needed: a group of 12 with "y" or "Y" leads to the active facility found
    // for 12, while the same group with "N" gives this view itself.
    const bool isReplaced = Facility->replace_group > 0 && Facility->replace_YN.toUpper() == "Y";
    // The replacement is a new view without a period or cached lists. shared_from_this() requires
    // that this object is already owned by a shared_ptr; otherwise it throws.
    return isReplaced ? first(db_inter::Find_Facilities_ByID_Active(Facility->replace_group))
                      : shared_from_this();
}

TextMap<inter_DB_Facility::Facility_property> inter_DB_Facility::GetExtraProps() const
{
    using Properties = TextMap<Facility_property>;
    if (Facility->properties.isEmpty())
        return {};
    // If the conversion yields no value, the page gets an empty map.
    return J_ServerResponseBase_Convert::ToV2<Properties>(Facility->properties).value_or(Properties());
}

// The result has no key for a facility with neither photos nor changes, so callers read it with
// value(), which then gives an empty list.
QHash<int, QList<PhotoSlot>> inter_DB_Facility::photosOf(const QList<int> &facilities)
{
    const QString server = MainSetting::Remote_Server() +
                           SettingFile::Setting<MainSetting>().Remote_Facilities_Attachment +
                           QString::number(OAuthController::COMID()) + '/';
    QHash<int, QList<PhotoSlot>> photos;
    for (const auto &photo : db_inter::GetItemsIn<DB_Facility_Pic>(
             SqlBuilder().select("*").from<DB_Facility_Pic>("t").where("t.is_del = ?", {0}).orderBy("t.id"),
             "t.equip_seq", facilities)) {
        if (!photo->IsShown())
            continue;
        // The first two characters of the checksum name the subfolder: "ab12" with the extension
        // "jpg" ends in ab/ab12.jpg.
        const QString address = server + photo->pic_md5.left(2) + '/' + photo->pic_md5 + '.' + photo->pic_ext;
        photos[photo->equip_seq].append({photo->pic_order, address, address});
    }
    // The key search is narrowed only for a single facility. With several, `waiting` may also
    // contain facilities that weren't asked for; the callers don't look those up.
    const QString whose = facilities.size() == 1 ? QString::number(facilities[0]) : QString();
    QHash<int, QStringList> waiting;
    for (const QString &key : WaitingPhotos::keys(*DB_TableBase_rsc::I(), folder, whose))
        waiting[WaitingPhotos::changeOf(key).record.toInt()].append(key);
    // value() gives an empty list for a facility without stored photos, so its first photo appears
    // while it is still waiting.
    for (const auto &[facility, changes] : waiting.asKeyValueRange())
        photos[facility] = PhotoSlot::withChanges(photos.value(facility), changes, MAX_PIC);
    return photos;
}

QList<PhotoSlot> inter_DB_Facility::GetFacilityPics() const
{
    return photosOf({Facility->seq}).value(Facility->seq);
}

QList<QList<PhotoSlot>> inter_DB_Facility::GetFacilityPics(const List<inter_DB_Facility> &Facilities)
{
    QList<int> keys;
    for (const auto &each : Facilities)
        keys.append(each->Facility->seq);
    const auto photos = photosOf(keys);
    QList<QList<PhotoSlot>> all;
    // Gives one entry per facility in the given order, empty where there is no photo, so callers
    // can match the two lists by index.
    for (const int key : std::as_const(keys))
        all.append(photos.value(key));
    return all;
}

void inter_DB_Facility::UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen) const
{
    UploadFacilityPic(I, NewPhoto(file), Seen);
}

void inter_DB_Facility::UploadFacilityPic(int I, const NewPhoto &photo, const QList<PhotoSlot> *Seen) const
{
    const auto database = DB_TableBase_rsc::I();
    // Read before the new photo is stored; afterwards GetFacilityPics() would already include this
    // change.
    const QString seen = PhotoSlot::addressAt(Seen ? *Seen : GetFacilityPics(), I);
    DB_Facility_Pic_NewPost change;
    change.comid = QString::number(Facility->comid);
    change.seq = QString::number(Facility->seq);
    change.ausername = OAuthController::User().account;
    // A photo without a name stands for a deletion, which is how DeleteFacilityPic() uses this
    // method.
    change.act = photo.name.isEmpty() ? "delpic" : "add";
    // Keeps the waiting photo and its change record together: if replace() or Save() throws,
    // commit() isn't reached.
    Transaction together(database->connection());
    change.UUID = WaitingPhotos::replace(*database, {folder, change.seq, I}, seen, photo);
    // The place is read back from the key that replace() returned, so the record and the waiting
    // photo name the same one.
    change.I = QString::number(WaitingPhotos::changeOf(change.UUID).place);
    db_inter::Save(change);
    together.commit();
}

void inter_DB_Facility::DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen) const
{
    UploadFacilityPic(I, NewPhoto(), Seen);
}

QStringList db_inter::Get_Maintenance_CompanyNames(const List<inter_DB_Facility> &Facilities)
{
    List<Facility_Pair_Maintenance> items;
    // Uses the period of each view. A list that is already cached costs no query, and the others
    // are read here one facility at a time.
    for (const auto &facility : Facilities)
        items.append(facility->Maintenance());
    return ListRecords::vendors(items);
}
