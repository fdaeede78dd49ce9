/*
 * Turns the codes of a count into texts for display.
 */
#include "storage/records/DB_Asset_Inventory_Record.h"

#include "platform/data/Reflect.h"
#include "storage/records/DB_Asset.h"
#include "storage/schema/CodeText.h"

REFLECT(DB_Asset_Inventory_Record)

std::optional<QString> DB_Asset_Inventory_Record::PP_inv_status() const
{
    return codeText<enum_inv_status>(inv_status);
}

std::optional<QString> DB_Asset_Inventory_Record::PP_inv_reason() const
{
    // 正常 is a status and not a reason, so the first lookup finds nothing and the second one
    // supplies the text.
    const auto reason = codeText<enum_inv_reason>(inv_reason);
    // For normal results, the column contains the status.
    return reason ? reason : codeText<enum_inv_status>(inv_reason);
}

std::optional<QString> DB_Asset_Inventory_Record::PP_cycle() const
{
    // The cycle uses the codes of the asset, as this record defines none.
    return codeText<DB_Asset::enum_CycleType>(cycle);
}
