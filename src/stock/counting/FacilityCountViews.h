#pragma once

#include "stock/counting/CountStates.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/queries/db_inter.h"

// The views for pending and completed counts of facilities.
struct FacilityCountViews {
    using Facility = std::shared_ptr<inter_DB_Facility>;
    using Facilities = db_inter::List<inter_DB_Facility>;

    // Open a group of the page 盤點: the first to select pending facilities and count them, the second to
    // show completed counts. `read` is called again when the user returns to the view.
    using Read = std::function<Facilities()>;
    static void OnView_Uncompleted_Content(const DB_Facility_Group &Group, const Read &read);
    static void OnView_Completed_Content(const DB_Facility_Group &Group, const Read &read);
    static CountStates::ByKey StatesOf(const QList<int> &facilities); // in the latest stocktaking

    // Shows all counts of a facility in the latest stocktaking, with a button to count it again.
    static void OnView_Content_Stocktaking(const Facility &facility);
    // Shows a count. An abnormal facility has a button to dispose of it.
    static void OnView_Stocktaking(const Facility &facility,
                                   const std::shared_ptr<DB_Inventory_Check_Record> &record,
                                   const std::function<void()> &OnClick_Back);
};
