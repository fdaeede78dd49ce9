#pragma once

#include "storage/views/inter_DB_Consumable.h"

// An open consumable, above the list: what it is, its counts, and what goes in and out.
class ConsumableView {
public:
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4, 耗材異動 = 5 };

    // With the tab of this area. `OnPhotoSaved` is called before the home scene is loaded anew.
    static void open(const std::shared_ptr<inter_DB_Consumable> &consumable, int Area,
                     const std::function<void()> &OnPhotoSaved);

    // One of its counts.
    static void OnView_Stocktaking(const std::shared_ptr<inter_DB_Consumable> &consumable,
                                   const std::shared_ptr<DB_Consumable_Inventory_Record> &record);
};
