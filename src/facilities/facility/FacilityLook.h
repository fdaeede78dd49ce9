#pragma once

#include "shell/lists/UIPageLoopFacilities.h"
#include "storage/records/DB_Facility.h"

// The card of a facility for lists.
struct FacilityLook {
    static FacilityCell::Metadata card(const DB_Facility &facility, bool ShowName);
};
