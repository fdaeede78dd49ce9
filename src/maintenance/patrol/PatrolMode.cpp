/*
 * Supplies the patrol list and carries its state from one display to the next. Aim and Continue
 * set the filter, the day and GOPatrol in advance. List then drops a day that isn't kept and
 * passes on read, which fetches a page of groups and makes a row of each. A row holds a function
 * that reads its group again, not just the facilities found for the list.
 */
#include "maintenance/patrol/PatrolMode.h"

#include "maintenance/patrol/PatrolViews.h"
#include "shell/home/LongBreak.h"
#include "shell/pages/RegionTable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"

void PatrolMode::Aim(int facility)
{
    // With 0 the filter stays as it is.
    if (facility != 0)
        FData2.AimAt(facility);
    GOPatrol = true;
}

void PatrolMode::Continue(const DateTime &day)
{
    if (!RegionTable::IsOutdated(RegionEnum_all::養護巡檢)) // otherwise the form was left open over a break
        PatrolDateSelected.Keep(day);
    LongBreak::noteCheck();
    GOPatrol = true;
}

static bool isAnyOpen(const DateTime &day)
{
    int total = 0;
    // One entry on one page is enough, since just the total matters.
    DB_Facility_Aggregate::Aggregate_By_Patrol(day, {}, {}, 1, 1, total, true);
    return total > 0;
}

TabbedList::Rows PatrolMode::read(bool isPending, int page, int perPage, int &total)
{
    const bool isNightRound = PatrolDateSelected.IsKept() && PatrolDateSelected.RedDot();
    // Once nothing is pending for the kept day, the selection returns to its default. This must
    // happen before the day is read below.
    if (isNightRound && !isAnyOpen(PatrolDateSelected.Day()))
        PatrolDateSelected = {};
    const DateTime day = PatrolDateSelected.Day();
    // Day and filter are copied into the lambda. A row that reads its group again later uses the
    // values of this list, even if FData2 has changed since.
    const auto find = [=, filter = FData2.WHEREs()](const QList<WhereString> &more, int page, int perPage,
                                                    int &total) {
        return DB_Facility_Aggregate::Aggregate_By_Patrol(day, filter + more, {}, page, perPage, total,
                                                          isPending);
    };
    const auto found = find({}, page, perPage, total);
    TabbedList::Rows rows;
    if (!found.Aggregate)
        return rows;
    for (const auto &[group, facilities] : *found.Aggregate) {
        const auto open = isPending ? PatrolViews::openPending : PatrolViews::openDone;
        QList<int> keys;
        for (const auto &facility : facilities)
            keys.append(facility->Facility->seq);
        // Called when the view needs the group, so it shows the state of that moment. The keys
        // name the facilities that this row stood for.
        const auto again = [=, group = group] {
            return PatrolViews::Patrol{group, DB_Facility_Aggregate::Again(group, keys, find), day};
        };
        rows.append(TabbedList::Row(group.name, group.Get_Class_Sysname(),
                                    PatrolViews::Patrol{group, facilities, day}.tags(isPending),
                                    [=, group = group] { open(group, again); }));
    }
    return rows;
}

TabbedList::Arguments PatrolMode::List(const QList<FilterData::Group> &places)
{
    FData2.Offer(places);
    if (!PatrolDateSelected.IsKept())
        PatrolDateSelected = {};
    return {.Keys = {"待巡檢", "已巡檢"},
            .Filter = {.Key = "巡檢_篩選", .Filter = &FData2, .Placeholder = "[[設備名稱]], [[設備編號]]"},
            .Period = {.Day = &PatrolDateSelected},
            .Tables =
                NoData::Of<DB_Facility, DB_Patrol_Check, DB_Patrol_Check_Equip_Link, DB_Patrol_Check_Log>(),
            .Read = read};
}
