#pragma once

#include "storage/queries/db_inter.h"

struct DB_Eq_Component;

// The components of equipment by id, which is converted to text. Cached like the small tables of db_inter.
class inter_DB_Eq_Component {
public:
    static db_inter::Table<DB_Eq_Component> DB_Eq_Components();
};
