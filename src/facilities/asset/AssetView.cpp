#include "facilities/asset/AssetView.h"

#include "capture/forms/RecordPhotos.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "facilities/asset/AssetLook.h"
#include "shell/entries/RecordViews.h"
#include "shell/tabs/TabbedView.h"
#include "shell/views/HistoryRow.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "ui/search/ShowProperties.h"
#include "ui/viewerkit/UIUtility.h"

using TessaroUI::UIPage;
using Asset = std::shared_ptr<inter_DB_Asset>;

static void fillDetail(UIPage *Page, const Asset &asset, const std::function<void()> &OnPhotoSaved)
{
    SubPage page(Page);
    page.space();
    page.rule();
    page.add(RecordPhotos::Edit(asset, OnPhotoSaved));
    TessaroUI::Utility::ShowProperties_v2(asset->Asset.get(), Page);
}

static void fillStocktaking(UIPage *Page, const Asset &asset)
{
    SubPage page(Page);
    page.rule();
    HistoryRow::addJump(page, "[[前往盤點]]", {}, RegionEnum_all::財產盤點, 0, asset->Asset->id);
    for (const auto &record : asset->Inventory_Checks()) {
        const auto open = [=] {
            Debug2::Log("顯示已盤點資訊" + QString::number(record->id));
            RecordViews::AssetStocktaking(asset, record, {});
        };
        HistoryRow{Translator::Translate(record->PP_inv_status().value_or(record->inv_status)),
                   UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(record->inv_date, false), true, open}
            .addTo(page);
        page.rule();
    }
}

void AssetView::open(const Asset &asset, int Area, const std::function<void()> &OnPhotoSaved)
{
    const QString number = asset->GetDisplayName2(true, true, false).text;
    TabbedView::Arguments view{
        .Title = "[[財產]]",
        .Head = AssetLook::head(*asset->Asset, "[[財產編號]]", {.Text = number}),
        .Tabs = {{"財產資訊", 內容, [=](UIPage *page) { fillDetail(page, asset, OnPhotoSaved); }}},
        .Area = Area};
    if (RecordViews::AssetStocktaking)
        view.Tabs.append({"盤點", 盤點, [=](UIPage *page) { fillStocktaking(page, asset); }});
    TabbedView::open(view);
}
