#pragma once

#include "shell/listpages/FilterData.h"
#include "stock/counting/CountPage.h"

// The page of the region 耗材盤點: the consumables of the latest batch that is counted.
class PageConsumableStocktaking : public CountPage {
    Q_OBJECT

public:
    static inline FilterData FData{{"prod_id = ?", "product_name LIKE ?"}}; // outlives the page
    static void ClearFilter() { FData.Clear(); }
    static void Aim(int Area, int ID); // at a consumable
    static void ChooseLocation(int ID);

protected:
    FilterButton::Arguments Filter() override;
    Rows Read(bool Uncompleted, int page, int perPage, int &totalcount) override;
    void ShowHead() override; // the batch
};
