/*
 * Opens a quick view with the name, photos and identity of a consumable, and lists the properties
 * of its record below them.
 */
#include "stock/consumables/UIConsumablePanel.h"

#include "capture/quickview/QuickView.h"
#include "shell/pages/RegionTable.h"
#include "stock/consumables/ConsumableView.h"
#include "storage/records/DB_Consumable.h"
#include "ui/search/ShowProperties.h"

void UIConsumablePanel::Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Consumable> &Consumable,
                             bool ShowButtons)
{
    const DB_Consumable &consumable = *Consumable->Consumable;
    QList<QuickView::Way> ways;
    // Without buttons the list of ways stays empty. The link keeps only the id, so it doesn't
    // depend on the reference to the record after this method has returned.
    if (ShowButtons)
        ways.append({.Label = "[[耗材資訊]]", .OnClick = [id = consumable.id] {
                         RegionTable::JumpTo(RegionEnum_all::耗材, ConsumableView::內容, id);
                     }});
    const auto *sheet = QuickView::Load({.PreCanvas = PreCanvas,
                                         .Title = "[[耗材名稱]]",
                                         .Name = {.Text = Consumable->GetDisplayName2(true, true, true).text},
                                         .Photos = Consumable->GetFacilityPics(),
                                         .Ways = ways,
                                         .Identity = {{"[[類別名稱]]", consumable.PP_type_id()},
                                                      {"[[項目名稱]]", consumable.PP_item_id()},
                                                      {"[[耗材編號]]", consumable.product_id}}});
    // Load may return null, and then there is no page to fill.
    if (sheet)
        TessaroUI::Utility::ShowProperties_v2(&consumable, sheet->Page());
}
