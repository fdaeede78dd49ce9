#include "stock/PageAssetStocktaking.h"

#include "core/tools/Debug2.h"
#include "shell/pages/PageHead.h"
#include "stock/counting/AssetCount.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/records/DB_Asset.h"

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
    const auto find = [=, month = SelectMonth.SelectMonth(), filter = FData.WHEREs()](
                          const QList<WhereString> &more, int page, int perPage, int &total) {
        return DB_Asset_Aggregate::Aggregate_By_Inventory(month, filter + more, page, perPage, total,
                                                          isPending);
    };
    const auto found = find({}, page, perPage, total);
    TabbedList::Rows rows;
    for (const auto &[group, assets] : *found.Aggregate) {
        QList<int> keys;
        for (const auto &asset : assets)
            keys.append(asset->Asset->id);
        rows.append(TabbedList::Row(
            group.name, group.Get_Class_Sysname(),
            AssetCount::StatesOf(assets).TagsOfGroup({CountState::Normal, CountState::Abnormal}),
            [=, group = group] {
                AssetCount::OnView_Uncompleted_Content(
                    group, [=] { return DB_Asset_Aggregate::Again(group, "f.id", keys, find); });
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
