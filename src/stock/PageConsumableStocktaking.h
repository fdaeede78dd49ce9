#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 耗材盤點: the consumables of the latest batch that is counted.
class PageConsumableStocktaking : public PageBase {
    Q_OBJECT

public:
    static inline FilterData FData{{"prod_id = ?", "product_name LIKE ?"}}; // outlives the page
    static void ClearFilter() { FData.Clear(); }
    static void Aim(int Area, int ID); // at a consumable
    static void ChooseLocation(int ID);

    void INIT() override;

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
