// Lookups for forms, filters and list rows: a part of db_inter.
#include "storage/queries/db_inter.h"

#include "core/signin/OAuthController.h"
#include "storage/records/CatalogueNames.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Department.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Asset_Staff.h"
#include "storage/records/DB_Asset_Vendor.h"
#include "storage/records/DB_Asset_cat_item.h"
#include "storage/records/DB_Asset_cat_type.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inhabitant.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Service_Speed.h"

namespace {

// The table is always named "f" here, so conditions added to this query must use that prefix.
template<class Record> SqlBuilder all() { return SqlBuilder().select("*").from<Record>("f"); }

// The base of the facility lookups below: it leaves out deleted facilities, and callers add their
// own conditions.
SqlBuilder facilities() { return all<DB_Facility>().where("f.is_del = ?", {0}).orderBy("f.seq"); }

db_inter::List<DB_Facility> find(const SqlBuilder &sql)
{
    return DB_TableBase_rsc::I()->GetItems<DB_Facility>(sql);
}

// The values of one column for a filter, sorted and without duplicates. `field` and `column` must
// name the same column, because only that one is selected and the other fields of the records
// aren't read. The column name becomes part of the SQL text, so pass only constants.
template<class Record> QStringList distinct(QString Record::*field, const QString &column)
{
    SqlBuilder sql;
    // The comparison with '' also drops NULL, for which SQL doesn't yield true.
    sql.select("distinct " + column).from<Record>("f").where(column + " != ''").orderBy(column + " asc");
    QStringList texts;
    for (const auto &record : Record::I()->template GetItems<Record>(sql))
        texts.append((*record).*field);
    return texts;
}

// Filters the categories in memory and keeps the order of Eq_Categorys().
db_inter::List<DB_Eq_Category> categories(const std::function<bool(const DB_Eq_Category &)> &wanted)
{
    db_inter::List<DB_Eq_Category> categories;
    for (const auto &[seq, category] : db_inter::Eq_Categorys()) {
        if (wanted(*category))
            categories.append(category);
    }
    return categories;
}

} // namespace

// Returns `seq` itself if there is no such category, so a list shows the id instead of a gap. The
// two lookups for assets below do the same.
QString db_inter::Find_Eq_Category_Name(const QString &seq)
{
    const auto category = Eq_Categorys().value(seq);
    return category ? category->name : seq;
}

QString db_inter::Find_Asset_cat_type(const QString &seq)
{
    const auto type = Asset_cat_type().value(seq);
    return type ? type->type_name : seq;
}

QString db_inter::Find_Asset_cat_item(const QString &seq)
{
    const auto item = Asset_cat_item().value(seq);
    return item ? item->item_name : seq;
}

QString db_inter::Find_Location_Name_ByID(const QString &location_no)
{
    return CatalogueNames::location(location_no);
}

db_inter::List<DB_Eq_Category> db_inter::ClassGroup()
{
    return categories([](const DB_Eq_Category &category) { return category.level == 1; });
}

db_inter::List<DB_Eq_Category> db_inter::SystemGroup()
{
    // Takes every level except 1, whereas Find_ClassSysnameGroup() reads only levels 1 and 2.
    return categories([](const DB_Eq_Category &category) { return category.level != 1; });
}

db_inter::List<DB_Eq_Category> db_inter::GetSysname(int Seq)
{
    // 0 means that no class is chosen, so the systems of all classes are offered.
    if (Seq == 0)
        return SystemGroup();
    return categories([Seq](const DB_Eq_Category &category) { return category.parent == Seq; });
}

// Maps each class to its systems. A class without systems keeps an empty list, and a system whose
// parent isn't among the classes is left out.
IntMap<QList<int>> db_inter::Find_ClassSysnameGroup()
{
    // Sorting by level puts all classes before the systems, so the entry of a class exists when
    // its first system arrives. For class 3 and its systems 7 and 9, the result is 3 with the list
    // 7, 9. Without this order, systems would be dropped.
    const auto sql = all<DB_Eq_Category>().where("f.level in (1, 2)").orderBy("f.level").orderBy("f.seq");
    IntMap<QList<int>> systems;
    for (const auto &category : DB_TableBase_rsc::I()->GetItems<DB_Eq_Category>(sql)) {
        if (category->level == 1)
            systems.insert(category->seq, {});
        else if (QList<int> *ofClass = systems.find(category->parent))
            ofClass->append(category->seq);
    }
    return systems;
}

QStringList db_inter::Find_AreaList() { return distinct(&DB_Facility::area, "area"); }
QStringList db_inter::Find_BuildingList() { return distinct(&DB_Facility::buildno, "buildno"); }
QStringList db_inter::Find_StairList() { return distinct(&DB_Facility::stair, "stair"); }
QStringList db_inter::Find_FloorList() { return distinct(&DB_Facility::floor, "floor"); }
QStringList db_inter::Find_PositionList() { return distinct(&DB_Facility::pos, "pos"); }
QStringList db_inter::Find_Companies() { return distinct(&DB_Maintenance_Schedule::m_name, "m_name"); }

