#pragma once

#include "stock/counting/CountStates.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/queries/db_inter.h"

// What was counted of facilities, and what is still to be.
struct FacilityCountViews {
    using Facility = std::shared_ptr<inter_DB_Facility>;
    using Facilities = db_inter::List<inter_DB_Facility>;

    // What a line of the page 盤點 stands for, facility by facility: to be ticked and counted, or to see what
    // was. They read the group again whenever the user comes back to them.
    using Read = std::function<Facilities()>;
    static void OnView_Uncompleted_Content(const DB_Facility_Group &Group, const Read &read);
    static void OnView_Completed_Content(const DB_Facility_Group &Group, const Read &read);
    static CountStates::ByKey StatesOf(const QList<int> &facilities); // in the latest stocktaking

    // All counts of one facility in the latest stocktaking, and the way to count it again.
    static void OnView_Content_Stocktaking(const Facility &facility);
    // One of them, and the way to dispose of what can't be mended.
    static void OnView_Stocktaking(const Facility &facility,
                                   const std::shared_ptr<DB_Inventory_Check_Record> &record,
                                   const std::function<void()> &OnClick_Back);
};
