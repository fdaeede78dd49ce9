/*
 * Lists facilities to be counted in a month, grouped, under a pending and a counted tab. Filter,
 * month and sorting are static and outlast the page, while m_hasEnded belongs to the page: read
 * sets it and the notice shows it. Aim prepares filter and month before the page is opened.
 */
#include "stock/PageStocktaking.h"

#include "core/tools/Debug2.h"
#include "shell/pages/PageHead.h"
#include "stock/counting/FacilityCountViews.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"

void PageStocktaking::ClearFilter()
{
    FData.Clear();
    SelectMonth.Reset();
    SortBy.Reset();
}

void PageStocktaking::Aim(int, int ID)
{
    // An unknown ID gives an empty list, for which value(0) is null; filter and month then stay
    // untouched.
    const auto facility = db_inter::Find_Facilities_ByID(ID).value(0);
    if (!facility)
        return;
    FData.AimAt(ID);
    // A month outside 1 to 12 keeps the selected one. With inv_month 3, the page turns to March of
    // the current year.
    if (facility->inv_month >= 1 && facility->inv_month <= 12)
        SelectMonth.AimAt(DateTime::now().year(), facility->inv_month);
}

void PageStocktaking::INIT()
{
    Debug2::Log("初始化-盤點");
    PageHead::Show();
    FData.Offer(FilterData::Places());
    TabbedList::Show(
        {{.Keys = {"待盤點", "已盤點"},
          .Filter = {.Key = "盤點_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"},
          .Period = {.Period = &SelectMonth, .ShowMonthOnly = true, .HideYearSwitch = true},
          .Sort = &SortBy,
          .Tables = NoData::Of<DB_Facility, DB_Inventory_Check, DB_Inventory_Check_Record>(),
          .Read = std::bind_front(&PageStocktaking::read, this),
          .Notice = [this] { return m_hasEnded ? "[[盤點已結束]]" : QString(); }}});
}

TabbedList::Rows PageStocktaking::read(bool isPending, int page, int perPage, int &total)
{
    const DateTime2 month = SelectMonth.SelectMonth();
    const QList<WhereString> filter = FData.WHEREs();
    const QStringList sorts = SortBy.SORTs();
    // Month, filter and sorting are copied, so an opened group is read again under the conditions
    // that listed it.
    const auto find = [=](const QList<WhereString> &more, int page, int perPage, int &total) {
        return DB_Facility_Aggregate::Aggregate_By_Inventory(month, filter + more, sorts, page, perPage,
                                                             total, isPending);
    };
    const auto campaign = DB_Inventory_Check::Latest();
    // Set anew on each read, so the notice follows the latest stocktaking; without one it is
    // false.
    m_hasEnded = campaign && campaign->hasEnded();
    const auto groups =
        DB_Facility_Aggregate::Groups_By_Inventory(month, filter, sorts, page, perPage, total, isPending);
    const auto states = FacilityCountViews::StatesOf(DB_Facility_Aggregate::KeysOf(groups));
    TabbedList::Rows rows;
    for (const auto &[group, facilities] : groups) {
        // The view is chosen here, by the tab being read, and not when the row is clicked.
        const auto open = isPending ? FacilityCountViews::OnView_Uncompleted_Content
                                    : FacilityCountViews::OnView_Completed_Content;
        rows.append(TabbedList::Row(
            group.name, group.Get_Class_Sysname(),
            CountStates(facilities, states)
                .TagsOfGroup({CountState::Abnormal, CountState::Normal, CountState::Settled}),
            [=, facilities = facilities, group = group] {
                open(group, [=] { return DB_Facility_Aggregate::Again(group, facilities, find); });
            }));
    }
    return rows;
}
