#include "storage/records/DB_Asset_Inventory_Record.h"

#include "platform/data/Reflect.h"
#include "storage/records/DB_Asset.h"

REFLECT(DB_Asset_Inventory_Record)

std::optional<QString> DB_Asset_Inventory_Record::PP_inv_status() const
{
    return codeKey<enum_inv_status>(inv_status);
}

std::optional<QString> DB_Asset_Inventory_Record::PP_inv_reason() const
{
    return codeKey<enum_inv_reason>(inv_reason);
}

std::optional<QString> DB_Asset_Inventory_Record::PP_cycle() const
{
    return codeKey<DB_Asset::enum_CycleType>(cycle);
}
