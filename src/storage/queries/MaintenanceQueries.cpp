// Maintenance schedules and records: the part of db_inter for the facility and maintenance lists.
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/ListRecords.h"
#include "storage/queries/Unsent.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

// Returns 13 flags, so that the number of a month is its index: [1] is January and [12] December.
// [0] is always false.
QList<bool> db_inter::Get_Maintenance_Month(const DB_Maintenance_Schedule &ms)
{
    // If a schedule has several rows, the one with the lowest pseq is used.
    const auto row =
        DB_TableBase_rsc::I()->GetItem<DB_Maintenance_Month>(SqlBuilder()
                                                                 .select("*")
                                                                 .from<DB_Maintenance_Month>("mm")
                                                                 .where("mm.mseq = ?", {ms.seq})
                                                                 .orderBy("mm.pseq"));
    // Without a row no month is due; the list still has 13 entries, so callers can index it by
    // month.
    if (!row)
        return QList<bool>(13);
    QList<bool> due{false};
    for (const int flag : {row->m1, row->m2, row->m3, row->m4, row->m5, row->m6, row->m7, row->m8, row->m9,
                           row->m10, row->m11, row->m12})
        due.append(flag == 1);
    return due;
}

// Picks the first due month of the period. For April to June with flags for May and June, it is 5.
// If none is flagged, it is the month of the date in `dt`.
int db_inter::Select_Maintenance_Month(const DB_Maintenance_Schedule &ms, const DateTime2 &dt)
{
    // A single month leaves no choice, so it is returned without a query, even if it isn't
    // flagged.
    if (dt.Month.size() == 1)
        return dt.Month.first();
    const QList<bool> due = Get_Maintenance_Month(ms);
    for (const int month : dt.Month) {
        if (due[month])
            return month;
    }
    return dt.dateTime().month();
}

int db_inter::Get_Maintenance_Span(const DB_Maintenance_Schedule &ms)
{
    // The reverse of DateTime2::GetTimespanQueryString(). The texts must stay the same in both.
    static const TextMap<int> months{{"V,,,", 1}, {",V,,", 3}, {",,V,", 6}, {",,,V", 12}};
    return months.value(ms.period1);
}

// The condition for schedules that belong to the period. The query that uses it must name the
// schedule table "ms".
WhereString db_inter::SQL_Due(const DateTime2 &yyyyMM)
{
    // An always true condition lets callers add the result without a special case.
    if (yyyyMM.Skip)
        return WhereString("true");
    // A chosen period is compared with the period of the schedule; its months aren't looked at.
    // Only a date without a period uses the month flags below.
    if (yyyyMM.timespan() != DateTime2::Timespan::none)
        return WhereString("ms.period1 = ?", {yyyyMM.GetTimespanQueryString()});
    // The chain of ORs needs no parentheses, because it is the only condition in the subquery.
    return WhereString("ms.seq in (select mm.mseq from DB_Maintenance_Month mm where " +
                       yyyyMM.GetQueryString("mm") + u')');
}

db_inter::List<Facility_Pair_Maintenance>
db_inter::Get_Facility_Pair_Maintenance(const std::shared_ptr<DB_Facility> &Fs, const DateTime2 &yyyyMM)
{
    const auto schedules = DB_TableBase_rsc::I()->GetItems<DB_Maintenance_Schedule>(
        SqlBuilder()
            .select("*")
            .from<DB_Maintenance_Schedule>("ms")
            .where(SQL_Due(yyyyMM))
            .where("ms.seq in (select fml.maintain_seq from DB_Facility_Maintenance_Link fml "
                   "where fml.is_del = ? and fml.equip_seq = ?)",
                   {0, Fs->seq})
            .orderBy("ms.seq"));
    // Without schedules the records needn't be read.
    if (schedules.isEmpty())
        return {};
    // One read covers all schedules of the facility, and the loop picks the list for each. A
    // schedule without records gets an empty list.
    const MaintenanceRecords records = Get_Maintenance_Records({Fs->seq});
    List<Facility_Pair_Maintenance> pairs;
    for (const auto &schedule : schedules)
        pairs.append(std::make_shared<Facility_Pair_Maintenance>(Fs, yyyyMM, schedule,
                                                                 records.value({Fs->seq, schedule->seq})));
    return pairs;
}

// Completes `sql`, which brings the columns and perhaps a condition, and groups the result by
// facility and schedule. Unsent records are joined to the stored ones, so work shows up before it
// is sent.
static db_inter::MaintenanceRecords maintenanceOf(const QList<int> &facilities, SqlBuilder sql)
{
    const QSet<int> wanted(facilities.begin(), facilities.end());
    sql.from<DB_Maintenance_Record>("mr").where(DB_Maintenance_Record::Live).orderBy("mr.seq");
    const auto stored = db_inter::GetItemsIn<DB_Maintenance_Record>(sql, "mr.equip_seq", wanted.values());
    // The query doesn't filter unsent records, so the check for live ones and the facility is
    // repeated here. Change both together.
    auto records =
        Unsent<DB_Maintenance_Record>().joined(stored, [&wanted](const DB_Maintenance_Record &record) {
            return record.isLive() && wanted.contains(record.equip_seq);
        });
    // Joining may break the order by date, which the lists promise. The sort is stable, so records
    // of the same date keep their order, and newest() takes the last of them.
    std::ranges::stable_sort(records, {}, [](const auto &record) { return record->c_date; });
    db_inter::MaintenanceRecords bySchedule;
    for (const auto &record : records)
        bySchedule[{record->equip_seq, record->maintain}].append(record);
    return bySchedule;
}

db_inter::MaintenanceRecords db_inter::Get_Maintenance_Records(const QList<int> &facilities)
{
    return maintenanceOf(facilities, SqlBuilder().select("*"));
}

// Relies on `Month` being consecutive and not empty. A season from April gives 1 April to 1 July,
// and one from October ends on 1 January of the next year.
std::pair<DateTime, DateTime> ListRecords::bounds(const DateTime2 &yyyyMM)
{
    const DateTime begin(yyyyMM.Year, yyyyMM.Month.first(), 1);
    return {begin, begin.addMonths(int(yyyyMM.Month.size()))};
}

// Only the selected columns are read for stored records. equip_seq, maintain and c_date must stay
// among them, because maintenanceOf() groups and sorts by them.
db_inter::MaintenanceRecords ListRecords::maintenance(const QList<int> &facilities, const DateTime2 &yyyyMM)
{
    const auto [begin, end] = bounds(yyyyMM);
    return maintenanceOf(facilities,
                         SqlBuilder()
                             .select("seq, UUID, equip_seq, maintain, c_date, chkstat, repair_state")
                             .where("mr.c_date >= ? and mr.c_date < ?", {begin, end}));
}

QStringList ListRecords::vendors(const db_inter::List<Facility_Pair_Maintenance> &items)
{
    QStringList names;
    for (const auto &item : items) {
        const QString &name = item->Maintenance_Schedule->m_name;
        // Names keep the order in which they first appear in the list.
        if (!name.isEmpty() && !names.contains(name))
            names.append(name);
    }
    return names;
}

// Reads the records of all schedules of the facility to return one list. For several schedules,
// call Get_Maintenance_Records() once instead.
db_inter::List<DB_Maintenance_Record>
db_inter::Get_Maintenance_Record(const DB_Facility &Fs, const DB_Maintenance_Schedule &Schedule)
{
    return Get_Maintenance_Records({Fs.seq}).value({Fs.seq, Schedule.seq});
}
