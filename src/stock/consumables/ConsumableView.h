#pragma once

#include "storage/views/inter_DB_Consumable.h"

// The view of a consumable above its list, with its data, counts and stock changes.
class ConsumableView {
public:
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4, 耗材異動 = 5 };

    // `Area` selects the tab. `OnPhotoSaved` is called before the home scene is reloaded.
    static void open(const std::shared_ptr<inter_DB_Consumable> &consumable, int Area,
                     const std::function<void()> &OnPhotoSaved);

    // Opens a count.
    static void OnView_Stocktaking(const std::shared_ptr<inter_DB_Consumable> &consumable,
                                   const std::shared_ptr<DB_Consumable_Inventory_Record> &record);
};
