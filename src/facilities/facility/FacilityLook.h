#pragma once

#include "shell/lists/UIPageLoopFacilities.h"
#include "storage/records/DB_Facility.h"

// How a facility looks in lists.
struct FacilityLook {
    static FacilityCell::Metadata card(const DB_Facility &facility, bool ShowName);
};
