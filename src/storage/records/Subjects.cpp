// What messages say about records that can't be sent: see ISubject.
#include "storage/database/Database.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/PhotoColumn.h"
#include "storage/records/ThingNames.h"
#include "storage/records/WaitingPhotos.h"

namespace {

// Joins the texts that aren't empty. Null if there are none.
QString joined(QStringList texts, const char *between)
{
    // Comparing with a null QString also matches texts that are empty but not null, so both kinds
    // are dropped and leave no stray separator.
    texts.removeAll(QString());
    return texts.isEmpty() ? QString() : texts.join(between);
}

// Null without a thing, even if the kind is known, so that a message doesn't show a kind alone.
// "[[巡檢]]" and "消防泵浦 17" give "[[巡檢]]: 消防泵浦 17". An empty kind leaves just the thing.
QString subject(const QString &kind, const QString &thing)
{
    return thing.isEmpty() ? QString() : joined({kind, thing}, ": ");
}

// What the user has recorded, apart from the photos. Each text has a line of its own, because it may end with
// a full stop.
QString summary(const QStringList &texts) { return joined(texts, "\n"); }

// Goes through ThingNames instead of reading the row, so that a facility removed from this device
// can still be named if its name was kept.
QString facility(Database &database, int seq) { return ThingNames::of<DB_Facility>(database, seq); }

QString report(Database &database, int id) { return ThingNames::of<DB_Rsc_Post>(database, id); }

// Splits the column's text into photo names and turns each into an address through the report. If
// the report is null, the bare names are returned.
QStringList photosOf(const std::shared_ptr<DB_Rsc_Post> &report, const QString &column)
{
    QStringList photos = PhotoColumn(column).names();
    photos.removeAll(QString());
    for (QString &photo : photos) // the server's address is unknown without the report
        photo = report ? report->PhotoAddress(photo) : photo;
    return photos;
}

// Works for each class of photos that has GetRemotePath(), and keeps their order.
template<class Photo> QStringList addressesOf(const QList<Photo> &photos)
{
    QStringList addresses;
    for (const Photo &photo : photos)
        addresses.append(photo.GetRemotePath());
    return addresses;
}

} // namespace

// Has no kind in front, because ThingNames uses this text as the name of the link, and
// DB_Patrol_Check_Log adds its own kind to it.
QString DB_Patrol_Check_Equip_Link::Subject(Database &database) const { return facility(database, equip_id); }
// Works are named after their report. DB_Rsc_Works_Report gets this text through ThingNames and
// puts its kind in front.
QString DB_Rsc_Works::Subject(Database &database) const { return report(database, rsc_id); }

QString DB_Patrol_Check_Log::Subject(Database &database) const
{
    // Takes two steps: the id leads to the link, whose Subject then looks up the facility by
    // equip_id.
    return subject("[[巡檢]]",
                   ThingNames::of<DB_Patrol_Check_Equip_Link>(database, patrol_check_equip_record_id));
}
QString DB_Patrol_Check_Log::Summary() const
{
    // Only a negative status counts as abnormal; 0 and above are normal. An empty cause adds no
    // line.
    return summary({status < 0 ? "[[異常]]" : "[[正常]]", cause});
}
QStringList DB_Patrol_Check_Log::Photos(Database &) const { return addressesOf(GetPics()); }

QString DB_Inventory_Check_Record::Subject(Database &database) const
{
    return subject("[[盤點]]", facility(database, equip_seq));
}
QString DB_Inventory_Check_Record::Summary() const
{
    // The result is stored as a code, so its name is wrapped in brackets as a key for translation.
    // The two texts of the user follow unchanged, each on its own line if it isn't empty.
    return summary({"[[" + codeName(equip_check_box().Enum) + "]]", odd, remark});
}
QStringList DB_Inventory_Check_Record::Photos(Database &) const { return PhotoColumn(piclink).names(); }

QString DB_Inventory_Check_Pic::Subject(Database &database) const
{
    // Same text as for DB_Inventory_Check_Record, so messages name a check and its photos alike.
    return subject("[[盤點]]", facility(database, equip_seq));
}
QString DB_Inventory_Check_Pic::Summary() const { return "[[照片]]"; }
QStringList DB_Inventory_Check_Pic::Photos(Database &) const { return {Address()}; }

QString DB_Maintenance_Record::Subject(Database &database) const
{
    return subject("[[養護]]", facility(database, equip_seq));
}
QString DB_Maintenance_Record::Summary() const
{
    return summary({isNormal() ? "[[正常]]" : "[[異常]]", cause, remark});
}
QStringList DB_Maintenance_Record::Photos(Database &) const { return addressesOf(GetPics()); }

QString DB_Rsc_Equip::Subject(Database &database) const
{
    // The report's title takes the place of the kind: "title: name 17". If the report is unknown,
    // the facility stands alone; if the facility is unknown, the result is null even with a known
    // report.
    return subject(report(database, rsc_id), facility(database, e_seq));
}
QString DB_Rsc_Equip::Summary() const { return summary({e_desc}); }
QStringList DB_Rsc_Equip::Photos(Database &database) const
{
    // Needs the row of the report, not just its name, because PhotoAddress() is a method of the
    // report. A kept name in ThingNames doesn't help here.
    return photosOf(database.Find<DB_Rsc_Post>("id", rsc_id), e_pics);
}

