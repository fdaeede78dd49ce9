#include "storage/views/inter_DB_Facility.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/views/Once.h"

REFLECT(inter_DB_Facility::Facility_property)

using View = std::shared_ptr<inter_DB_Facility>;

static View first(const db_inter::List<DB_Facility> &found)
{
    return found.isEmpty() ? nullptr : std::make_shared<inter_DB_Facility>(found[0]);
}

View inter_DB_Facility::GetById(int ID) { return first(db_inter::Find_Facilities_ByID(ID)); }
View inter_DB_Facility::GetByGuid(const QString &ID)
{
    return first(db_inter::Find_Facilities_ByGuidPOC(ID));
}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf) : Facility(std::move(dbf)) {}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM)
    : Facility(std::move(dbf)), m_yyyyMM(yyyyMM)
{}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf,
                                     const List<DB_Inventory_Check_Record> &inventory_Checks)
    : Facility(std::move(dbf)), m_Inventory_Checks(inventory_Checks)
{}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM,
                                     const List<Facility_Pair_Maintenance> &maintenance)
    : Facility(std::move(dbf)), m_yyyyMM(yyyyMM), m_Maintenance(maintenance)
{}

inter_DB_Facility::inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime &yyyyMMdd,
                                     const List<Facility_Pair_Patrol> &patrol)
    : Facility(std::move(dbf)), m_yyyyMMdd(yyyyMMdd), m_Patrol(patrol)
{}

void inter_DB_Facility::Set_yyyyMM(const DateTime2 &period)
{
    m_yyyyMM = period;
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

db_inter::List<Facility_Pair_Patrol> &inter_DB_Facility::Patrol()
{
    return once(m_Patrol, [this] { return db_inter::Get_Facility_Pair_Patrol(Facility, m_yyyyMMdd); });
}

std::optional<db_inter::List<DB_Inventory_Check_Record>> &inter_DB_Facility::Inventory_Checks()
{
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
    const bool isReplaced = Facility->replace_group > 0 && Facility->replace_YN.toUpper() == "Y";
    return isReplaced ? first(db_inter::Find_Facilities_ByID_Active(Facility->replace_group))
                      : shared_from_this();
}

TextMap<inter_DB_Facility::Facility_property> inter_DB_Facility::GetExtraProps() const
{
    using Properties = TextMap<Facility_property>;
    if (Facility->properties.isEmpty())
        return {};
    return J_ServerResponseBase_Convert::ToV2<Properties>(Facility->properties).value_or(Properties());
}

QList<PhotoSlot> inter_DB_Facility::GetFacilityPics() const
{
    const auto stored =
        DB_TableBase_rsc::I()->GetItems<DB_Facility_Pic>(SqlBuilder()
                                                             .select("*")
                                                             .from<DB_Facility_Pic>("t")
                                                             .where("t.is_del = ?", {0})
                                                             .where("t.equip_seq = ?", {Facility->seq})
                                                             .orderBy("t.id"));
    const QString folder = MainSetting::Remote_Server() +
                           SettingFile::Setting<MainSetting>().Remote_Facilities_Attachment +
                           QString::number(OAuthController::COMID()) + '/';
    QList<PhotoSlot> photos;
    for (const auto &photo : stored) {
        if (photo->pic_order <= 0 || photo->pic_md5.isEmpty())
            continue;
        const QString address = folder + photo->pic_md5.left(2) + '/' + photo->pic_md5 + '.' + photo->pic_ext;
        photos.append({photo->pic_order, address, address});
    }
    return photos;
}

void inter_DB_Facility::UploadFacilityPic(int I, const QByteArray &file) const
{
    changePhoto("add", I, file);
}
void inter_DB_Facility::DeleteFacilityPic(int I) const { changePhoto("delpic", I, {}); }

void inter_DB_Facility::changePhoto(const QString &act, int I, const QByteArray &file) const
{
    DB_Facility_Pic_NewPost change;
    change.comid = QString::number(Facility->comid);
    change.seq = QString::number(Facility->seq);
    change.ausername = OAuthController::User().account;
    change.act = act;
    change.I = QString::number(I);
    change.upload_img = file;
    db_inter::Save(change);
}

QStringList db_inter::Get_Maintenance_CompanyNames(const List<inter_DB_Facility> &Facilities)
{
    QStringList names;
    for (const auto &facility : Facilities) {
        for (const auto &pair : facility->Maintenance()) {
            const QString &name = pair->Maintenance_Schedule->m_name;
            if (!name.isEmpty() && !names.contains(name))
                names.append(name);
        }
    }
    return names;
}
