#pragma once

#include "storage/queries/DB_Facility_Group.h"
#include "storage/queries/db_inter.h"

class CountStates;

// What a line of the page 盤點 stands for, facility by facility.
struct FacilityCountLists {
    using Facilities = db_inter::List<inter_DB_Facility>;

    static void OnView_Uncompleted_Content(const Facilities &facilities, const DB_Facility_Group &Group,
                                           const CountStates &states); // to be ticked and counted
    static void OnView_Completed_Content(const Facilities &facilities, const DB_Facility_Group &Group,
                                         const CountStates &states);
};
