#pragma once

#include "storage/queries/db_inter.h"

struct DB_Eq_Component;

// The components that equipment can be made of, by the text of their id. Kept like the tables of db_inter.
class inter_DB_Eq_Component {
public:
    static db_inter::Table<DB_Eq_Component> DB_Eq_Components();
    static void Clean();
};
