/*
 * Puts the stock pages into the table of regions and the stock views into the hooks of
 * RecordViews, through which other code can open them without including this room's headers.
 */
#include "stock/StockRoom.h"

#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"
#include "stock/PageAssetStocktaking.h"
#include "stock/PageConsumable.h"
#include "stock/PageConsumableStocktaking.h"
#include "stock/PageStocktaking.h"
#include "stock/consumables/UIConsumablePanel.h"
#include "stock/counting/AssetCount.h"
#include "stock/counting/FacilityCountViews.h"

static void enterCounts()
{
    // A region has one entry, so an assignment replaces what was registered for it before.
    RegionTable::Entries[RegionEnum_all::盤點] = RegionTable::EntryOf<PageStocktaking>();
    RegionTable::Entries[RegionEnum_all::財產盤點] = RegionTable::EntryOf<PageAssetStocktaking>();
    RegionTable::Entries[RegionEnum_all::耗材盤點] = RegionTable::EntryOf<PageConsumableStocktaking>();
    RecordViews::Stocktaking = FacilityCountViews::OnView_Stocktaking;
    RecordViews::AssetStocktaking = AssetCount::OnView_Stocktaking;
}

static void enterConsumables()
{
    RegionTable::Entries[RegionEnum_all::耗材] = RegionTable::EntryOf<PageConsumable>();
    // The hook must be set before a consumable is opened through RecordViews.
    RecordViews::Consumable = UIConsumablePanel::Load;
}

void enterStock()
{
    enterCounts();
    enterConsumables();
}
