#include "views/inter_DB_Eq_Component.h"

#include "queries/LookupTable.h"
#include "records/DB_Eq_Component.h"

static LookupTable<DB_Eq_Component, &DB_Eq_Component::id> components;

db_inter::Table<DB_Eq_Component> inter_DB_Eq_Component::DB_Eq_Components() { return components.rows(); }
void inter_DB_Eq_Component::Clean() { components.drop(); }
