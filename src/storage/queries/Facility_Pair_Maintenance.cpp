/*
 * Answers questions about one facility and schedule from the records already in memory: which is
 * the newest, which counts for the period and whether the result is normal. The selections share
 * one search that takes a condition, and the month and the span come from db_inter. For the form,
 * it returns the record of the period or builds a new one in memory, without saving it.
 */
#include "storage/queries/Facility_Pair_Maintenance.h"

#include "storage/queries/db_inter.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

using Record = std::shared_ptr<DB_Maintenance_Record>;

// Compares dates, because pages may have changed the order of the list.
template<class Wanted> static Record newest(const QList<Record> &records, const Wanted &wanted)
{
    // On equal dates `>=` lets the later one in the list win. Stays null if no record is wanted.
    Record newest;
    for (const Record &record : records) {
        if (wanted(*record) && (!newest || record->c_date >= newest->c_date))
            newest = record;
    }
    return newest;
}

// A missing record isn't normal, so a facility without records isn't good.
static bool isNormal(const Record &record) { return record && record->isNormal(); }

Record Facility_Pair_Maintenance::Newest_Maintenance_Record() const
{
    return newest(Maintenance_Records, [](const DB_Maintenance_Record &) { return true; });
}

bool Facility_Pair_Maintenance::isOfPeriod(const DateTime &date) const
{
    return date.year() == _yyyyMM.Year && _yyyyMM.Month.contains(date.month());
}

Record Facility_Pair_Maintenance::Maintenance_Record_ThisMonth() const
{
    return newest(Maintenance_Records,
                  [this](const DB_Maintenance_Record &record) { return isOfPeriod(record.c_date); });
}

Record Facility_Pair_Maintenance::Result_ThisMonth() const
{
    // Open findings are searched first and on their own. With a fault on the 3rd and a normal
    // record on the 10th, the fault is returned as long as it is open.
    const Record finding = newest(Maintenance_Records, [this](const DB_Maintenance_Record &record) {
        return isOfPeriod(record.c_date) && record.isOpenFinding();
    });
    return finding ? finding : Maintenance_Record_ThisMonth();
}

bool Facility_Pair_Maintenance::isGood() const { return isNormal(Newest_Maintenance_Record()); }
bool Facility_Pair_Maintenance::isGood_ThisMonth() const { return isNormal(Result_ThisMonth()); }

Record Facility_Pair_Maintenance::Get_Editable_Maintenance_Record(const DateTime &started) const
{
    // An existing record is returned as the shared object of the list, so edits to it show there
    // too.
    if (const Record existing = Maintenance_Record_ThisMonth())
        return existing;
    const auto record = std::make_shared<DB_Maintenance_Record>();
    record->comid = Facility->comid;
    record->equip_seq = Facility->seq;
    record->maintain = Maintenance_Schedule->seq;
    const int month = Select_Maintenance_Month();
    // A new record has to be dated in the month in which the work is due, which needn't be the
    // current one. So now is tried first, then the start of the work.
    const auto isDue = [&](const DateTime &date) {
        return date.year() == _yyyyMM.Year && date.month() == month;
    };
    const DateTime now = DateTime::now();
    if (isDue(now))
        record->c_date = now;
    else if (isDue(started))
        record->c_date = started;
    else
        record->c_date = DateTime(_yyyyMM.Year, month, now > _yyyyMM.dateTime() ? 1 : 31);
    return record;
}

int Facility_Pair_Maintenance::Select_Maintenance_Month() const
{
    return db_inter::Select_Maintenance_Month(*Maintenance_Schedule, _yyyyMM);
}

QString Facility_Pair_Maintenance::Select_Maintenance_Span() const
{
    const int months = db_inter::Get_Maintenance_Span(*Maintenance_Schedule);
    // The span in months equals the value of the enum: ",V,," gives 3, which is `season`.
    return DateTime2(_yyyyMM.dateTime(), DateTime2::Timespan(months)).GetTimespan();
}
