/*
 * Creates the assets of each owner together with their counts and rentals. For each item in the
 * word lists, addAsset() describes a piece, stores it and passes the stored row, which has its id,
 * to count() and, if it is lent out, to lend(). These copy the asset's fields into their own rows,
 * so the asset must be complete before it is added. They also read locations and staff from the
 * tables, which have to exist by then.
 */
#include "practice/sample/Owner.h"

#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Rental.h"

namespace {

using AssetStatus = DB_Asset::enum_PropertyStatus;

// Sets the months in which the asset is counted: every month, every quarter or once a year, always including
// this month.
void setMonths(const Sample &sample, DB_Asset &asset, int cycle)
{
    const auto flags = {&DB_Asset::m1, &DB_Asset::m2,  &DB_Asset::m3,  &DB_Asset::m4,
                        &DB_Asset::m5, &DB_Asset::m6,  &DB_Asset::m7,  &DB_Asset::m8,
                        &DB_Asset::m9, &DB_Asset::m10, &DB_Asset::m11, &DB_Asset::m12};
    int month = 0;
    // The difference from the current month may be negative, but its remainder is still 0 for
    // multiples of the cycle. In May, a cycle of 3 sets months 2, 5, 8 and 11, and a cycle of 12
    // sets only May, as the differences stay between -11 and 11.
    for (const auto flag : flags)
        asset.*flag = (++month - sample.today.month()) % cycle == 0;
    const DB_Asset::enum_CycleType code = cycle == 1   ? DB_Asset::enum_CycleType::每月
                                          : cycle == 3 ? DB_Asset::enum_CycleType::每季
                                                       : DB_Asset::enum_CycleType::每年;
    asset.cycle = QString::number(int(code));
}

void count(Sample &sample, const DB_Asset &asset, const DateTime &date)
{
    const DB_Asset_Location location = *sample.tables.find<DB_Asset_Location>(asset.location_no.toInt());
    DB_Asset_Inventory_Record record;
    record.check_no = "PC" + date.toString(u"yyyyMM");
    record.checker = sample.pick(QStringList{"王美玲", "林淑芬"});
    record.prop_id = asset.id;
    record.system_id = asset.system_id;
    record.property_no = asset.property_no;
    record.product_name = asset.product_name;
    record.type_name = asset.type_name;
    record.item_name = asset.item_name;
    record.specification = asset.specification;
    record.size = asset.size;
    record.vendor_name = asset.vendor_name;
    // One roll decides status, reason, disposal and remark, so that they agree with each other.
    const bool good = sample.chance(90);
    record.inv_status = good ? "0" : "1";
    record.inv_reason = good ? QString() : QString::number(sample.dice(3));
    record.disposal = good ? "0" : "1";
    record.remark = good ? QString() : "已通知保管人說明。";
    record.cycle = asset.cycle;
    record.inv_date = record.cdate = record.udate = date;
    record.year = date.year();
    record.month = date.month();
    record.storage_name = location.storage_name;
    record.build = location.build;
    record.floor = location.floor;
    record.area = location.area;
    record.space = location.space;
    record.location = location.location;
    record.uby = record.checker;
    record.company_id = asset.company_id;
    record.comid = asset.comid;
    sample.add(record, date);
}

void lend(Sample &sample, const DB_Asset &asset)
{
    // The community needs at least one staff member, since dice() can't divide by the size of an
    // empty list.
    const DB_Asset_Staff renter = sample.pick(sample.tables.all<DB_Asset_Staff>(asset.comid));
    DB_Asset_Rental rental;
    rental.rid = "R" + QString::number(10000 + asset.id);
    rental.system_id = asset.system_id;
    rental.prop_id = asset.id;
    rental.property_no = asset.property_no;
    rental.product_name = asset.product_name;
    rental.employee_id = renter.employee_id;
    rental.renter = renter.staff_name;
    rental.renter_mobile = renter.staff_mobile;
    rental.use = "社區現場使用";
    rental.rent = 1;
    // Starts 2 to 21 days ago and lasts 30 days, so the rental is still running: the earliest one
    // ends 9 days from now.
    rental.rental_date_start = rental.cdate = rental.udate = sample.ago(2 + sample.dice(20));
    rental.rental_date_end = rental.rental_date_start.date().addDays(30);
    rental.uby = "王美玲";
    rental.company_id = asset.company_id;
    rental.comid = asset.comid;
    sample.add(rental, rental.udate);
}

void addAsset(Sample &sample, const Owner &owner, const Words::Type &type, const Words::Item &item,
              int number)
{
    DB_Asset asset;
    owner.describe(sample, type, item, asset);
    // Community 27 and number 3 give the item's code followed by "-27-003".
    asset.property_no = QStringLiteral("%1-%2-%3")
                            .arg(item.code)
                            .arg(owner.community, 2, 10, QChar('0'))
                            .arg(number, 3, 10, QChar('0'));
    // Repeated entries act as weights: of nine, three are in use and two in stock.
    const AssetStatus status =
        sample.pick(QList{AssetStatus::使用中, AssetStatus::使用中, AssetStatus::使用中, AssetStatus::在庫存,
                          AssetStatus::在庫存, AssetStatus::已借出, AssetStatus::送修中,
                          AssetStatus::盤點異常, AssetStatus::已報廢});
    asset.property_status = QString::number(int(status));
    asset.accounts = "辦公設備";
    if (sample.chance(70)) {
        asset.property_photo = sample.photo(owner.photoFolder("property"), item.subject);
    }
    asset.cost = item.cost;
    asset.useful_life = item.life;
    // item.life counts years here and must not be 0. A cost of 12000 over 5 years gives a salvage
    // value of 2000 and a depreciation of (12000 - 2000) / 5 = 2000 for each year.
    asset.salvage_value = item.cost / (item.life + 1);
    asset.depreciation = (asset.cost - asset.salvage_value) / item.life;
    asset.r_type = QString::number(1 + sample.dice(4));
    asset.accession_date = sample.ago(60 + sample.dice(365 * item.life)).date();
    asset.warranty_date = asset.accession_date.addMonths(24).toString(u"yyyy-MM-dd");
    asset.user =
        status == AssetStatus::使用中 ? sample.pick(QStringList{"陳志豪", "林淑芬", "吳家瑋"}) : QString();
    asset.cdate = asset.accession_date;
    // An asset can't have changed before it was acquired.
    asset.udate = std::max(asset.cdate, sample.ago(sample.dice(200)));
    const int cycle = sample.pick(QList{1, 3, 3, 12});
    setMonths(sample, asset, cycle);
    const DB_Asset &added = sample.add(asset, asset.udate);

    // The first day of this month. The previous count lies one cycle earlier and at most 26 days
    // into its month, so it stays inside even a February.
    const DateTime month = sample.today.addDays(1 - sample.today.day());
    count(sample, added, month.addMonths(-cycle).addDays(sample.dice(27)).addSeconds(40000));
    // On the 10th this goes back 0 to 9 days and so stays in the current month. The other assets
    // are still due, because setMonths() always includes this month.
    if (sample.chance(40))
        count(sample, added, sample.ago(sample.dice(sample.today.day())));
    if (status == AssetStatus::已借出)
        lend(sample, added);
}

} // namespace

void SampleParts::addAssets(Sample &sample)
{
    for (const Owner &owner : Owner::all(sample)) {
        // addConsumables() doesn't call addLists() itself, so it has to run after this part.
        owner.addLists(sample);
        for (const Words::Type &type : sample.words.assetTypes) {
            for (const Words::Item &item : type.items) {
                const int count = owner.community ? 3 : 8;
                for (int number = 1; number <= count; ++number)
                    addAsset(sample, owner, type, item, number);
            }
        }
    }
}
