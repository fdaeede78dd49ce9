/*
 * Simulates about half a year of stock changes for each consumable and then two monthly counts per
 * owner. addConsumable() stores the item to get its id, lets book() change the stock of its local
 * copy from the oldest entry to the newest, and adds it again with the result. addBatch() reads
 * the stored consumables, so it runs after all those of the owner are done. It also looks up their
 * locations, which must already be in the tables.
 */
#include "practice/sample/Owner.h"

#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"

namespace {

using Change = DB_Consumable_Inventory_Log::enum_change_id;

// Adds a stock change to the log and updates the consumable.
void book(Sample &sample, DB_Consumable &consumable, Change kind, const DateTime &date)
{
    DB_Consumable_Inventory_Log log;
    log.no = "S" + date.toString(u"yyyyMMdd") + QString::number(10 + sample.dice(90));
    log.change_id = codeName(kind);
    log.vendor_id = consumable.vendor_name;
    log.type_id = consumable.type_name;
    log.item_id = consumable.item_name;
    log.system_id = consumable.system_id;
    log.prod_id = consumable.id;
    log.product_id = consumable.product_id;
    log.product_name = consumable.product_name;
    log.specification = consumable.specification;
    log.size = consumable.size;
    log.unit = consumable.unit;
    log.location_no = consumable.location_no;
    // Each entry starts with the stock that the previous one left, so the calls for a consumable
    // have to follow the order of their dates.
    log.original_amount = consumable.inventory;
    log.application_unit = sample.pick(QStringList{"機電組", "總務組", "管理中心"});
    log.applicant = sample.pick(QStringList{"陳志豪", "林淑芬", "王美玲"});
    log.uby = log.applicant;
    log.cdate = date;
    log.comid = consumable.comid;
    log.company_id = consumable.company_id;
    log.comname = consumable.comname;
    log.safety_stock = consumable.safety_stock;
    switch (kind) {
    case Change::A:
    case Change::F:
        // Orders are for 20 to 50 pieces, and one in five arrives 5 short, which marks the entry
        // as 異常. With 7 in stock, 30 ordered and 25 delivered, the new stock is 32.
        log.po_amount = 20 + 10 * sample.dice(4);
        log.change_amount = sample.chance(80) ? log.po_amount : log.po_amount - 5;
        log.shortage = log.po_amount - log.change_amount;
        log.price = consumable.cost;
        log.total = log.price * log.change_amount;
        log.invoice = QStringLiteral("QY%1").arg(10000000 + sample.dice(90000000));
        log.input_date = date;
        log.status = log.shortage ? "異常" : "正常";
        log.new_amount = log.original_amount + log.change_amount;
        break;
    case Change::C:
        // A count corrects the stock by -2 to 2, but not below zero: with 1 piece left, a roll of
        // -2 becomes -1.
        log.change_amount = std::max(-log.original_amount, sample.dice(5) - 2);
        log.check_date = date;
        log.remark = "月底盤點";
        log.new_amount = log.original_amount + log.change_amount;
        break;
    default:
        // The amount is positive and subtracted below, unlike the signed one of a count. It is
        // limited to the stock, so an empty stock gives an entry with the amount 0.
        log.change_amount = std::min(log.original_amount, 1 + sample.dice(kind == Change::B ? 8 : 2));
        (kind == Change::B ? log.pickup_date : log.check_date) = date;
        log.remark = kind == Change::B ? consumable.use : "外包裝破損";
        log.status = kind == Change::B ? QString() : "異常";
        log.new_amount = log.original_amount - log.change_amount;
        if (kind == Change::B) {
            log.building_name = sample.pick(QStringList{"A棟", "B棟"});
            log.floor_name = QString::number(1 + sample.dice(12)) + 'F';
            log.household_name = "公共走廊";
        }
    }
    // The caller's consumable carries the stock on to the next entry. The table gets it only when
    // addConsumable() adds the row again.
    consumable.inventory = log.new_amount;
    consumable.inventory_value = consumable.cost * consumable.inventory;
    log.cost = consumable.cost;
    log.inventory_value = consumable.inventory_value;
    // Devices without a signal send some entries a day later. The office has corrected others today.
    const size_t number = sample.tables.of(recordType<DB_Consumable_Inventory_Log>()).rows.size();
    // This depends on the number of log rows so far and not on a roll: with 8 rows in the table
    // the next entry is a corrected one, and with 11 it is sent a day late.
    const bool isCorrected = number % 6 == 2;
    if (isCorrected)
        log.remark += "（已更正）";
    const DateTime sent = isCorrected ? sample.today : number % 6 == 5 ? date.addDays(1) : date;
    sample.add(log, std::min(sent, sample.now));
}

void addConsumable(Sample &sample, const Owner &owner, const Words::Type &type, const Words::Item &item)
{
    DB_Consumable consumable;
    owner.describe(sample, type, item, consumable);
    consumable.product_id = QStringLiteral("%1-%2").arg(item.code).arg(owner.community, 2, 10, QChar('0'));
    consumable.accounts = "修繕及清潔材料";
    consumable.cost = item.cost;
    consumable.safety_stock = 10;
    consumable.product_status = QString::number(sample.chance(85) ? 1 : 2);
    // item.life counts months here, but years in addAsset().
    consumable.effective_period = sample.today.addMonths(item.life).toString(u"yyyy-MM-dd");
    if (sample.chance(70))
        consumable.product_photo = sample.photo(owner.photoFolder("product"), item.subject);
    consumable.cdate = consumable.udate = sample.ago(180);
    consumable.id = sample.add(consumable, consumable.cdate).id;

    int day = 170;
    book(sample, consumable, Change::F, sample.ago(day));
    // Steps of 6 to 25 days lead towards today. The loop ends before day 0, so no entry is dated
    // today.
    while ((day -= 6 + sample.dice(20)) > 0) {
        // B fills four of the seven places. When fewer than 8 pieces are left, a delivery replaces
        // this pick in four of five cases.
        const Change other =
            sample.pick(QList{Change::B, Change::B, Change::B, Change::B, Change::C, Change::D, Change::E});
        book(sample, consumable, consumable.inventory < 8 && sample.chance(80) ? Change::A : other,
             sample.ago(day));
        consumable.udate = sample.ago(day);
    }
    // A stock of exactly 10 already counts as low.
    const bool enough = consumable.inventory > consumable.safety_stock;
    consumable.inventory_status = enough ? "正常" : "低庫存";
    sample.add(consumable, std::max(consumable.udate, sample.ago(20)));
}

void addBatch(Sample &sample, const Owner &owner, const DateTime &start, bool ended)
{
    DB_Consumable_Inventory_Batch batch;
    batch.check_no = "SC" + start.toString(u"yyyyMM") + QString::number(owner.community);
    batch.check_name = start.toString(u"yyyy 年 MM 月") + "耗材盤點";
    batch.checker = "王美玲";
    batch.cycle = QString::number(int(DB_Asset::enum_CycleType::每月));
    batch.status = QString::number(ended ? 2 : 1);
    batch.starting_interval = start;
    // `start` has to be the first of a month, so that this is the last day of the same month.
    batch.end_interval = start.addMonths(1).addDays(-1);
    batch.uby = "王美玲";
    batch.cdate = start;
    batch.udate = ended ? std::min(batch.end_interval, sample.ago(1)) : start;
    batch.company_id = owner.company();
    batch.comid = owner.community;
    sample.add(batch, std::min(batch.udate, sample.now));

    for (const DB_Consumable &consumable : sample.tables.all<DB_Consumable>(owner.community)) {
        DB_Consumable_Inventory_Record record;
        record.check_no = batch.check_no;
        record.check_name = batch.check_name;
        record.system_id = consumable.system_id;
        record.prod_id = consumable.id;
        record.product_id = consumable.product_id;
        record.product_name = consumable.product_name;
        record.type_name = consumable.type_name;
        record.item_name = consumable.item_name;
        record.vendor_name = consumable.vendor_name;
        record.size = consumable.size;
        record.cycle = batch.cycle;
        record.storage_name =
            sample.tables.find<DB_Asset_Location>(consumable.location_no.toInt())->storage_name;
        record.original_amount = consumable.inventory;
        record.company_id = batch.company_id;
        record.comid = batch.comid;
        record.cdate = record.udate = start;
        record.inv_status = "未盤點";
        // An ended batch has a result for each consumable. In an open one, about 40 of 100 are
        // counted, and the rest stay 未盤點 with the start as their last change.
        if (ended || sample.chance(40)) {
            const bool good = sample.chance(80);
            record.inv_status = good ? "正常" : "異常";
            record.inv_reason = good ? "正常" : sample.pick(QStringList{"遺失", "毀損", "盤盈", "借出"});
            // Only 盤盈 means a surplus and adds a piece, while the other reasons remove one. The
            // difference stays in the record and doesn't change the consumable's own stock.
            record.change_amount = good ? 0 : record.inv_reason == "盤盈" ? 1 : -1;
            record.new_amount = record.original_amount + record.change_amount;
            record.checker = record.uby = "王美玲";
            record.inv_date = record.udate = std::min(start.addDays(sample.dice(20)), sample.ago(0));
        }
        sample.add(record, std::min(record.udate, sample.now));
    }
}

} // namespace

void SampleParts::addConsumables(Sample &sample)
{
    for (const Owner &owner : Owner::all(sample)) {
        for (const Words::Type &type : sample.words.consumableTypes) {
            for (const Words::Item &item : type.items)
                addConsumable(sample, owner, type, item);
        }
        // addBatch() expects the first day of a month: on the 10th, 1 - 10 goes back 9 days.
        const DateTime month = sample.today.addDays(1 - sample.today.day());
        addBatch(sample, owner, month.addMonths(-1), true);
        addBatch(sample, owner, month, false);
    }
}
