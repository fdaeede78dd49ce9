// Maintenance that is due in a period: the part of DB_Facility_Aggregate for the maintenance list.
#include "storage/aggregates/DB_Facility_Aggregate.h"

#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/ListRecords.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

// A condition that a link has a record of the period. It includes new records in the outbox, which have no
// row yet.
static WhereString isDone(const DateTime2 &period)
{
    const auto [begin, end] = ListRecords::bounds(period);
    SqlBuilder rows;
    rows.select("1").from<DB_Maintenance_Record>("mr").where(DB_Maintenance_Record::Live);
    rows.where("mr.maintain = fml.maintain_seq").where("mr.equip_seq = fml.equip_seq");
    // The period includes `begin` but not `end`. The check of unsent records below has to use the
    // same limits.
    rows.where("mr.c_date >= ? and mr.c_date < ?", {begin, end});
    const QString hasRow = "exists (" + rows.text() + u')';

    // Each entry is a JSON string such as "12,34", with the schedule before the facility. The SQL
    // text below joins the columns in the same order. The comma keeps 1 and 23 apart from 12 and
    // 3.
    QStringList unsent;
    for (const auto &record : Unsent<DB_Maintenance_Record>().records) {
        if (record->isLive() && record->c_date >= begin && record->c_date < end)
            unsent.append(QString("\"%1,%2\"").arg(record->maintain).arg(record->equip_seq));
    }
    if (unsent.isEmpty())
        return WhereString(hasRow, rows.values());
    // The outer parentheses are required because links() may put "not" in front, which would
    // otherwise apply to the first alternative only.
    return WhereString(
        u'(' + hasRow + " or fml.maintain_seq || ',' || fml.equip_seq in (select value from json_each(?)))",
        rows.values() + QList<SqlValue>{u'[' + unsent.join(u',') + u']'});
}

// The links between facilities and due schedules that a page lists: either the pending or the completed ones.
struct DB_Facility_Aggregate::Due {
    // Splits the conditions between the two tables that they refer to. Afterwards `ofFacility` is
    // complete: it contains the selection of due links, so groupsOf() can use it without knowing
    // about schedules.
    Due(const DateTime2 &yyyyMM, const QList<WhereString> &conditions, bool Uncompleted)
        : period(yyyyMM), done(isDone(yyyyMM)), isPending(Uncompleted)
    {
        ofSchedule.append(db_inter::SQL_Due(yyyyMM));
        for (const WhereString &condition : conditions)
            (isOfVendor(condition) ? ofSchedule : ofFacility).append(condition);
        // This needs the complete `ofSchedule`, because the text and the values of the query are
        // fixed here. A condition added later would be missing in the list of facilities but
        // present in items().
        const SqlBuilder due = links("fml.equip_seq");
        // The "+" keeps SQLite from using an index on the key for this condition.
        ofFacility.prepend(WhereString("+f.seq in (" + due.text() + u')', due.values()));
    }

    SqlBuilder links(const QString &columns) const
    {
        // The query is nested: the due schedules select the links, and `done` then keeps the
        // completed or the pending ones. The constructor uses it to find facilities and items() to
        // find their links, so a listed facility and its items follow the same conditions. Values
        // are added in the order of their question marks.
        SqlBuilder due;
        due.select("ms.seq").from<DB_Maintenance_Schedule>("ms").where(ofSchedule);
        SqlBuilder links;
        links.select(columns).from<DB_Facility_Maintenance_Link>("fml").where("fml.is_del = '0'");
        // "+" prevents the use of an index, which would look up each schedule for each facility.
        links.where("+fml.maintain_seq in (" + due.text() + u')', due.values());
        return links.where((isPending ? "not " : "") + done.QueryString, done.QueryParam);
    }

    using Items = decltype(Maintained::items);

    // The due items by DB_Facility::seq. Their field `Facility` isn't set.
    Items items(const QList<int> &facilities, const db_inter::MaintenanceRecords &records) const
    {
        // "distinct" prevents a schedule from appearing twice for a facility that has several
        // links to it. Items are appended in the order of this result.
        const auto found = db_inter::GetItemsIn<DB_Facility_Maintenance_Link>(
            links("distinct fml.equip_seq, fml.maintain_seq").orderBy("fml.maintain_seq"), "fml.equip_seq",
            facilities);
        // The schedules of all links are loaded together instead of one by one in the loop.
        const auto schedules =
            db_inter::GetItemsByKey(&DB_Maintenance_Schedule::seq,
                                    db_inter::KeysOf(found, &DB_Facility_Maintenance_Link::maintain_seq));
        Items items;
        for (const auto &link : found)
            items[link->equip_seq].append(std::make_shared<Facility_Pair_Maintenance>(
                nullptr, period, schedules.value(link->maintain_seq),
                records.value({link->equip_seq, link->maintain_seq})));
        return items;
    }

    const DateTime2 period;
    const WhereString done;
    const bool isPending;
    QList<WhereString> ofSchedule, ofFacility;
};

DB_Facility_Aggregate::Maintained
DB_Facility_Aggregate::Groups_By_Mainteance(const DateTime2 &yyyyMM, const QList<WhereString> &WHEREs,
                                            const QStringList &SORTs, int page, int perpage, int &totalcount,
                                            bool Uncompleted)
{
    // One Due serves both steps, so that groups and items are selected with the same conditions.
    // Items are only read for the facilities on the page.
    const Due due(yyyyMM, WHEREs, Uncompleted);
    const Groups groups = groupsOf(due.ofFacility, SORTs, page, perpage, totalcount);
    const QList<int> facilities = KeysOf(groups);
    db_inter::MaintenanceRecords results;
    // Pending items have no result in the period by definition, so `results` stays empty for them.
    if (!Uncompleted)
        results = ListRecords::maintenance(facilities, yyyyMM);
    return {groups, due.items(facilities, results)};
}

DB_Facility_Aggregate DB_Facility_Aggregate::Aggregate_By_Mainteance(const DateTime2 &yyyyMM,
                                                                     const QList<WhereString> &WHEREs,
                                                                     const QStringList &SORTs, int page,
                                                                     int perpage, int &totalcount,
                                                                     bool Uncompleted)
{
    const Due due(yyyyMM, WHEREs, Uncompleted);
    const Groups groups = groupsOf(due.ofFacility, SORTs, page, perpage, totalcount);
    DB_Facility_Aggregate result;
    // `Aggregate` is only left null if the whole list is empty. A page after the last one still
    // gets a value.
    if (totalcount == 0)
        return result;
    result.Aggregate.emplace();
    const QList<int> keys = KeysOf(groups);
    // Unlike in Groups_By_Mainteance(), the records are requested without the period, and for
    // pending items too.
    const auto items = due.items(keys, db_inter::Get_Maintenance_Records(keys));
    for (const auto &facility : rowsOf(groups, &DB_Facility::seq)) {
        const auto ofFacility = items.value(facility->seq);
        // The items were created without a facility, because the rows are only loaded here. The
        // list holds shared pointers, so setting the field also affects the items that are passed
        // on below.
        for (const auto &item : ofFacility)
            item->Facility = facility;
        result.add(std::make_shared<inter_DB_Facility>(facility, yyyyMM, ofFacility));
    }
    return result;
}
