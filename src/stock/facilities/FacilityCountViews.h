#pragma once

#include <functional>
#include <memory>

class inter_DB_Facility;
struct DB_Inventory_Check_Record;

// What was counted of a facility.
struct FacilityCountViews {
    // All its counts of the latest stocktaking, and the way to count it again.
    static void OnView_Content_Stocktaking(const std::shared_ptr<inter_DB_Facility> &facility);
    // One of them, and the way to dispose of what can't be mended.
    static void OnView_Stocktaking(const std::shared_ptr<inter_DB_Facility> &facility,
                                   const std::shared_ptr<DB_Inventory_Check_Record> &record,
                                   const std::function<void()> &OnClick_Back);
};