QString DB_Rsc_Works_Report::Subject(Database &database) const
{
    // The chain is wid, then the works, then their report, whose title becomes the thing.
    return subject("[[工作日誌]]", ThingNames::of<DB_Rsc_Works>(database, wid));
}
QString DB_Rsc_Works_Report::Summary() const { return summary({log}); }
QStringList DB_Rsc_Works_Report::Photos(Database &database) const
{
    // The works only lead to the report. If either row is missing, photosOf gets null and returns
    // the names as they are stored.
    const auto works = database.Find<DB_Rsc_Works>("id", wid);
    return photosOf(works ? database.Find<DB_Rsc_Post>("id", works->rsc_id) : nullptr, pics);
}

// Must use the record's own field. ThingNames::of<DB_Rsc_Post> calls this method, so asking it for
// the name here would recurse without end. The same holds for DB_Asset and DB_Consumable.
QString DB_Rsc_Post::Subject(Database &) const { return f_title; }
QString DB_Rsc_Post::Summary() const
{
    // A deletion takes precedence, because the status code doesn't tell that the report is being
    // deleted.
    return is_del ? "[[刪除提報文件]]" : "[[" + codeName(f_statusE()) + "]]";
}

QString DB_Rsc_Vendor_Mapping::Subject(Database &database) const { return report(database, rsc_id); }
QString DB_Rsc_Vendor_Mapping::Summary() const { return {}; } // its report describes the step

QString DB_Rsc_Post_NewPost::Subject(Database &database) const
{
    // An empty reply_to means that the post has a title of its own. Otherwise it holds the id of a
    // report as text, and that report's title is used.
    return reply_to.isEmpty() ? f_title : report(database, reply_to.toInt());
}
QString DB_Rsc_Post_NewPost::Summary() const { return summary({f_content}); }
QStringList DB_Rsc_Post_NewPost::Photos(Database &) const { return PhotoColumn(pics).names(); }

QString DB_Rsc_User_Contact::Subject(Database &) const { return subject("[[收件人]]", contact_name); }
QString DB_Rsc_User_Contact::Summary() const { return contact_email; }

// The key is text in this class, while facilities are looked up by number.
QString DB_Facility_Pic_NewPost::Subject(Database &database) const { return facility(database, seq.toInt()); }
QString DB_Facility_Pic_NewPost::Summary() const { return "[[照片]]"; }
QStringList DB_Facility_Pic_NewPost::Photos(Database &) const
{
    // The UUID is the outbox key of the photo change, which is also the address for showing the
    // photo. A removal has no new picture, so it yields an empty list.
    return WaitingPhotos::changeOf(UUID).removes ? QStringList() : QStringList(UUID);
}

// If only one of the two texts is set, it stands alone without a space. ThingNames also uses this
// as the name of an asset.
QString DB_Asset::Subject(Database &) const { return joined({product_name, property_no}, " "); }
// Falls back to the stored text if there is no display text for it, so that the status isn't lost
// from the message.
QString DB_Asset::Summary() const { return PP_property_status().value_or(property_status); }

QString DB_Asset_Inventory_Record::Subject(Database &) const
{
    // With neither name nor number, the inner call returns null, and so the whole subject is null
    // instead of a lone kind.
    return subject("[[盤點]]", joined({product_name, property_no}, " "));
}
QString DB_Asset_Inventory_Record::Summary() const
{
    return summary({PP_inv_reason().value_or(inv_reason), remark});
}

QString DB_Consumable::Subject(Database &) const { return joined({product_name, product_id}, " "); }
QString DB_Consumable::Summary() const { return {}; } // its log entry describes the change

QString DB_Consumable_Inventory_Log::Subject(Database &) const
{
    return joined({product_name, product_id}, " ");
}
QString DB_Consumable_Inventory_Log::Summary() const
{
    // Nullopt if the stored change has no matching code. The message then shows the amount without
    // a kind.
    const auto change = e_change_id();
    const QString kind =
        change ? "[[" + codeNames<enum_change_id_str>().value(int(*change)) + "]] " : QString();
    // The kind and the amount share the first line, and the remark gets the next one. For an
    // amount of 5 that is "[[…]] 5", or just "5" without a kind.
    return summary({kind + QString::number(change_amount), remark});
}

QString DB_Consumable_Inventory_Record::Subject(Database &) const
{
    return subject("[[盤點]]", joined({product_name, product_id}, " "));
}
QString DB_Consumable_Inventory_Record::Summary() const
{
    // An amount of 0 becomes "0", which isn't an empty text, so it keeps its line.
    return summary({QString::number(new_amount), remark});
}

// Chooses the table that `item` refers to: assets for the folder "property", consumables for every
// other folder. The record must be a DB_Asset_Pic_NewPost, because the cast isn't checked.
const RecordType &DB_Asset_Pic_NewPost::Owner(const DB_TableBase &record)
{
    const bool isAsset = static_cast<const DB_Asset_Pic_NewPost &>(record).folder == "property";
    return isAsset ? recordType<DB_Asset>() : recordType<DB_Consumable>();
}
QString DB_Asset_Pic_NewPost::Subject(Database &database) const
{
    // The type is known only at run time, so this passes it as an argument instead of using the
    // template.
    return ThingNames::of(database, Owner(*this), item);
}
QString DB_Asset_Pic_NewPost::Summary() const { return "[[照片]]"; }
QStringList DB_Asset_Pic_NewPost::Photos(Database &) const { return {UUID}; }
