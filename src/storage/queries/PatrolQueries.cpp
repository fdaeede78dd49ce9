// Patrol plans and results: the part of db_inter for the facility and patrol lists.
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/queries/Unsent.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"

// Goes from the facility to its links, and from them to the plans and the results of the day.
// Plans and results are fetched for all links together, so the number of calls doesn't grow with
// the links.
db_inter::List<Facility_Pair_Patrol>
db_inter::Get_Facility_Pair_Patrol(const std::shared_ptr<DB_Facility> &Fs, const DateTime &yyyyMMdd)
{
    const auto links = DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Equip_Link>(
        SqlBuilder()
            .select("*")
            .from<DB_Patrol_Check_Equip_Link>("fml")
            .where("fml.deleted_at < '1000-01-01'")
            .where("fml.equip_id = ?", {Fs->seq})
            .orderBy("fml.id"));
    const auto plans = GetItemsByKey(&DB_Patrol_Check::id,
                                     KeysOf(links, &DB_Patrol_Check_Equip_Link::patrol_check_main_record_id));
    const PatrolRecords records =
        Get_Patrol_Records(KeysOf(links, &DB_Patrol_Check_Equip_Link::id), yyyyMMdd);
    List<Facility_Pair_Patrol> pairs;
    for (const auto &link : links) {
        // A link whose plan isn't found is left out. The arguments must follow the order of the
        // members of Facility_Pair_Patrol, which has no constructor.
        if (const auto plan = plans.value(link->patrol_check_main_record_id))
            pairs.append(std::make_shared<Facility_Pair_Patrol>(Fs, yyyyMMdd.date(), plan, link,
                                                                records.value(link->id)));
    }
    return pairs;
}

// Groups the results by link, from the stored and the unsent ones. Without a day it returns those
// of all days. A link without results has no entry.
db_inter::PatrolRecords db_inter::Get_Patrol_Records(const QStringList &links,
                                                     const std::optional<DateTime> &yyyyMMdd)
{
    SqlBuilder sql;
    sql.select("*").from<DB_Patrol_Check_Log>("mr").where("mr.deleted_at < '1000-01-01'").orderBy("mr.id");
    if (yyyyMMdd)
        sql.where(SQL_OnDay("mr.date", *yyyyMMdd));
    const auto stored = GetItemsIn<DB_Patrol_Check_Log>(sql, "mr.patrol_check_equip_record_id", links);
    const QSet<QString> wanted(links.begin(), links.end());
    // Unsent results don't pass through the SQL above, so its three conditions are repeated here:
    // not deleted, one of the links, and the day if there is one. A condition changed in one place
    // must be changed in the other.
    auto records = Unsent<DB_Patrol_Check_Log>().joined(stored, [&](const DB_Patrol_Check_Log &record) {
        return !record.deleted_at.isSet() && wanted.contains(record.patrol_check_equip_record_id) &&
               (!yyyyMMdd || record.date.date() == yyyyMMdd->date());
    });
    // Sorted by time of creation, because unsent results have to take their place among the stored
    // ones. Get_Editable_Patrol_Record() relies on it to find the oldest open one.
    std::ranges::stable_sort(records, {}, [](const auto &record) { return record->created_at; });
    PatrolRecords byLink;
    for (const auto &record : records)
        byLink[record->patrol_check_equip_record_id].append(record);
    return byLink;
}

db_inter::List<DB_Patrol_Check_Log> db_inter::Get_Patrol_Record(const DB_Patrol_Check_Equip_Link &Link,
                                                                const std::optional<DateTime> &yyyyMMdd)
{
    return Get_Patrol_Records({Link.id}, yyyyMMdd).value(Link.id);
}

// Reads the database alone and doesn't join unsent results. The order is the reverse of the lists
// above: the last synced come first, and the higher id decides between equal times. Results of
// deleted links are left out.
db_inter::List<DB_Patrol_Check_Log> db_inter::Get_Alltime_Patrol_Check_Logs(const DB_Facility &Fs)
{
    return DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>(
        SqlBuilder()
            .select("*")
            .from<DB_Patrol_Check_Log>("icr")
            .where("icr.deleted_at < '1000-01-01'")
            .where("icr.patrol_check_equip_record_id in (select fml.id from DB_Patrol_Check_Equip_Link fml "
                   "where fml.deleted_at < '1000-01-01' and fml.equip_id = ?)",
                   {Fs.seq})
            .orderBy("icr.sync_time desc")
            .orderBy("icr.id desc"));
}
