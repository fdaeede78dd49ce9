#include "stock/supplies/SupplyCard.h"

#include "core/texts/Translator.h"
#include "storage/records/DB_Consumable.h"
#include "storage/views/inter_DB_Consumable.h"

FacilityCell::Metadata SupplyCard::of(const inter_DB_Consumable &view)
{
    const DB_Consumable &supply = *view.Consumable;
    const QString status = supply.PP_inventory_status().value_or(supply.inventory_status);
    return {.Title = {.Text = view.GetDisplayName2(true, true, true).text},
            .Text0 = {"[[類別]]", supply.type_name + '/' + supply.item_name},
            .Text1 = {"[[耗材編號]]", QString(supply.product_id).remove('\n')},
            .Text2 = {"[[儲位]]", Translator::Translate(supply.PP_location_no())},
            .Text3 = {"[[耗材狀態]]", Translator::Translate(status)},
            .HideCheck = true};
}
