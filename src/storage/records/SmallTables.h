#pragma once

#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Asset_cat_item.h"
#include "storage/records/DB_Asset_cat_type.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/LookupTable.h"

// Small tables that are cached until the next synchronisation ends, or the community or scene changes. Pages
// use them through db_inter.
struct SmallTables {
    static inline LookupTable<DB_Eq_Category, &DB_Eq_Category::seq> equipmentCategories;
    static inline LookupTable<DB_Eq_Component, &DB_Eq_Component::id> components;
    static inline LookupTable<DB_Asset_cat_type, &DB_Asset_cat_type::id> assetTypes;
    static inline LookupTable<DB_Asset_cat_item, &DB_Asset_cat_item::id> assetItems;
    static inline LookupTable<DB_Asset_Location, &DB_Asset_Location::id> assetLocations;

    static void drop()
    {
        equipmentCategories.drop();
        components.drop();
        assetTypes.drop();
        assetItems.drop();
        assetLocations.drop();
    }
};
