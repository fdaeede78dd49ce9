#pragma once

#include "shell/lists/UIPageLoopFacilities.h"

class inter_DB_Consumable;

// How a supply looks in the list.
struct SupplyCard {
    static FacilityCell::Metadata of(const inter_DB_Consumable &view);
};
