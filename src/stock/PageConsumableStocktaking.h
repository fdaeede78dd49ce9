#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 耗材盤點, with the consumables of the latest batch.
class PageConsumableStocktaking : public PageBase {
    Q_OBJECT

public:
    static inline FilterData FData{{"prod_id = ?", "product_name LIKE ?"}}; // kept when the page is closed
    static void ClearFilter() { FData.Clear(); }
    static void Aim(int Area, int ID); // the next page lists this consumable
    static void ChooseLocation(int ID);

    void INIT() override;

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
