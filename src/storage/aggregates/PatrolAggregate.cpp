// The patrols of a day: the part of DB_Facility_Aggregate for the patrol list.
#include "storage/aggregates/DB_Facility_Aggregate.h"

#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"

namespace {

using Links = db_inter::List<DB_Patrol_Check_Equip_Link>;

// The ids of links with an open result on this day (`Uncompleted`), or with a completed one.
QStringList walked(const DateTime &day, bool Uncompleted)
{
    // "+" prevents the use of the index on the status: the one on the date finds fewer rows.
    const auto stored = DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>(
        SqlBuilder()
            .select("pl.id, pl.UUID, pl.patrol_check_equip_record_id")
            .from<DB_Patrol_Check_Log>("pl")
            .where(db_inter::SQL_OnDay("pl.date", day))
            .where("pl.deleted_at < '1000-01-01'")
            .where(Uncompleted ? "+pl.status = 0" : "+pl.status != 0"));
    // The lambda repeats the conditions of the query for records in the outbox: the same day, not
    // deleted, and status 0 exactly if `Uncompleted` is set. A change to one of them must also be
    // made in the other.
    const auto logs = Unsent<DB_Patrol_Check_Log>().joined(stored, [&](const DB_Patrol_Check_Log &log) {
        return log.date.date() == day.date() && !log.deleted_at.isSet() && (log.status == 0) == Uncompleted;
    });
    QStringList links = db_inter::KeysOf(logs, &DB_Patrol_Check_Log::patrol_check_equip_record_id);
    // A link can have several logs on a day, but its id is needed once. A link with both an open
    // and a completed log is found for either value of `Uncompleted`.
    links.sort();
    links.removeDuplicates();
    return links;
}

// The links with these ids whose facility exists and matches the conditions.
Links linksTo(const QList<WhereString> &ofFacility, const QStringList &ids)
{
    // The conditions need the alias "f", so the facility is checked in a subquery of its own.
    // "exists" also keeps it from multiplying the links.
    SqlBuilder facility;
    facility.select("1").from<DB_Facility>("f").where("f.seq = fml.equip_id").where(ofFacility);
    return db_inter::GetItemsIn<DB_Patrol_Check_Equip_Link>(
        SqlBuilder()
            .select("*")
            .from<DB_Patrol_Check_Equip_Link>("fml")
            .where("fml.deleted_at < '1000-01-01'")
            .where("exists (" + facility.text() + u')', facility.values())
            .orderBy("fml.id"),
        "fml.id", ids);
}

} // namespace

// Goes from the logs of the day to their links, then to the plans, which define the groups.
// Because groups are formed in memory, the links and plans of the whole day are read even for one
// page. Facilities and records, which are only needed for display, are loaded after the page has
// been cut out.
DB_Facility_Aggregate DB_Facility_Aggregate::Aggregate_By_Patrol(const DateTime &yyyyMMdd,
                                                                 const QList<WhereString> &WHEREs,
                                                                 const QStringList &, int page, int perpage,
                                                                 int &totalcount, bool Uncompleted)
{
    totalcount = 0;
    QList<WhereString> ofFacility = WHEREs;
    // Conditions on the maintenance company refer to the schedule, which the query in linksTo()
    // doesn't contain.
    ofFacility.removeIf(isOfVendor);
    const Links links = linksTo(ofFacility, walked(yyyyMMdd, Uncompleted));

    const auto plans = db_inter::GetItemsByKey(
        &DB_Patrol_Check::id,
        db_inter::KeysOf(links, &DB_Patrol_Check_Equip_Link::patrol_check_main_record_id));
    OrderedMap<DB_Facility_Group, Links> groups;
    for (const auto &link : links) {
        const auto plan = plans.value(link->patrol_check_main_record_id);
        // Links whose plan is absent or deleted are dropped before counting, so `totalcount`
        // doesn't include groups that can't be shown.
        if (plan && !plan->deleted_at.isSet()) {
            DB_Facility_Group group(plan->item_name, plan->_class, plan->sysname);
            // This has to be set before the group is used as a key, because the map stores its own
            // copy.
            group.patrol = plan->id;
            groups[group].append(link);
        }
    }
    totalcount = int(groups.size());
    DB_Facility_Aggregate result;
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();

    // With 10 groups per page, page 3 skips 20. A page after the last one is empty, but
    // `totalcount` is still right.
    const auto shown = groups.keys().mid(qsizetype(perpage) * (page - 1), perpage);
    Links linksOnPage;
    for (const DB_Facility_Group &group : shown)
        linksOnPage.append(groups.value(group));
    const auto facilities = db_inter::GetItemsByKey(
        &DB_Facility::seq, db_inter::KeysOf(linksOnPage, &DB_Patrol_Check_Equip_Link::equip_id));
    const auto records = db_inter::Get_Patrol_Records(
        db_inter::KeysOf(linksOnPage, &DB_Patrol_Check_Equip_Link::id), yyyyMMdd);
    for (const DB_Facility_Group &group : shown) {
        // A facility can have several links in a group. They become one entry with several pairs.
        // The map is new for each group, so a facility that belongs to two groups is listed in
        // both.
        IntMap<db_inter::List<Facility_Pair_Patrol>> rounds;
        for (const auto &link : groups.value(group))
            rounds[link->equip_id].append(std::make_shared<Facility_Pair_Patrol>(
                facilities.value(link->equip_id), yyyyMMdd.date(),
                plans.value(link->patrol_check_main_record_id), link, records.value(link->id)));
        for (const auto &[seq, ofFacility] : rounds)
            (*result.Aggregate)[group].append(
                std::make_shared<inter_DB_Facility>(facilities.value(seq), yyyyMMdd.date(), ofFacility));
    }
    return result;
}
