#include "stock/views/ConsumableHead.h"

#include "core/texts/Translator.h"
#include "storage/records/DB_Consumable.h"
#include "storage/views/inter_DB_Consumable.h"

UIInfo::Arguments ConsumableHead::of(const inter_DB_Consumable &consumable, const QString &nameLabel,
                                     const QString &numberLabel)
{
    const DB_Consumable &record = *consumable.Consumable;
    return {.TextL1 = Translator::Translate(nameLabel),
            .TextL2 = record.product_name,
            .TextL3 = Translator::Translate("[[類別名稱]]"),
            .TextL4 = record.PP_type_id(),
            .TextR1 = Translator::Translate(numberLabel),
            .TextR2 = {.Text = consumable.GetDisplayName2(true, true, false).text},
            .TextR3 = Translator::Translate("[[系統名稱]]"),
            .TextR4 = record.PP_item_id()};
}
