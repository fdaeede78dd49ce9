#include "stock/PageAssetStocktaking.h"

#include "core/tools/Debug2.h"
#include "shell/pages/PageHead.h"
#include "stock/counting/AssetCount.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"

void PageAssetStocktaking::ClearFilter()
{
    FData.Clear();
    SelectMonth.Reset();
}

void PageAssetStocktaking::Aim(int, int ID)
{
    if (ID > 0)
        FData.Filter_Keyword = QString::number(ID);
}

void PageAssetStocktaking::ChooseLocation(int ID) { FData.ChooseOnly("location_no = ?", ID); }

TabbedList::Rows PageAssetStocktaking::read(bool isPending, int page, int perPage, int &total)
{
    const auto found = DB_Asset_Aggregate::Aggregate_By_Inventory(SelectMonth.SelectMonth(), FData.WHEREs(),
                                                                  page, perPage, total, isPending);
    TabbedList::Rows rows;
    for (const auto &[group, assets] : *found.Aggregate) {
        CountStates states;
        for (const auto &asset : assets)
            states.add(AssetCount::StateOf(*asset));
        rows.append(TabbedList::Row(group.name, group.Get_Class_Sysname(),
                                    states.TagsOfGroup({CountState::Normal, CountState::Abnormal}),
                                    [=, assets = assets, group = group] {
                                        AssetCount::OnView_Uncompleted_Content(assets, group, states);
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
          .Period = {.Period = &SelectMonth, .ShowMonthOnly = true, .HideYearSwitch = true},
          .Read = read}});
}
