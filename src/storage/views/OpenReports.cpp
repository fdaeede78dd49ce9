/*
 * Counts the open repair reports of each facility with one query, adds those still waiting in the
 * outbox, and returns the sums by building component. The guid of a facility decides its key. Its
 * poc_id is only tried in a second pass, after all rows are read, because a later row may still
 * claim the same key as its guid.
 */
#include "storage/views/OpenReports.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Rsc_Post.h"

namespace {

struct FacilityWithReports {
    RECORD(FacilityWithReports)
    FIELD(int, seq);
    FIELD(QString, guid);
    FIELD(QString, poc_id);
    FIELD(int, reports);
};
REFLECT(FacilityWithReports)

} // namespace

QHash<QString, OpenReports> OpenReports::ByComponent()
{
    const auto database = DB_TableBase_rsc::I();
    SqlBuilder open;
    // Distinct, because a report that names the facility in two lines would otherwise count twice.
    // The left joins keep facilities without stored open reports, since these may still have
    // unsent ones.
    open.select("f.seq, f.guid, f.poc_id, count(distinct rp.id) as reports")
        .from<DB_Facility>("f")
        .leftJoin<DB_Rsc_Equip>("re", "re.e_seq = f.seq and re.is_del = 0")
        .leftJoin<DB_Rsc_Post>("rp", "rp.id = re.rsc_id and rp.is_del = 0 and rp.threadid not null and "
                                     "rp.f_status != " +
                                         QString::number(int(DB_Rsc_Post::f_statusEnum::結案)))
        .where("f.is_del = ?", {0})
        .where("(f.guid != '' or f.poc_id != '')")
        .groupBy("f.seq");
    const QHash<int, int> unsent = inter_DB_Rsc_Post::UnsentByFacility();
    QHash<QString, OpenReports> found;
    QList<std::pair<QString, OpenReports>> second; // by poc_id, only used if no facility has it as guid
    for (const auto &row : database->GetItems<FacilityWithReports>(open)) {
        // 2 stored and 1 unsent report give 3; a facility with neither gets no entry.
        const OpenReports reports{row->seq, row->reports + unsent.value(row->seq)};
        if (reports.Count == 0)
            continue;
        if (!row->guid.isEmpty())
            found.insert(row->guid, reports);
        if (!row->poc_id.isEmpty())
            second.emplace_back(row->poc_id, reports);
    }
    for (const auto &[guid, reports] : std::as_const(second)) {
        // This also settles duplicates: the first facility with a given poc_id keeps it.
        if (!found.contains(guid))
            found.insert(guid, reports);
    }
    return found;
}