db_inter::List<DB_Facility> db_inter::Find_Facilities_ByID(int ID)
{
    return find(facilities().where("f.seq = ?", {ID}));
}

// Searches by replace_group instead of seq, so the facility found may have another seq than `ID`.
// Those with replace_YN other than "N" are left out.
db_inter::List<DB_Facility> db_inter::Find_Facilities_ByID_Active(int ID)
{
    return find(facilities().where("f.replace_group = ?", {ID}).where("f.replace_YN = ?", {"N"}));
}

db_inter::List<DB_Facility> db_inter::Find_Facilities_ByGuid(const QString &ID)
{
    return find(facilities().where("f.guid = ?", {ID}));
}

// poc_id is tried only if no facility has this guid. If the text matches the guid of one facility
// and the poc_id of another, only the first is returned.
db_inter::List<DB_Facility> db_inter::Find_Facilities_ByGuidPOC(const QString &ID)
{
    const List<DB_Facility> found = Find_Facilities_ByGuid(ID);
    return found.isEmpty() ? find(facilities().where("f.poc_id = ?", {ID})) : found;
}

std::shared_ptr<DB_Asset> db_inter::Find_Asset_ByID(int ID)
{
    return DB_Asset::I()->Find<DB_Asset>("id", ID);
}

std::shared_ptr<DB_Consumable> db_inter::Find_Consumable_ByID(int ID)
{
    return DB_Consumable::I()->Find<DB_Consumable>("id", ID);
}

std::shared_ptr<DB_Asset_Location> db_inter::Find_Location_ByID(const QString &ID)
{
    return DB_Asset_Location::I()->Find<DB_Asset_Location>("id", ID);
}

// `ID` is compared with employee_id, not with the id of the row. The next two lookups also use a
// column of their own: department_id and ausername.
std::shared_ptr<DB_Asset_Staff> db_inter::Find_Staff_ByStrID(const QString &ID)
{
    return DB_Asset_Staff::I()->Find<DB_Asset_Staff>("employee_id", ID);
}

std::shared_ptr<DB_Asset_Department> db_inter::Find_Department_ByStrID(const QString &ID)
{
    return DB_Asset_Department::I()->Find<DB_Asset_Department>("department_id", ID);
}

std::shared_ptr<DB_Agent> db_inter::Get_AgentByID(const QString &ID)
{
    return DB_Agent::I()->Find<DB_Agent>("ausername", ID);
}

// This and the next three functions pass no query, so they add no condition and no order of their
// own.
db_inter::List<DB_Inhabitant> db_inter::Get_Inhabitant()
{
    return DB_TableBase_rsc::I()->GetItems<DB_Inhabitant>();
}
db_inter::List<DB_Asset_Vendor> db_inter::Get_Vendors()
{
    return DB_TableBase_ast::I()->GetItems<DB_Asset_Vendor>();
}
db_inter::List<DB_Asset_Staff> db_inter::Get_Staffs()
{
    return DB_TableBase_ast::I()->GetItems<DB_Asset_Staff>();
}
db_inter::List<DB_Asset_Department> db_inter::Get_Departments()
{
    return DB_TableBase_ast::I()->GetItems<DB_Asset_Department>();
}

// Returns one page of the matching consumables and sets `totalcount` to the number on all pages.
// Pages count from 1, and the conditions must use the prefix "f".
db_inter::List<DB_Consumable> db_inter::Get_Consumables(const QList<WhereString> &WHEREs, int page,
                                                        int perpage, int &totalcount)
{
    const auto database = DB_TableBase_ast::I();
    // Set before the query, so that the caller isn't left with an old number if the query throws.
    totalcount = 0;
    totalcount = database->GetItemsExecuteScalar(
        SqlBuilder().select("count(*)").from<DB_Consumable>("f").where(WHEREs));
    // Nothing matches, so the second query is spared.
    if (totalcount == 0)
        return {};
    // The order by id is fixed, so that pages don't overlap. Page 3 with 20 per page skips 20 * (3
    // - 1) = 40 rows.
    return database->GetItems<DB_Consumable>(
        all<DB_Consumable>().where(WHEREs).orderBy("f.id").limit(perpage * (page - 1), perpage));
}

db_inter::List<DB_Service_Speed> db_inter::Get_DB_Service_Speed()
{
    // The company is that of the current building, read on each call, so the result changes with
    // the building.
    const int company = OAuthController::BuildingNow().company_id;
    return DB_TableBase_rsc::I()->GetItems<DB_Service_Speed>(
        all<DB_Service_Speed>().where("f.company_id = ?", {company}).orderBy("f.id"));
}
