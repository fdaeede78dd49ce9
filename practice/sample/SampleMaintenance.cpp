/*
 * Creates maintenance schedules, their due months, the links to facilities and the records of work
 * done. Facilities of the same name in a community share one schedule, which is created when the
 * first of them is met; maintain then links the facility and writes its records. Both entry points
 * read the stored facilities, so these must be added first, and pass over those with a t_date.
 * addLiftCare gives passenger lifts a second, monthly schedule without records for the current
 * month.
 */
#include "practice/sample/Sample.h"

#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

namespace {

// The position of the V among four fields tells the cycle: 3 months give ",V,,". Values other than
// 1, 3 and 6 count as yearly, and cycleName must keep the same cases.
QString cycleCode(int months)
{
    return months == 1 ? "V,,," : months == 3 ? ",V,," : months == 6 ? ",,V," : ",,,V";
}

QString cycleName(int months)
{
    return months == 1 ? "每月" : months == 3 ? "每季" : months == 6 ? "半年" : "每年";
}

// Vendor details are looked up by the facility's name, whereas class, system and m_name are taken
// from the given facility. Since the schedule is shared, the first facility decides these for the
// others.
int addSchedule(Sample &sample, const DB_Facility &facility, const QString &name, int cycle)
{
    const Words::Vendor &vendor = sample.words.vendorOf(facility.name);
    DB_Maintenance_Schedule schedule;
    schedule.comid = facility.comid;
    schedule._class = facility._class;
    schedule.sysname = facility.sysname;
    schedule.itemname = name;
    schedule.period = cycleName(cycle);
    schedule.period1 = cycleCode(cycle);
    schedule.m_name = facility.m_name;
    schedule.m_agent = vendor.account;
    schedule.m_tel = vendor.tel;
    schedule.m_addr = vendor.address;
    schedule.m_contname = vendor.contact;
    schedule.m_contcell = vendor.mobile;
    schedule.m_contemail = vendor.email;
    schedule.c_date = schedule.e_date = sample.ago(400 + sample.dice(200));
    schedule.e_user = "lin.shufen";
    schedule.is_del = "0";
    return sample.add(schedule, schedule.e_date).seq;
}

// Adds the months in which the schedule is due, including the current one.
void addMonths(Sample &sample, int schedule, int community, int cycle)
{
    DB_Maintenance_Month months;
    months.mseq = schedule;
    months.comid = community;
    months.period = cycleName(cycle);
    // Pointers to the twelve month fields in calendar order; the loop relies on that order to
    // number them from 1.
    const auto flags = {&DB_Maintenance_Month::m1,  &DB_Maintenance_Month::m2,  &DB_Maintenance_Month::m3,
                        &DB_Maintenance_Month::m4,  &DB_Maintenance_Month::m5,  &DB_Maintenance_Month::m6,
                        &DB_Maintenance_Month::m7,  &DB_Maintenance_Month::m8,  &DB_Maintenance_Month::m9,
                        &DB_Maintenance_Month::m10, &DB_Maintenance_Month::m11, &DB_Maintenance_Month::m12};
    int month = 0;
    // A month is due if its distance from the current month is a multiple of the cycle. In May
    // with a cycle of 3, months 2, 5, 8 and 11 are due; for February, -3 % 3 is 0 as well. The
    // cycle must not be 0.
    for (const auto flag : flags)
        months.*flag = (++month - sample.today.month()) % cycle == 0;
    months.cdate = sample.ago(390);
    sample.add(months, months.cdate);
}

void addRecord(Sample &sample, const DB_Facility &facility, int schedule, const DateTime &date)
{
    DB_Maintenance_Record record;
    record.comid = facility.comid;
    record.maintain = schedule;
    record.equip_seq = facility.seq;
    record.c_date = record.e_date = date;
    record.e_user = sample.pick(QStringList{"chen.zhihao", "lin.shufen"});
    record.is_del = "0";
    const bool good = sample.chance(90);
    record.chkstat = good ? "1" : "0";
    record.cause = good ? QString("無異狀") : sample.pick(sample.words.causes);
    record.remark = sample.chance(40) ? sample.pick(sample.words.remarks) : QString();
    // Only a failed check can ask for a repair, and for a good one the second draw is skipped.
    record.repair_state = !good && sample.chance(40);
    QList<DB_Maintenance_Record::MainteanceImg> photos;
    for (const char *moment : {"養護前", "養護後"}) {
        const QString folder = QString::number(facility.comid) + '/';
        // Each of the two moments is drawn separately, so a record may have only one photo. The
        // row keeps the path from the community folder on, while the file lies below maintain-log.
        if (sample.chance(good ? 8 : 60))
            photos.append({moment, folder + sample.photo("rsc/uploads/maintain-log/" + folder,
                                                         sample.words.kind(facility.name).subject)});
    }
    record.pics = QString::fromUtf8(JsonWriter::write(photos));
    sample.add(record, date.addSeconds(60));
}

void maintain(Sample &sample, const DB_Facility &facility, int schedule, int cycle, bool hasBegun)
{
    DB_Facility_Maintenance_Link link;
    link.comid = facility.comid;
    link.maintain_seq = schedule;
    link.equip_seq = facility.seq;
    link.c_date = link.e_date = sample.ago(380);
    link.e_user = "lin.shufen";
    link.is_del = sample.chance(2) ? "1" : "0";
    sample.add(link, link.e_date);

    // The last two periods are complete, the current one in part.
    const DateTime month = sample.today.addDays(1 - sample.today.day());
    for (const int periods : {2, 1}) {
        // With a cycle of 3 in May, the periods start on 1 November and 1 February.
        const DateTime due = month.addMonths(-periods * cycle);
        addRecord(sample, facility, schedule,
                  due.addDays(sample.dice(27)).addSeconds(9 * 3600 + sample.dice(28000)));
    }
    // The number of days back is limited by today's day of the month, so the record does not slip
    // into the previous month.
    if (hasBegun && sample.chance(45))
        addRecord(sample, facility, schedule, sample.ago(sample.dice(sample.today.day())));
}

} // namespace

