#include "stock/supplies/ConsumableCard.h"

#include "core/texts/Translator.h"
#include "storage/records/DB_Consumable.h"
#include "storage/views/inter_DB_Consumable.h"

FacilityCell::Metadata ConsumableCard::of(const inter_DB_Consumable &view)
{
    const DB_Consumable &consumable = *view.Consumable;
    const QString status = consumable.PP_inventory_status().value_or(consumable.inventory_status);
    return {.Title = {.Text = view.GetDisplayName2(true, true, true).text},
            .Text0 = {"[[類別]]", consumable.type_name + '/' + consumable.item_name},
            .Text1 = {"[[耗材編號]]", QString(consumable.product_id).remove('\n')},
            .Text2 = {"[[儲位]]", Translator::Translate(consumable.PP_location_no())},
            .Text3 = {"[[耗材狀態]]", Translator::Translate(status)},
            .HideCheck = true};
}
