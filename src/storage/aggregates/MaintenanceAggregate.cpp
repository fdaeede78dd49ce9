// What is due in a period: DB_Facility_Aggregate's part for the maintenance list.
#include "storage/aggregates/DB_Facility_Aggregate.h"

#include "storage/aggregates/GroupedRows.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

namespace {

// The links between due schedules and facilities that have a record of the period, or those without one.
SqlBuilder links(const QString &columns, const DateTime2 &period, const QList<WhereString> &ofSchedule,
                 bool Uncompleted)
{
    SqlBuilder due;
    due.select("ms.seq").from<DB_Maintenance_Schedule>("ms").where(ofSchedule);
    const DateTime begin(period.Year, period.Month.first(), 1);
    SqlBuilder done;
    done.select("1").from<DB_Maintenance_Record>("mr").where(DB_Maintenance_Record::Live);
    done.where("mr.maintain = fml.maintain_seq").where("mr.equip_seq = fml.equip_seq");
    done.where("mr.c_date >= ? and mr.c_date < ?", {begin, begin.addMonths(int(period.Month.size()))});

    SqlBuilder links;
    links.select(columns).from<DB_Facility_Maintenance_Link>("fml").where("fml.is_del = '0'");
    // "+": otherwise each schedule is looked up for each facility.
    links.where("+fml.maintain_seq in (" + due.text() + u')', due.values());
    return links.where((Uncompleted ? "not exists (" : "exists (") + done.text() + u')', done.values());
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
    const SqlBuilder due = links("fml.equip_seq", yyyyMM, ofSchedule, Uncompleted);
    ofFacility.prepend(WhereString("+f.seq in (" + due.text() + u')', due.values()));

    DB_Facility_Aggregate result;
    const auto facilities =
        GroupedRows{s_group, inService(ofFacility), SORTs}.page<DB_Facility>(page, perpage, totalcount);
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();

    const QList<int> seqs = db_inter::KeysOf(facilities, &DB_Facility::seq);
    const auto linksOnPage = db_inter::GetItemsIn<DB_Facility_Maintenance_Link>(
        links("distinct fml.equip_seq, fml.maintain_seq", yyyyMM, ofSchedule, Uncompleted)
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
