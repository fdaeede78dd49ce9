#include "storage/aggregates/DB_Facility_Aggregate.h"

#include "storage/aggregates/GroupedRows.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"

#include <QRegularExpression>

const std::array<QString, 3> DB_Facility_Aggregate::s_group{"name", "_class", "sysname"};

bool DB_Facility_Aggregate::isOfVendor(const WhereString &condition)
{
    static const QRegularExpression column("m_name\\s?=");
    return condition.QueryString.contains(column);
}

QList<WhereString> DB_Facility_Aggregate::inService(const QList<WhereString> &WHEREs)
{
    return QList<WhereString>{WhereString("f.t_date < '1000-01-01'"), WhereString("f.is_del = '0'")} + WHEREs;
}

DB_Facility_Aggregate::Groups DB_Facility_Aggregate::groupsOf(const QList<WhereString> &WHEREs,
                                                              const QStringList &SORTs, int page, int perpage,
                                                              int &totalcount)
{
    return GroupedRows{s_group, inService(WHEREs), SORTs}.page<DB_Facility, DB_Facility_Group>(page, perpage,
                                                                                               totalcount);
}

void DB_Facility_Aggregate::add(const std::shared_ptr<inter_DB_Facility> &facility)
{
    const DB_Facility &record = *facility->Facility;
    (*Aggregate)[DB_Facility_Group(record.name, record._class, record.sysname)].append(facility);
}

DB_Facility_Aggregate::Groups DB_Facility_Aggregate::Groups_By_Facility(const QList<WhereString> &WHEREs,
                                                                        int page, int perpage,
                                                                        int &totalcount)
{
    return GroupedRows{s_group, inService(WHEREs)}.pageOfNames<DB_Facility, DB_Facility_Group>(page, perpage,
                                                                                               totalcount);
}

DB_Facility_Aggregate DB_Facility_Aggregate::Aggregate_By_Facility(const QList<WhereString> &WHEREs, int page,
                                                                   int perpage, int &totalcount)
{
    DB_Facility_Aggregate result;
    const Groups groups = Groups_By_Facility(WHEREs, page, perpage, totalcount);
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();
    for (const auto &facility : rowsOf(groups, &DB_Facility::seq))
        result.add(std::make_shared<inter_DB_Facility>(facility));
    return result;
}

DB_Facility_Aggregate::Groups DB_Facility_Aggregate::Groups_By_Inventory(const DateTime2 &yyyyMM,
                                                                         const QList<WhereString> &WHEREs,
                                                                         const QStringList &SORTs, int page,
                                                                         int perpage, int &totalcount,
                                                                         bool Uncompleted)
{
    totalcount = 0;
    const auto campaign = DB_Inventory_Check::Latest();
    if (!campaign || campaign->hasEnded())
        return {};

    SqlBuilder counts;
    counts.select("icr.equip_seq").from<DB_Inventory_Check_Record>("icr");
    counts.where("icr.stock_code = ?", {campaign->stock_code});
    counts.where(Uncompleted ? "icr.e_user is null" : "icr.e_user not null");
    QList<int> unsent;
    for (const auto &count : Unsent<DB_Inventory_Check_Record>().records) {
        if (count->stock_code == campaign->stock_code && count->e_user.isNull() == Uncompleted)
            unsent.append(count->equip_seq);
    }
    // "+" prevents the use of other indexes: a scan of the index "grouped" is faster than looking up each
    // row.
    const QList<WhereString> due{WhereString("+f.inv_flag = 1"),
                                 WhereString("+f.inv_month = ?", {yyyyMM.Month.first()}),
                                 GroupedRows::keyIn("+f.seq", counts, unsent)};
    return groupsOf(due + WHEREs, SORTs, page, perpage, totalcount);
}

DB_Facility_Aggregate DB_Facility_Aggregate::Aggregate_By_Inventory(const DateTime2 &yyyyMM,
                                                                    const QList<WhereString> &WHEREs,
                                                                    const QStringList &SORTs, int page,
                                                                    int perpage, int &totalcount,
                                                                    bool Uncompleted)
{
    DB_Facility_Aggregate result;
    result.Aggregate.emplace();
    const auto campaign = DB_Inventory_Check::Latest();
    result.InventoryEnd = campaign && campaign->hasEnded();
    const auto facilities =
        rowsOf(Groups_By_Inventory(yyyyMM, WHEREs, SORTs, page, perpage, totalcount, Uncompleted),
               &DB_Facility::seq);
    if (facilities.isEmpty())
        return result;
    const auto records =
        db_inter::Get_Inventory_Check_Records(*campaign, db_inter::KeysOf(facilities, &DB_Facility::seq));
    for (const auto &facility : facilities)
        result.add(std::make_shared<inter_DB_Facility>(facility, records.value(facility->seq)));
    return result;
}

static SqlBuilder facilities(const QString &columns, const QList<WhereString> &conditions)
{
    return SqlBuilder().select(columns).from<DB_Facility>("f").where(conditions);
}

db_inter::List<DB_Facility> DB_Facility_Aggregate::Filter(const QList<WhereString> &WHEREs, int page,
                                                          int perpage)
{
    return DB_TableBase_rsc::I()->GetItems<DB_Facility>(
        facilities("*", inService(WHEREs)).orderBy("f.seq").limit(perpage * (page - 1), perpage));
}

int DB_Facility_Aggregate::FilterCount(const QList<WhereString> &WHEREs)
{
    return DB_TableBase_rsc::I()->GetItemsExecuteScalar(facilities("count(*)", inService(WHEREs)));
}
