/*
 * Lists the assets to be counted in the chosen month, grouped, under one tab for pending and one
 * for counted assets. The filter and the month are static, so Aim and ChooseLocation can set them
 * before the page exists. INIT hands read to the list, which calls it for a tab and a page of
 * rows.
 */
#include "stock/PageAssetStocktaking.h"

#include "core/tools/Debug2.h"
#include "shell/pages/PageHead.h"
#include "stock/counting/AssetCount.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"

void PageAssetStocktaking::ClearFilter()
{
    FData.Clear();
    SelectMonth.Reset();
}

void PageAssetStocktaking::Aim(int, int ID)
{
    // Without a valid ID the filter stays as it was.
    if (ID > 0)
        FData.AimAt(ID);
}

void PageAssetStocktaking::ChooseLocation(int ID) { FData.ChooseOnly("location_no = ?", ID); }

TabbedList::Rows PageAssetStocktaking::read(bool isPending, int page, int perPage, int &total)
{
    const DateTime2 month = SelectMonth.SelectMonth();
    const QList<WhereString> filter = FData.WHEREs();
    // Captures month and filter by value, so an opened group repeats the query that listed it,
    // even if the user picks another month afterwards.
    const auto find = [=](const QList<WhereString> &more, int page, int perPage, int &total) {
        return DB_Asset_Aggregate::Aggregate_By_Inventory(month, filter + more, page, perPage, total,
                                                          isPending);
    };
    const auto groups =
        DB_Asset_Aggregate::Groups_By_Inventory(month, filter, page, perPage, total, isPending);
    // Stays empty for the pending tab, which needs no lookup of results.
    CountStates::ByKey states;
    if (!isPending)
        states = AssetCount::StatesOf(DB_Asset_Aggregate::KeysOf(groups), month);
    TabbedList::Rows rows;
    for (const auto &[group, assets] : groups) {
        rows.append(TabbedList::Row(
            group.name, group.Get_Class_Sysname(),
            CountStates(assets, states).TagsOfGroup({CountState::Normal, CountState::Abnormal}),
            [=, group = group, assets = assets] {
                // Runs when the row is opened, long after the loop, hence the copies of group and
                // assets.
                AssetCount::OnView_Uncompleted_Content(
                    group, [=] { return DB_Asset_Aggregate::Again(group, "f.id", assets, find); });
            }));
    }
    return rows;
}

void PageAssetStocktaking::INIT()
{
    Debug2::Log("初始化-盤點");
    PageHead::Show(false);
    FData.Offer(FilterData::Catalogue());
    TabbedList::Show(
        {{.Keys = {"待盤點", "已盤點"},
          .Filter = {.Key = "盤點_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"},
          .Period = {.Period = &SelectMonth, .ShowMonthOnly = true},
          .Tables = NoData::Of<DB_Asset, DB_Asset_Inventory_Record>(),
          .Read = read}});
}
