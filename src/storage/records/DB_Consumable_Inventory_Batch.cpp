/*
 * Finds the most recent stocktaking of consumables.
 */
#include "storage/records/DB_Consumable_Inventory_Batch.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"

REFLECT(DB_Consumable_Inventory_Batch)

std::shared_ptr<DB_Consumable_Inventory_Batch> DB_Consumable_Inventory_Batch::Latest()
{
    // Sorts by falling id and takes one row: of the ids 3, 7 and 5, it returns 7.
    return I()->GetItem<DB_Consumable_Inventory_Batch>(
        SqlBuilder().select("*").from<DB_Consumable_Inventory_Batch>("ic").orderBy("ic.id desc").limit(0, 1));
}
