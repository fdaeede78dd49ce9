/*
 * Creates the yearly equipment counts of each community, one campaign for last year and one for
 * this year. addCampaign() gives each facility that takes part a record, which is either added as
 * pending or passed to count() for a result. count() may attach a photo and add a second, pending
 * record for a recheck. Campaign, record and picture are linked by numbers taken from the added
 * rows, so each has to be added before the next.
 */
#include "practice/sample/Sample.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"

namespace {

using State = DB_Inventory_Check_Record::equip_check_Enum;

void addPhotos(Sample &sample, const DB_Inventory_Check_Record &record, const QString &subject)
{
    DB_Inventory_Check_Pic picture;
    picture.comid = record.comid;
    picture.stock_code = record.stock_code;
    picture.equip_seq = record.equip_seq;
    picture.check_seq = record.seq;
    // The path drawn below is built from the fields of this row, so both have to change together.
    picture.file_md5 = sample.digest();
    picture.file_ext = "jpg";
    picture.file_name = picture.file_md5 + ".jpg";
    picture.remarks = "盤點紀錄";
    picture.c_date = picture.e_date = record.e_date;
    picture.e_user = record.e_user;
    sample.draw(QStringLiteral("rsc/uploads/inventory/%1/%2/%3")
                    .arg(record.comid)
                    .arg(record.stock_code)
                    .arg(picture.file_name),
                subject);
    sample.add(picture, record.e_date);
}

// `record` is a copy, because it is turned into the recheck below while the added row keeps the
// first result.
void count(Sample &sample, DB_Inventory_Check_Record record, const DateTime &date,
           const DB_Facility &facility)
{
    // About 15 of 100 are not normal. Half of these are 盤點異常, the only state that can lead to a
    // recheck.
    const State state =
        sample.chance(85)
            ? State::盤點正常
            : sample.pick(QList{State::盤點異常, State::盤點異常, State::已送修繕, State::已處分});
    record.equip_check = QString::number(int(state));
    record.e_user = sample.pick(QStringList{"陳志豪", "林淑芬"});
    record.e_date = date;
    if (state != State::盤點正常) {
        record.odd = sample.pick(QStringList{"遺失", "破損", "借用", "其他"});
        record.remark = "現場未見標籤，已拍照。";
        record.o_date = date;
    }
    const DB_Inventory_Check_Record &added = sample.add(record, date);
    // The picture needs the added row, because it refers to its seq.
    if (state != State::盤點正常 || sample.chance(15))
        addPhotos(sample, added, sample.words.kind(facility.name).subject);
    if (state == State::盤點異常 && sample.chance(40)) {
        record.seq = 0;
        record.recheck = 1;
        record.c_date = date.addDays(1);
        record.e_user = record.odd = record.remark = QString();
        record.equip_check = "0";
        record.e_date = record.o_date = {};
        sample.add(record, std::min(record.c_date, sample.now));
    }
}

// Earlier months have been counted, later ones are pending.
void addCampaign(Sample &sample, int community, int year, bool ended)
{
    DB_Inventory_Check campaign;
    campaign.comid = community;
    campaign.name = QString::number(year) + " 年度設備盤點";
    // Started at least some days ago, even in early January.
    campaign.c_date = campaign.e_date = std::min(DateTime(year, 1, 2, 9), sample.ago(5));
    // An ended campaign closes on 20 December, or two days ago while that date is still ahead.
    if (ended)
        campaign.e_date = std::min(DateTime(year, 12, 20, 17, 30), sample.ago(2));
    campaign.e_user = "lin.shufen";
    campaign.is_del = "0";
    const int code = sample.add(campaign, campaign.e_date).stock_code;

    for (const DB_Facility &facility : sample.tables.all<DB_Facility>(community)) {
        if (!facility.inv_flag || facility.t_date.isSet())
            continue;
        DB_Inventory_Check_Record record;
        record.stock_code = code;
        record.equip_seq = facility.seq;
        record.comid = community;
        record.is_del = "0";
        record.equip_check = "0";
        record.c_date = campaign.c_date;
        const DateTime month(year, facility.inv_month, 1);
        // From 08:20:00 to 16:39:59 on one of the first 26 days, which exist in each month.
        const DateTime date =
            std::min(month.addDays(sample.dice(26)).addSeconds(30000 + sample.dice(30000)), sample.ago(0));
        const bool isNow = year == sample.today.year() && facility.inv_month == sample.today.month();
        // An ended campaign has a result for each month that has begun. Otherwise about 45 of 100
        // facilities due this month are counted, and 95 of those due earlier. A month that lies
        // ahead stays pending even if the campaign has ended.
        if (month <= sample.now && sample.chance(ended ? 100 : isNow ? 45 : 95))
            count(sample, record, date, facility);
        else
            sample.add(record, record.c_date);
    }
}

} // namespace

void SampleParts::addCounts(Sample &sample)
{
    const int year = sample.today.year();
    for (const Words::Community &community : sample.words.communities) {
        // All months of last year have begun, so this campaign has no facility without a result.
        addCampaign(sample, community.id, year - 1, true);
        // The last community has finished its count.
        addCampaign(sample, community.id, year, community.id == sample.words.communities.last().id);
    }
}
