#include "stock/supplies/SupplyView.h"

#include "capture/forms/RecordPhotos.h"
#include "shell/tabs/TabbedView.h"
#include "shell/views/HistoryRow.h"
#include "stock/batches/SupplyCount.h"
#include "stock/changes/ChangeTab.h"
#include "stock/views/SupplyHead.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"

using TessaroUI::UIPage;
using Supply = std::shared_ptr<inter_DB_Consumable>;

static void fillStocktaking(UIPage *Page, const Supply &supply)
{
    SubPage page(Page);
    page.rule();
    HistoryRow::addJump(page, "[[前往盤點]]", {}, RegionEnum_all::耗材盤點, 0, supply->Consumable->id);
    for (const auto &record : supply->Alltime_Inventory_Checks()) {
        HistoryRow::addCount(page, record->PP_inv_status().value_or(record->inv_status), record->inv_date,
                             record->id, [=] { SupplyCount::OnView_Stocktaking(supply, record, {}); });
    }
}

void SupplyView::open(const Supply &supply, int Area, const std::function<void()> &OnPhotoSaved)
{
    TabbedView::open({.Title = "[[耗材]]",
                      .Head = SupplyHead::of(*supply, "[[耗材名稱]]", "[[耗材編號]]"),
                      .Tabs = {{"耗材資訊", 內容,
                                [=](UIPage *page) {
                                    RecordPhotos::FillDetail(page, supply, *supply->Consumable, OnPhotoSaved);
                                }},
                               {"盤點", 盤點, [=](UIPage *page) { fillStocktaking(page, supply); }},
                               {"耗材異動", 耗材異動, [=](UIPage *page) { ChangeTab::fill(page, supply); }}},
                      .Area = Area});
}
