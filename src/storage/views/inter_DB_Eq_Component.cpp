#include "storage/views/inter_DB_Eq_Component.h"

#include "storage/records/SmallTables.h"

db_inter::Table<DB_Eq_Component> inter_DB_Eq_Component::DB_Eq_Components()
{
    return SmallTables::components.rows();
}
void inter_DB_Eq_Component::Clean() { SmallTables::components.drop(); }
