/*
 * Takes the equipment components from the shared table in SmallTables.
 */
#include "storage/views/inter_DB_Eq_Component.h"

#include "storage/records/SmallTables.h"

db_inter::Table<DB_Eq_Component> inter_DB_Eq_Component::DB_Eq_Components()
{
    return SmallTables::components.rows();
}
