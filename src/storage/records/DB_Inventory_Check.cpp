#include "storage/records/DB_Inventory_Check.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"

REFLECT(DB_Inventory_Check)

std::shared_ptr<DB_Inventory_Check> DB_Inventory_Check::Latest()
{
    return I()->GetItem<DB_Inventory_Check>(
        SqlBuilder().select("*").from<DB_Inventory_Check>("ic").orderBy("ic.stock_code desc").limit(0, 1));
}
