#include "storage/aggregates/DB_Asset_Aggregate.h"

#include "storage/aggregates/GroupedRows.h"
#include "storage/queries/ListRecords.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"

void DB_Asset_Aggregate::add(const std::shared_ptr<inter_DB_Asset> &asset)
{
    const DB_Asset &record = *asset->Asset;
    (*Aggregate)[DB_Asset_Group(record.product_name, record.type_id, record.item_id)].append(asset);
}

static GroupedRows assets(const QList<WhereString> &conditions)
{
    return {{"product_name", "type_id", "item_id"}, conditions};
}

DB_Asset_Aggregate::Groups DB_Asset_Aggregate::Groups_By_Assets(const QList<WhereString> &WHEREs, int page,
                                                                int perpage, int &totalcount)
{
    return assets(WHEREs).pageOfNames<DB_Asset, DB_Asset_Group>(page, perpage, totalcount);
}

DB_Asset_Aggregate DB_Asset_Aggregate::Aggregate_By_Assets(const QList<WhereString> &WHEREs, int page,
                                                           int perpage, int &totalcount)
{
    DB_Asset_Aggregate result;
    const Groups groups = Groups_By_Assets(WHEREs, page, perpage, totalcount);
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();
    for (const auto &asset : rowsOf(groups, &DB_Asset::id))
        result.add(std::make_shared<inter_DB_Asset>(asset));
    return result;
}

DB_Asset_Aggregate::Groups DB_Asset_Aggregate::Groups_By_Inventory(const DateTime2 &yyyyMM,
                                                                   const QList<WhereString> &WHEREs, int page,
                                                                   int perpage, int &totalcount,
                                                                   bool Uncompleted)
{
    const int month = yyyyMM.dateTime().month();
    SqlBuilder counts;
    counts.select("icr.prop_id").from<DB_Asset_Inventory_Record>("icr");
    counts.where("icr.year = ?", {yyyyMM.Year}).where("icr.month = ?", {month});
    QList<int> unsent;
    for (const auto &count : Unsent<DB_Asset_Inventory_Record>().records) {
        if (count->year == yyyyMM.Year && count->month == month)
            unsent.append(count->prop_id);
    }
    const QList<WhereString> due{WhereString(QString("f.m%1 = 1").arg(month)),
                                 GroupedRows::keyIn(Uncompleted ? "+f.id not" : "+f.id", counts, unsent)};
    return assets(due + WHEREs).page<DB_Asset, DB_Asset_Group>(page, perpage, totalcount);
}

DB_Asset_Aggregate DB_Asset_Aggregate::Aggregate_By_Inventory(const DateTime2 &yyyyMM,
                                                              const QList<WhereString> &WHEREs, int page,
                                                              int perpage, int &totalcount, bool Uncompleted)
{
    DB_Asset_Aggregate result;
    result.Aggregate.emplace();
    const auto found =
        rowsOf(Groups_By_Inventory(yyyyMM, WHEREs, page, perpage, totalcount, Uncompleted), &DB_Asset::id);
    QHash<int, db_inter::List<DB_Asset_Inventory_Record>> records;
    if (!Uncompleted)
        records = ListRecords::counts(yyyyMM, db_inter::KeysOf(found, &DB_Asset::id), ListRecords::Whole);
    for (const auto &asset : found)
        result.add(std::make_shared<inter_DB_Asset>(asset, yyyyMM, records.value(asset->id)));
    return result;
}
