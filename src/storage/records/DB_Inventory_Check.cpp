#include "records/DB_Inventory_Check.h"

#include "Database.h"
#include "data/Reflect.h"

REFLECT(DB_Inventory_Check)

std::shared_ptr<DB_Inventory_Check> DB_Inventory_Check::Latest()
{
    return I()->GetItem<DB_Inventory_Check>(
        SqlBuilder().select("*").from<DB_Inventory_Check>("ic").orderBy("ic.stock_code desc").limit(0, 1));
}
