/*
 * Fills the tables with classes, systems and facilities for the communities, along with photos,
 * vendor duties and replaced equipment. addFacilities walks communities, classes and systems;
 * addSystem stores the category of a system first, because its components and facilities carry
 * that key. A facility is built in memory, given its class, system and model reference, and only
 * then stored, since its photos and a possible retirement need the seq of the stored row. The
 * agents of the vendors must be in the tables beforehand, as their names are read from there.
 */
#include "practice/sample/Sample.h"

#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Comm_Vendor_Category.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Scrap.h"

#include <QUuid>

namespace {

// Points into the community's own list of buildings, so a Place must not outlive that community.
struct Place {
    const Words::Building *building;
    QString floor;
};

QList<Place> placesOf(Sample &sample, const Words::Community &community, const Words::Kind &kind)
{
    QList<Place> places;
    for (const Words::Building &building : community.buildings) {
        const auto add = [&](const QString &floor) { places.append({&building, floor}); };
        // The count applies to each building. Kinds on "every" floor match no branch here and get
        // their places from the loop below, which ignores the count.
        for (int i = 0; i < kind.count; ++i) {
            if (kind.floor == "ground")
                add("1F");
            else if (kind.floor == "roof")
                add("RF");
            else if (kind.floor == "basement") {
                // This draw happens for pumps too, although they ignore it: they go to B2, or to
                // B1 in a building with one basement.
                const int any = 1 + sample.dice(building.basements);
                // Pumps are side by side on one floor.
                add("B" + QString::number(kind.name == "揚水泵浦" ? std::min(2, building.basements) : any));
            }
        }
        // Floor 0 is skipped: 2 basements and 3 floors give B2, B1, 1F, 2F and 3F. The test of
        // kind.floor is part of the loop condition, so other kinds never enter the body.
        for (int floor = -building.basements; kind.floor == "every" && floor <= building.floors; ++floor) {
            if (floor)
                add(floor < 0 ? "B" + QString::number(-floor) : QString::number(floor) + 'F');
        }
    }
    return places;
}

QString properties(Sample &sample, const Words::Kind &kind)
{
    if (!QStringList{"Pump", "Engine", "Lift", "Fan"}.contains(kind.subject))
        return {};
    // Each arg call fills the lowest marker left, so the calls must stay in the order power,
    // speed, serial number.
    return QStringLiteral(
               R"({"motor":{"name":"馬達","value":"","properties":{)"
               R"("power":{"name":"功率","value":"%1 kW"},"speed":{"name":"轉速","value":"%2 rpm"}}},)"
               R"("serial":{"name":"出廠序號","value":"%3"}})")
        .arg(sample.pick(QStringList{"1.5", "3.7", "5.5", "11"}))
        .arg(sample.pick(QList{1450, 1750, 3500}))
        .arg(100000 + sample.dice(900000));
}

QString attachments(Sample &sample, int community, const Words::Kind &kind)
{
    // Kinds priced below 50000 get a null string instead of an empty JSON object.
    if (kind.price < 50000)
        return {};
    const QString folder = QStringLiteral("datadisk/dorel_equip/equipment_files/%1/").arg(community);
    TextMap<QList<DB_Facility::AttachmentInfo>> kinds;
    for (const auto &[key, name] :
         {std::pair("user_guide", "操作手冊"), std::pair("certificate_of_merchandise", "出廠報告")}) {
        DB_Facility::AttachmentInfo file;
        // The file name up to its first dot becomes the md5, which ties the record to the file
        // written into the folder. The size below is drawn, not measured.
        file.md5 = sample.photo(folder, "Document").section('.', 0, 0);
        file.name = kind.name + ' ' + name + ".pdf";
        file.ext = "pdf";
        file.mime = "application/pdf";
        file.size = 48000 + sample.dice(900000);
        kinds.insert(key, {file});
    }
    return QString::fromUtf8(JsonWriter::write(kinds));
}

DB_Facility facility(Sample &sample, const Words::Community &community, const Place &place,
                     const Words::System &system, const Words::Kind &kind)
{
    // The result is dereferenced at once, so system.vendor has to be the id of an entry in
    // words.vendors.
    const Words::Vendor &vendor = *std::ranges::find(sample.words.vendors, system.vendor, &Words::Vendor::id);
    DB_Facility made;
    made.comid = community.id;
    made.name = kind.name;
    made.spec = kind.spec;
    made.floor = place.floor;
    made.buildno = place.building->name;
    made.stair = sample.pick(place.building->stairs);
    made.area = kind.area;
    made.space = kind.space;
    // Kinds found on every floor stand beside the staircase chosen above, so stair must be set
    // before pos.
    made.pos = kind.floor == "every" ? made.stair + "旁"
                                     : sample.pick(QStringList{"入口左側", "入口右側", "靠牆", "中央"});
    made.district = community.district;
    made.public_type = kind.floor == "every" ? "S" : "L";
    made.brand = kind.brand;
    made.model = sample.pick(kind.models);
    made.unit = kind.subject == "Plant" ? "棵" : kind.subject == "Sofa" ? "組" : "台";
    made.place_of_production = sample.pick(QStringList{"臺灣", "臺灣", "日本"});
    made.vendor_name = made.f_name = kind.brand.isEmpty() ? QString() : kind.brand + "股份有限公司";
    // The name comes from the agent row with the vendor's account, which addPeople creates.
    made.m_name = made.maintain = sample.tables.find<DB_Agent>(vendor.account)->aname;
    made.m_tel = made.maintain_phone = vendor.tel;
    made.m_contname = vendor.contact;
    made.m_contcell = vendor.mobile;
    made.m_contemail = vendor.email;
    made.curing_cycle = kind.cycle == 0 ? QString() : QString::number(kind.cycle) + " 個月";
    made.price = kind.price;
    // Integer arithmetic: a price of 50000 and a draw of 5 give 50000 * 95 / 100 = 47500.
    made.in_price = kind.price * (90 + sample.dice(10)) / 100;
    made.distribute_year = kind.life;
    // The warranty in years is capped by the service life: a life of 2 with a draw of 3 years
    // gives 2. w_date below adds it to g_date as months, here 24.
    made.warenty = std::min(kind.life, 1 + sample.dice(3));
    made.g_date = sample.ago(200 + sample.dice(365 * kind.life)).date();
    made.w_date = made.g_date.addMonths(12 * made.warenty);
    made.g_method = sample.pick(QStringList{"建商點交", "採購", "採購", "汰換"});
    made.c_date = made.e_date = std::min(made.g_date.addDays(3), sample.ago(40));
    made.e_user = "lin.shufen";
    made.is_del = "0";
    made.no_qr = sample.chance(80);
    made.inv_flag = sample.chance(90);
    // In about a third of the cases the current month is forced; otherwise the month is drawn from
    // the whole year, and may still be the current one.
    made.inv_month = sample.chance(30) ? sample.today.month() : 1 + sample.dice(12);
    made.num = 1;
    made.replace_YN = "N";
    made.properties = properties(sample, kind);
    made.attachments = attachments(sample, made.comid, kind);
    return made;
}

void addPhotos(Sample &sample, const DB_Facility &facility, const Words::Kind &kind)
{
    // For kinds on every floor the outcome of chance is itself the count, so they have one photo
    // or none. Others have at least one.
    const int count = kind.floor == "every" ? sample.chance(25) : 1 + sample.dice(3);
    for (int slot = 1; slot <= count; ++slot) {
        DB_Facility_Pic picture;
        picture.comid = facility.comid;
        picture.equip_seq = facility.seq;
        picture.pic_order = slot;
        picture.pic_ext = "jpg";
        picture.pic_name = QStringLiteral("IMG_%1").arg(1000 + sample.dice(9000));
        picture.pic_md5 = sample.digest();
        // The link and the drawn file share this path: community 27 with a digest starting "ab"
        // gives "27/ab/ab….jpg". The file is drawn below the upload folder, while the row keeps
        // only the part after it.
        picture.pic_link =
            QStringLiteral("%1/%2/%3.jpg").arg(facility.comid).arg(picture.pic_md5.left(2), picture.pic_md5);
        sample.draw("rsc/uploads/equip/" + picture.pic_link, kind.subject);
        picture.c_date = picture.e_date = sample.ago(20 + sample.dice(300));
        picture.e_user = "chen.zhihao";
        picture.is_del = "0";
        sample.add(picture, picture.e_date);
    }
}

// The first building of a community has a model, and its facilities refer to components. Some use the older
// key.
void linkToModel(DB_Facility &facility, const Words::Community &community, int number)
{
    if (facility.buildno != community.buildings.first().name)
        return;
    // A version 5 UUID is a hash of its name, so the same community and number give the same id on
    // each run. Number 14 of community 27 is named "27/14" and goes to poc_id, as 14 % 5 is 4;
    // number 15 goes to guid.
    const QString name = QStringLiteral("%1/%2").arg(community.id).arg(number);
    (number % 5 == 4 ? facility.poc_id : facility.guid) =
        QUuid::createUuidV5(QUuid(), name).toString(QUuid::WithoutBraces);
}

// Stores the end of a facility and its successor. It works on a copy, as the caller's row is a
// reference to a stored one, and expects seq, class and system to be set already.
void retire(Sample &sample, DB_Facility old, const QString &method)
{
    // The references to the model are taken off the old row and kept for the successor, so that a
    // component does not lead to both.
    const QString guid = std::exchange(old.guid, QString()), poc_id = std::exchange(old.poc_id, QString());
    old.t_date = sample.ago(20 + sample.dice(200)).date();
    old.t_method = method;
    // The successor is copied from this row later and thus inherits the group: if seq 41 is
    // retired, both rows have group 41, with replace_num "1" and "2".
    old.replace_group = old.seq;
    old.replace_YN = "Y";
    old.replace_num = "1";
    sample.add(old, old.t_date.addDays(1));

    DB_Facility_Scrap scrap;
    scrap.comid = old.comid;
    scrap.c_date = scrap.t_date = old.t_date;
    scrap.e_user = "林淑芬";
    scrap.eq_seq = old.seq;
    scrap.eq_class = old._class;
    scrap.eq_system = old.sysname;
    scrap.eq_name = old.name;
    scrap.eq_spec = old.spec;
    scrap.t_method = method;
    scrap.t_pics = "[]";
    scrap.repurchase = 1;
    sample.add(scrap, scrap.c_date);

    DB_Facility successor = old;
    // The copy still has the key of the old row. It has to be cleared, or the successor would be
    // stored under the same seq.
    successor.seq = 0;
    successor.guid = guid; // it replaces the old facility in the same place
    successor.poc_id = poc_id;
    successor.t_date = {};
    successor.t_method = QString();
    successor.replace_YN = "N";
    successor.replace_num = "2";
    successor.g_date = old.t_date;
    successor.g_method = "汰換";
    sample.add(successor, old.t_date.addDays(2));
}

int addCategory(Sample &sample, int community, const QString &name, int parent)
{
    DB_Eq_Category category;
    category.comid = community;
    category.name = name;
    category.parent = parent;
    // A parent of 0 marks a class at the top; a system has the key of its class as parent and is
    // on level 2.
    category.level = parent ? 2 : 1;
    return sample.add(category, sample.ago(800)).seq;
}

void addSystem(Sample &sample, const Words::Community &community, const Words::System &system, int class_)
{
    const int key = addCategory(sample, community.id, system.name, class_);
    for (const QString &name : system.components) {
        DB_Eq_Component component;
        component.comid = community.id;
        component.name = name;
        component.category = key;
        sample.add(component, sample.ago(700));
    }
    DB_Comm_Vendor_Category duty;
    duty.vid = duty.company_id = system.vendor;
    duty.ausername = std::ranges::find(sample.words.vendors, system.vendor, &Words::Vendor::id)->account;
    duty.comid = community.id;
    duty._class = QString::number(class_);
    duty.sysname = QString::number(key);
    sample.add(duty, sample.ago(600));

    for (const Words::Kind &kind : system.kinds) {
        for (const Place &place : placesOf(sample, community, kind)) {
            DB_Facility made = facility(sample, community, place, system, kind);
            // The number is the count of facility rows before this one is added. Successors from
            // retire count too, so numbers can skip.
            linkToModel(made, community, int(sample.tables.of(recordType<DB_Facility>()).rows.size()));
            made._class = QString::number(class_);
            made.sysname = QString::number(key);
            // The later of the two dates is used, so the row is never marked as changed before it
            // was entered.
            const DB_Facility &added = sample.add(made, std::max(made.e_date, sample.ago(sample.dice(300))));
            addPhotos(sample, added, kind);
            // Retirement comes last because it copies the stored row, including its seq, class and
            // system.
            if (kind.floor != "every" && sample.chance(6))
                retire(sample, added, sample.pick(QStringList{"報廢", "變賣"}));
        }
    }
}

} // namespace

void SampleParts::addFacilities(Sample &sample)
{
    for (const Words::Community &community : sample.words.communities) {
        for (const Words::Class &each : sample.words.classes) {
            // The class needs its key before its systems are added, since they store it as their
            // parent.
            const int key = addCategory(sample, community.id, each.name, 0);
            for (const Words::System &system : each.systems)
                addSystem(sample, community, system, key);
        }
    }
}
