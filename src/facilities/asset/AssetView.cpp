/*
 * Opens the tabbed view of an asset. The first tab shows its data and photos, the second its
 * stocktakings. The tabs are filled by callbacks that hold the asset by shared pointer, so it
 * lives as long as they do.
 */
#include "facilities/asset/AssetView.h"

#include "capture/forms/RecordPhotos.h"
#include "core/texts/Translator.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/RecordViews.h"
#include "shell/views/TabbedView.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"

using TessaroUI::UIPage;
using Asset = std::shared_ptr<inter_DB_Asset>;

static void fillStocktaking(UIPage *Page, const Asset &asset)
{
    SubPage page(Page);
    page.rule();
    HistoryRow::addJump(page, "[[前往盤點]]", {}, RegionEnum_all::財產盤點, 0, asset->Asset->id);
    for (const auto &record : asset->Inventory_Checks()) {
        // Without a readable status, the row shows the raw inv_status. The click holds copies of
        // asset and record.
        HistoryRow::addCount(page, record->PP_inv_status().value_or(record->inv_status), record->inv_date,
                             record->id, [=] { RecordViews::AssetStocktaking(asset, record, {}); });
    }
}

// Label and Value fill the upper right place: open() puts the number there, PageAsset the count.
UIInfo::Arguments AssetView::head(const DB_Asset &asset, const QString &Label, const Marked &Value)
{
    return {.TextL1 = Translator::Translate("[[財產名稱]]"),
            .TextL2 = asset.product_name,
            .TextL3 = Translator::Translate("[[類別名稱]]"),
            .TextL4 = asset.PP_type_id(),
            .TextR1 = Translator::Translate(Label),
            .TextR2 = Value,
            .TextR3 = Translator::Translate("[[項目名稱]]"),
            .TextR4 = asset.PP_item_id()};
}

void AssetView::open(const Asset &asset, int Area, const std::function<void()> &OnPhotoSaved)
{
    const QString number = asset->GetDisplayName2(true, true, false).text;
    TabbedView::Arguments view{
        .Title = "[[財產]]",
        .Head = UIInfo::Load(head(*asset->Asset, "[[財產編號]]", {.Text = number})),
        .Tabs = {{"財產資訊", 內容,
                  [=](UIPage *page) { RecordPhotos::FillDetail(page, asset, *asset->Asset, OnPhotoSaved); }}},
        .Area = Area};
    // The rows of this tab call AssetStocktaking without a test, so the tab may only be added when
    // the function is set. The tab carries its own number, 4, although it is the second in the
    // list.
    if (RecordViews::AssetStocktaking)
        view.Tabs.append({"盤點", 盤點, [=](UIPage *page) { fillStocktaking(page, asset); }});
    TabbedView::open(view);
}
