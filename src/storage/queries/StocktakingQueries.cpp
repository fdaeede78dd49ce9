// Counts of facilities, assets and consumables: db_inter's part for the stocktaking lists.
#include "storage/queries/db_inter.h"

#include "storage/queries/DateTime2.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"

// The counts of one thing, the newest first.
template<class Row>
static db_inter::List<Row> rowsOf(const QString &owner, int key, const QString &newestFirst,
                                  const QList<WhereString> &conditions = {})
{
    return db_inter::FindTable<Row>()->template GetItems<Row>(SqlBuilder()
                                                                  .select("*")
                                                                  .from<Row>("icr")
                                                                  .where("icr." + owner + " = ?", {key})
                                                                  .where(conditions)
                                                                  .orderBy(newestFirst));
}

std::optional<db_inter::List<DB_Inventory_Check_Record>>
db_inter::Get_Inventory_Check_Record(const DB_Facility &Fs)
{
    const auto campaign = DB_Inventory_Check::Latest();
    if (!campaign)
        return List<DB_Inventory_Check_Record>();
    if (campaign->hasEnded())
        return {};
    return Get_Inventory_Check_Records(*campaign, {Fs.seq}).value(Fs.seq);
}

QHash<int, db_inter::List<DB_Inventory_Check_Record>>
db_inter::Get_Inventory_Check_Records(const DB_Inventory_Check &campaign, const QList<int> &facilities)
{
    QHash<int, List<DB_Inventory_Check_Record>> byFacility;
    for (const auto &record :
         GetItemsIn<DB_Inventory_Check_Record>(SqlBuilder()
                                                   .select("*")
                                                   .from<DB_Inventory_Check_Record>("icr")
                                                   .where("icr.stock_code = ?", {campaign.stock_code})
                                                   .orderBy("icr.c_date desc")
                                                   .orderBy("icr.seq desc"),
                                               "icr.equip_seq", facilities))
        byFacility[record->equip_seq].append(record);
    return byFacility;
}

db_inter::List<DB_Asset_Inventory_Record> db_inter::Get_Inventory_Check_Record(const DB_Asset &Fs,
                                                                               const DateTime2 &yyyyMM)
{
    return rowsOf<DB_Asset_Inventory_Record>("prop_id", Fs.id, "icr.id desc",
                                             {WhereString("icr.year = ?", {yyyyMM.Year}),
                                              WhereString("icr.month = ?", {yyyyMM.dateTime().month()})});
}

std::optional<db_inter::List<DB_Consumable_Inventory_Record>>
db_inter::Get_Inventory_Check_Record(const DB_Consumable &Fs)
{
    const auto batch = DB_Consumable_Inventory_Batch::Latest();
    if (!batch)
        return List<DB_Consumable_Inventory_Record>();
    if (batch->hasEnded())
        return {};
    return rowsOf<DB_Consumable_Inventory_Record>("prod_id", Fs.id, "icr.udate desc, icr.id desc",
                                                  {WhereString("icr.check_no = ?", {batch->check_no})});
}

db_inter::List<DB_Inventory_Check_Record> db_inter::Get_Alltime_Inventory_Check_Records(const DB_Facility &Fs)
{
    return rowsOf<DB_Inventory_Check_Record>("equip_seq", Fs.seq, "icr.sync_time desc, icr.seq desc",
                                             {WhereString("icr.equip_check > '0'")});
}

db_inter::List<DB_Asset_Inventory_Record> db_inter::Get_Alltime_Inventory_Check_Records(const DB_Asset &Fs)
{
    return rowsOf<DB_Asset_Inventory_Record>("prop_id", Fs.id, "icr.id desc");
}

db_inter::List<DB_Consumable_Inventory_Record>
db_inter::Get_Alltime_Inventory_Check_Records(const DB_Consumable &Fs)
{
    return rowsOf<DB_Consumable_Inventory_Record>("prod_id", Fs.id, "icr.id desc");
}

db_inter::List<DB_Consumable_Inventory_Log> db_inter::Get_Alltime_Inventory_Log(const DB_Consumable &Fs)
{
    return rowsOf<DB_Consumable_Inventory_Log>("prod_id", Fs.id, "icr.log_id desc");
}
