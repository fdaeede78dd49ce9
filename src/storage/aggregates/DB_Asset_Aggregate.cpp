#include "storage/aggregates/DB_Asset_Aggregate.h"

#include "storage/aggregates/GroupedRows.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"

void DB_Asset_Aggregate::add(const std::shared_ptr<inter_DB_Asset> &asset)
{
    const DB_Asset &record = *asset->Asset;
    (*Aggregate)[DB_Asset_Group(record.product_name, record.type_id, record.item_id)].append(asset);
}

DB_Asset_Aggregate DB_Asset_Aggregate::Aggregate_By_Assets(const QList<WhereString> &WHEREs, int page,
                                                           int perpage, int &totalcount)
{
    DB_Asset_Aggregate result;
    const auto assets = GroupedRows::byName<DB_Asset>("product_name", WHEREs, page, perpage, totalcount);
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();
    for (const auto &asset : assets)
        result.add(std::make_shared<inter_DB_Asset>(asset));
    return result;
}

DB_Asset_Aggregate DB_Asset_Aggregate::Aggregate_By_Inventory(const DateTime2 &yyyyMM,
                                                              const QList<WhereString> &WHEREs, int page,
                                                              int perpage, int &totalcount, bool Uncompleted)
{
    const int month = yyyyMM.dateTime().month();
    const auto counts = [&](const QString &columns) {
        SqlBuilder counts;
        counts.select(columns).from<DB_Asset_Inventory_Record>("icr");
        return counts.where("icr.year = ?", {yyyyMM.Year}).where("icr.month = ?", {month});
    };
    const auto isOfMonth = [&](const DB_Asset_Inventory_Record &count) {
        return count.year == yyyyMM.Year && count.month == month;
    };
    const Unsent<DB_Asset_Inventory_Record> unsent;
    QList<int> unsentAssets;
    for (const auto &count : unsent.records) {
        if (isOfMonth(*count))
            unsentAssets.append(count->prop_id);
    }
    const QList<WhereString> due{
        WhereString(QString("f.m%1 = 1").arg(month)),
        GroupedRows::keyIn(Uncompleted ? "+f.id not" : "+f.id", counts("icr.prop_id"), unsentAssets)};

    DB_Asset_Aggregate result;
    result.Aggregate.emplace();
    const auto assets = GroupedRows{{"product_name", "type_id", "item_id"}, due + WHEREs}.page<DB_Asset>(
        page, perpage, totalcount);
    QHash<int, db_inter::List<DB_Asset_Inventory_Record>> records;
    if (!Uncompleted) {
        const auto stored = db_inter::GetItemsIn<DB_Asset_Inventory_Record>(
            counts("*").orderBy("icr.id desc"), "icr.prop_id", db_inter::KeysOf(assets, &DB_Asset::id));
        for (const auto &record : unsent.joinedNewestFirst(stored, isOfMonth))
            records[record->prop_id].append(record);
    }
    for (const auto &asset : assets)
        result.add(std::make_shared<inter_DB_Asset>(asset, yyyyMM, records.value(asset->id)));
    return result;
}
