/*
 * Logs the step, then truncates the vendor mappings in the rsc database.
 */
#include "storage/migrations/M2021012901.h"

#include "storage/database/Database.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

void M2021012901::UP()
{
    DB_Migration_Base::UP();
    DB_TableBase_rsc::I()->TruncateTable(recordType<DB_Rsc_Vendor_Mapping>());
}
