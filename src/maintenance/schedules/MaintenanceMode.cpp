/*
 * Lists the facility groups with pending or completed maintenance in the chosen period. List()
 * hands the page the shared filter, period and sort order, with read() as the source. read() takes
 * their current values for each query and makes one row per group. Aim() and ClearFilter() change
 * the same static state and so affect the next read.
 */
#include "maintenance/schedules/MaintenanceMode.h"

#include "core/texts/Translator.h"
#include "maintenance/schedules/MaintenanceViews.h"
#include "storage/queries/ListRecords.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

void MaintenanceMode::ClearFilter()
{
    FData.Clear();
    Period.Reset();
    SortBy.Reset();
}

// If the facility isn't found, the filter is still set and the period stays as it was.
// LastDueMonth() must give at least one month, as first() needs a list that isn't empty.
void MaintenanceMode::Aim(int facility)
{
    FData.AimAt(facility);
    if (const auto aim = inter_DB_Facility::GetById(facility)) {
        const DateTime2 month = aim->LastDueMonth();
        Period.AimAt(month.Year, month.Month.first());
    }
}

TabbedList::Rows MaintenanceMode::read(bool isPending, int page, int perPage, int &total)
{
    const DateTime2 period = Period.SelectMonth();
    const QList<WhereString> filter = FData.WHEREs();
    const QStringList sorts = SortBy.SORTs();
    // Holds the period, filter and sort order by value. A view that reads its group again later
    // thus uses the same query, even if the user has changed the filter since. `more` adds
    // conditions to it.
    const auto find = [=](const QList<WhereString> &more, int page, int perPage, int &total) {
        return DB_Facility_Aggregate::Aggregate_By_Mainteance(period, filter + more, sorts, page, perPage,
                                                              total, isPending);
    };
    const auto found =
        DB_Facility_Aggregate::Groups_By_Mainteance(period, filter, sorts, page, perPage, total, isPending);
    const auto open = isPending ? MaintenanceViews::openPending : MaintenanceViews::openDone;
    TabbedList::Rows rows;
    for (const auto &[group, facilities] : found.groups) {
        db_inter::List<Facility_Pair_Maintenance> items;
        // The items of the group's facilities are joined, so the tags of the row count schedules
        // across the whole group.
        for (const int facility : facilities)
            items.append(found.items.value(facility));
        const auto again = [=, group = group, facilities = facilities] {
            return DB_Facility_Aggregate::Again(group, facilities, find);
        };
        rows.append(TabbedList::Row(group.name, group.Get_Class_Sysname(),
                                    MaintenanceViews::Work(items).tags(),
                                    [=, group = group] { open(group, again); }));
        rows.last()->Texts.append(
            {Translator::Translate("[[廠商名稱]]"), ListRecords::vendors(items).join(", ")});
    }
    return rows;
}

TabbedList::Arguments MaintenanceMode::List(const QList<FilterData::Group> &places)
{
    // Offered anew whenever the list is set up, so the vendors come from the current data.
    FData.Offer(places + QList<FilterData::Group>{{"[[廠商名稱]]", "m_name = ?",
                                                   FilterData::ChoicesOf(db_inter::Find_Companies())}});
    // The pointers stay valid after the return because they point to static members.
    return {.Keys = {"待養護", "已養護"},
            .Filter = {.Key = "養護_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"},
            .Period = {.Period = &Period},
            .Sort = &SortBy,
            .Tables = NoData::Of<DB_Facility, DB_Facility_Maintenance_Link, DB_Maintenance_Schedule,
                                 DB_Maintenance_Month, DB_Maintenance_Record>(),
            .Read = read};
}
