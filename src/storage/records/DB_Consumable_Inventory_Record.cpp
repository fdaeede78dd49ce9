#include "storage/records/DB_Consumable_Inventory_Record.h"

#include "platform/data/Reflect.h"
#include "storage/schema/CodeText.h"

REFLECT(DB_Consumable_Inventory_Record)

void DB_Consumable_Inventory_Record::CountAgain()
{
    id = 0;
    UUID.clear();
    for (QString *result : {&attachment, &exception, &disposal, &follow_up})
        result->clear();
    cdate = DateTime::now();
}

bool DB_Consumable_Inventory_Record::MoveResult(const DB_Consumable_Inventory_Record *server_data, Database &)
{
    const auto isMine = [&] { // the server has saved it, but the response was lost
        return server_data->uby == uby && isSameSecond(server_data->udate, udate);
    };
    if (isOpen() || !server_data || server_data->isOpen() || isMine())
        return false;
    CountAgain();
    return true;
}

std::optional<QString> DB_Consumable_Inventory_Record::PP_inv_status() const
{
    return codeText<enum_inv_status>(inv_status);
}

std::optional<QString> DB_Consumable_Inventory_Record::PP_inv_reason() const
{
    const auto reason = codeText<enum_inv_reason>(inv_reason);
    // For normal results, the column contains the status.
    return reason ? reason : codeText<enum_inv_status>(inv_reason);
}
