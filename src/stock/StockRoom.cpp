#include "stock/StockRoom.h"

#include "shell/entries/RecordViews.h"
#include "shell/pages/RegionTable.h"
#include "stock/PageAssetStocktaking.h"
#include "stock/PageConsumable.h"
#include "stock/PageConsumableStocktaking.h"
#include "stock/PageStocktaking.h"
#include "stock/assets/AssetCount.h"
#include "stock/facilities/FacilityCountViews.h"
#include "stock/supplies/UIConsumablePanel.h"

template<class Page> static RegionTable::Entry entryOf()
{
    return {.Page = [](Node *tab) { tab->add<Page>(); }, .ClearFilter = Page::ClearFilter, .Aim = Page::Aim};
}

static void enterCounts()
{
    RegionTable::Entries[RegionEnum_all::盤點] = entryOf<PageStocktaking>();
    RegionTable::Entries[RegionEnum_all::財產盤點] = entryOf<PageAssetStocktaking>();
    RegionTable::Entries[RegionEnum_all::財產盤點].ChooseLocation = PageAssetStocktaking::ChooseLocation;
    RegionTable::Entries[RegionEnum_all::耗材盤點] = entryOf<PageConsumableStocktaking>();
    RegionTable::Entries[RegionEnum_all::耗材盤點].ChooseLocation = PageConsumableStocktaking::ChooseLocation;
    RecordViews::Stocktaking = FacilityCountViews::OnView_Stocktaking;
    RecordViews::AssetStocktaking = AssetCount::OnView_Stocktaking;
}

static void enterSupplies()
{
    RegionTable::Entries[RegionEnum_all::耗材] = entryOf<PageConsumable>();
    RegionTable::Entries[RegionEnum_all::耗材].ChooseLocation = PageConsumable::ChooseLocation;
    RecordViews::Consumable = UIConsumablePanel::Load;
}

void enterStock()
{
    enterCounts();
    enterSupplies();
}
