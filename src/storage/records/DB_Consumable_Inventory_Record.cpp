#include "storage/records/DB_Consumable_Inventory_Record.h"

#include "platform/data/Reflect.h"

REFLECT(DB_Consumable_Inventory_Record)

std::optional<QString> DB_Consumable_Inventory_Record::PP_inv_status() const
{
    return codeKey<enum_inv_status>(inv_status);
}

std::optional<QString> DB_Consumable_Inventory_Record::PP_inv_reason() const
{
    return codeKey<enum_inv_reason>(inv_reason);
}
