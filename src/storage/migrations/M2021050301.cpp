/*
 * Logs the step, then truncates one table in each database: repair reports in rsc, stock changes
 * in ast.
 */
#include "storage/migrations/M2021050301.h"

#include "storage/database/Database.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Rsc_Post.h"

void M2021050301::UP()
{
    DB_Migration_Base::UP();
    DB_TableBase_rsc::I()->TruncateTable(recordType<DB_Rsc_Post>());
    DB_TableBase_ast::I()->TruncateTable(recordType<DB_Consumable_Inventory_Log>());
}
