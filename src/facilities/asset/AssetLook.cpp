/*
 * Turns an asset into the texts of a list card and of a head, without changing it.
 * PageAsset::cardOf and AssetView::head build the same texts themselves, so a change here doesn't
 * reach them.
 */
#include "facilities/asset/AssetLook.h"

#include "core/texts/Translator.h"
#include "storage/records/DB_Asset.h"

FacilityCell::Metadata AssetLook::card(const inter_DB_Asset &view)
{
    const DB_Asset &asset = *view.Asset;
    // A missing status becomes an empty text, so the row stays.
    const QString status = asset.PP_property_status().value_or(QString());
    // property_no is copied first, since remove() works in place and the asset is const.
    return {.Title = {.Text = view.GetDisplayName2(true, true, true).text},
            .Text0 = {"[[類別]]", asset.type_name + '/' + asset.item_name},
            .Text1 = {"[[財產編號]]", QString(asset.property_no).remove('\n')},
            .Text2 = {"[[儲位]]", Translator::Translate(asset.PP_location_no())},
            .Text3 = {"[[財產狀態]]", Translator::Translate(status)}};
}

UIInfo::Arguments AssetLook::head(const DB_Asset &asset, const QString &Label, const Marked &Value)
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
