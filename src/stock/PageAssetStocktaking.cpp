#include "stock/PageAssetStocktaking.h"

#include "shell/pages/PageHead.h"
#include "stock/assets/AssetCount.h"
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

FilterButton::Arguments PageAssetStocktaking::Filter()
{
    FData.Offer(FilterData::Catalogue());
    return {.Key = "盤點_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"};
}

void PageAssetStocktaking::ShowHead() { PageHead::Show(false); }

CountPage::Rows PageAssetStocktaking::Read(bool Uncompleted, int page, int perPage, int &totalcount)
{
    const auto found = DB_Asset_Aggregate::Aggregate_By_Inventory(SelectMonth.SelectMonth(), FData.WHEREs(),
                                                                  page, perPage, totalcount, Uncompleted);
    Rows rows;
    for (const auto &[group, assets] : *found.Aggregate) {
        CountStates states;
        for (const auto &asset : assets)
            states.add(AssetCount::StateOf(*asset));
        rows.append(Row(group.name, group.Get_Class_Sysname(),
                        states.TagsOfGroup({CountState::Normal, CountState::Abnormal}),
                        [=, assets = assets, group = group] {
                            AssetCount::OnView_Uncompleted_Content(assets, group, states);
                        }));
    }
    return rows;
}
