// What is due in a period: DB_Facility_Aggregate's part for the maintenance list.
#include "storage/aggregates/DB_Facility_Aggregate.h"

#include "storage/aggregates/GroupedRows.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

namespace {

// Whether a link has a record of the period. A new one that waits in the outbox has no row yet.
WhereString isDone(const DateTime2 &period)
{
    const DateTime begin(period.Year, period.Month.first(), 1);
    const DateTime end = begin.addMonths(int(period.Month.size()));
    SqlBuilder rows;
    rows.select("1").from<DB_Maintenance_Record>("mr").where(DB_Maintenance_Record::Live);
    rows.where("mr.maintain = fml.maintain_seq").where("mr.equip_seq = fml.equip_seq");
    rows.where("mr.c_date >= ? and mr.c_date < ?", {begin, end});
    const QString hasRow = "exists (" + rows.text() + u')';

    QStringList unsent;
    for (const auto &record : Unsent<DB_Maintenance_Record>().records) {
        if (record->isLive() && record->c_date >= begin && record->c_date < end)
            unsent.append(QString("\"%1,%2\"").arg(record->maintain).arg(record->equip_seq));
    }
    if (unsent.isEmpty())
        return WhereString(hasRow, rows.values());
    return WhereString(
        u'(' + hasRow + " or fml.maintain_seq || ',' || fml.equip_seq in (select value from json_each(?)))",
        rows.values() + QList<SqlValue>{u'[' + unsent.join(u',') + u']'});
}

// The links between due schedules and facilities that are done, or the others.
SqlBuilder links(const QString &columns, const QList<WhereString> &ofSchedule, const WhereString &done,
                 bool Uncompleted)
{
    SqlBuilder due;
    due.select("ms.seq").from<DB_Maintenance_Schedule>("ms").where(ofSchedule);
    SqlBuilder links;
    links.select(columns).from<DB_Facility_Maintenance_Link>("fml").where("fml.is_del = '0'");
    // "+": otherwise each schedule is looked up for each facility.
    links.where("+fml.maintain_seq in (" + due.text() + u')', due.values());
    return links.where((Uncompleted ? "not " : "") + done.QueryString, done.QueryParam);
}

} // namespace

DB_Facility_Aggregate DB_Facility_Aggregate::Aggregate_By_Mainteance(const DateTime2 &yyyyMM,
                                                                     const QList<WhereString> &WHEREs,
                                                                     const QStringList &SORTs, int page,
                                                                     int perpage, int &totalcount,
                                                                     bool Uncompleted)
{
    QList<WhereString> ofSchedule{db_inter::SQL_Due(yyyyMM)}, ofFacility;
    for (const WhereString &condition : WHEREs)
        (isOfVendor(condition) ? ofSchedule : ofFacility).append(condition);
    const WhereString done = isDone(yyyyMM);
    const SqlBuilder due = links("fml.equip_seq", ofSchedule, done, Uncompleted);
    ofFacility.prepend(WhereString("+f.seq in (" + due.text() + u')', due.values()));

    DB_Facility_Aggregate result;
    const auto facilities =
        GroupedRows{s_group, inService(ofFacility), SORTs}.page<DB_Facility>(page, perpage, totalcount);
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();

    const QList<int> seqs = db_inter::KeysOf(facilities, &DB_Facility::seq);
    const auto linksOnPage = db_inter::GetItemsIn<DB_Facility_Maintenance_Link>(
        links("distinct fml.equip_seq, fml.maintain_seq", ofSchedule, done, Uncompleted)
            .orderBy("fml.maintain_seq"),
        "fml.equip_seq", seqs);
    const auto schedules =
        db_inter::GetItemsByKey(&DB_Maintenance_Schedule::seq,
                                db_inter::KeysOf(linksOnPage, &DB_Facility_Maintenance_Link::maintain_seq));
    QHash<int, QList<int>> schedulesOf;
    for (const auto &link : linksOnPage)
        schedulesOf[link->equip_seq].append(link->maintain_seq);
    const auto records = db_inter::Get_Maintenance_Records(seqs);
    for (const auto &facility : facilities) {
        db_inter::List<Facility_Pair_Maintenance> pairs;
        for (const int schedule : schedulesOf.value(facility->seq))
            pairs.append(std::make_shared<Facility_Pair_Maintenance>(
                facility, yyyyMM, schedules.value(schedule), records.value({facility->seq, schedule})));
        result.add(std::make_shared<inter_DB_Facility>(facility, yyyyMM, pairs));
    }
    return result;
}
