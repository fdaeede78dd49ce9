/*
 * Shows an asset in a quick view: name, photos, identity and then its further properties. With
 * ShowButtons there is also a button that jumps to the asset's page; otherwise the list of ways
 * stays empty.
 */
#include "facilities/asset/UIAssetPanel.h"

#include "capture/quickview/QuickView.h"
#include "facilities/asset/AssetView.h"
#include "shell/pages/RegionTable.h"
#include "storage/records/DB_Asset.h"
#include "ui/search/ShowProperties.h"

void UIAssetPanel::Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Asset> &Asset,
                        bool ShowButtons)
{
    const DB_Asset &asset = *Asset->Asset;
    QList<QuickView::Way> ways;
    // The id is copied into the callback, because `asset` is a reference that may be gone when the
    // button is clicked.
    if (ShowButtons)
        ways.append({.Label = "[[設備資訊]]", .OnClick = [id = asset.id] {
                         RegionTable::JumpTo(RegionEnum_all::財產, AssetView::內容, id);
                     }});
    const auto *sheet = QuickView::Load({.PreCanvas = PreCanvas,
                                         .Title = "[[設備名稱]]",
                                         .Name = {.Text = Asset->GetDisplayName2(true, true, true).text},
                                         .Photos = Asset->GetFacilityPics(),
                                         .Ways = ways,
                                         .Identity = {{"[[類別名稱]]", asset.PP_type_id()},
                                                      {"[[項目名稱]]", asset.PP_item_id()},
                                                      {"[[財產編號]]", asset.property_no}}});
    // Load can return null, and then there is no page to add the properties to.
    if (sheet)
        TessaroUI::Utility::ShowProperties_v2(&asset, sheet->Page());
}
