#pragma once

#include "shell/lists/UIPageLoopFacilities.h"

class inter_DB_Consumable;

// How a consumable looks in the list.
struct ConsumableCard {
    static FacilityCell::Metadata of(const inter_DB_Consumable &view);
};
