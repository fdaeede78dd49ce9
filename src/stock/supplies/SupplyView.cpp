#include "stock/supplies/SupplyView.h"

#include "capture/forms/RecordPhotos.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/tabs/TabbedView.h"
#include "shell/views/HistoryRow.h"
#include "stock/batches/SupplyCount.h"
#include "stock/changes/ChangeTab.h"
#include "stock/views/SupplyHead.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "ui/search/ShowProperties.h"
#include "ui/viewerkit/UIUtility.h"

using TessaroUI::UIPage;
using Supply = std::shared_ptr<inter_DB_Consumable>;

static void fillDetail(UIPage *Page, const Supply &supply, const std::function<void()> &OnPhotoSaved)
{
    SubPage page(Page);
    page.space();
    page.rule();
    page.add(RecordPhotos::Edit(supply, OnPhotoSaved));
    TessaroUI::Utility::ShowProperties_v2(supply->Consumable.get(), Page);
}

static void fillStocktaking(UIPage *Page, const Supply &supply)
{
    SubPage page(Page);
    page.rule();
    HistoryRow::addJump(page, "[[前往盤點]]", {}, RegionEnum_all::耗材盤點, 0, supply->Consumable->id);
    for (const auto &record : supply->Alltime_Inventory_Checks()) {
        const auto open = [=] {
            Debug2::Log("顯示已盤點資訊" + QString::number(record->id));
            SupplyCount::OnView_Stocktaking(supply, record, {});
        };
        HistoryRow{Translator::Translate(record->PP_inv_status().value_or(record->inv_status)),
                   UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(record->inv_date, false), true, open}
            .addTo(page);
        page.rule();
    }
}

void SupplyView::open(const Supply &supply, int Area, const std::function<void()> &OnPhotoSaved)
{
    TabbedView::open(
        {.Title = "[[耗材]]",
         .Head = SupplyHead::of(*supply, "[[耗材名稱]]", "[[耗材編號]]"),
         .Tabs = {{"耗材資訊", 內容, [=](UIPage *page) { fillDetail(page, supply, OnPhotoSaved); }},
                  {"盤點", 盤點, [=](UIPage *page) { fillStocktaking(page, supply); }},
                  {"耗材異動", 耗材異動, [=](UIPage *page) { ChangeTab::fill(page, supply); }}},
         .Area = Area});
}
