#include "stock/supplies/ConsumableView.h"

#include "capture/forms/RecordPhotos.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/TabbedView.h"
#include "stock/supplies/ChangeTab.h"
#include "stock/supplies/ConsumableCount.h"
#include "stock/views/ConsumableHead.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"

using TessaroUI::UIPage;
using Consumable = std::shared_ptr<inter_DB_Consumable>;

static void fillStocktaking(UIPage *Page, const Consumable &consumable)
{
    SubPage page(Page);
    page.rule();
    HistoryRow::addJump(page, "[[前往盤點]]", {}, RegionEnum_all::耗材盤點, 0, consumable->Consumable->id);
    for (const auto &record : consumable->Alltime_Inventory_Checks()) {
        HistoryRow::addCount(page, record->PP_inv_status().value_or(record->inv_status), record->inv_date,
                             record->id,
                             [=] { ConsumableCount::OnView_Stocktaking(consumable, record, {}); });
    }
}

void ConsumableView::open(const Consumable &consumable, int Area, const std::function<void()> &OnPhotoSaved)
{
    TabbedView::open(
        {.Title = "[[耗材]]",
         .Head = UIInfo::Load(ConsumableHead::of(*consumable, "[[耗材名稱]]", "[[耗材編號]]")),
         .Tabs = {{"耗材資訊", 內容,
                   [=](UIPage *page) {
                       RecordPhotos::FillDetail(page, consumable, *consumable->Consumable, OnPhotoSaved);
                   }},
                  {"盤點", 盤點, [=](UIPage *page) { fillStocktaking(page, consumable); }},
                  {"耗材異動", 耗材異動, [=](UIPage *page) { ChangeTab::fill(page, consumable); }}},
         .Area = Area});
}