void SampleParts::addMaintenance(Sample &sample)
{
    // Maps a community and a facility name to the key of their schedule.
    std::map<std::pair<int, QString>, int> schedules;
    for (const Words::Community &community : sample.words.communities) {
        for (const DB_Facility &facility : sample.tables.all<DB_Facility>(community.id)) {
            const int cycle = sample.words.kind(facility.name).cycle;
            // A cycle of 0 means no maintenance, and would also divide by zero in addMonths.
            // Successors of retired facilities have no t_date and are included.
            if (cycle == 0 || facility.t_date.isSet())
                continue;
            // A missing entry is created as 0, which stands for "no schedule yet". The reference
            // lets the new key go straight into the map.
            int &schedule = schedules[{community.id, facility.name}];
            if (schedule == 0) {
                schedule = addSchedule(sample, facility, facility.name + cycleName(cycle) + "保養", cycle);
                addMonths(sample, schedule, community.id, cycle);
            }
            maintain(sample, facility, schedule, cycle, true);
        }
    }
}

void SampleParts::addLiftCare(Sample &sample)
{
    for (const Words::Community &community : sample.words.communities) {
        // Reset for each community, so lifts share a schedule only within their own.
        int schedule = 0;
        for (const DB_Facility &facility : sample.tables.all<DB_Facility>(community.id)) {
            if (facility.name != "客用電梯" || facility.t_date.isSet())
                continue;
            if (schedule == 0) {
                schedule = addSchedule(sample, facility, "電梯車廂清潔與燈具檢查", 1);
                addMonths(sample, schedule, community.id, 1);
            }
            maintain(sample, facility, schedule, 1, false);
        }
    }
}
