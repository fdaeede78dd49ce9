#pragma once

#include "shell/listpages/FilterData.h"
#include "shell/listpages/PickedPeriod.h"
#include "stock/counting/CountPage.h"

// The page of the region 財產盤點: the assets that are due in a month.
class PageAssetStocktaking : public CountPage {
    Q_OBJECT

public:
    static inline FilterData FData{{"id = ?", "product_name LIKE ?"}}; // outlives the page
    static inline PickedPeriod SelectMonth;
    static void ClearFilter();
    static void Aim(int Area, int ID); // at an asset, in the current month
    static void ChooseLocation(int ID);

protected:
    FilterButton::Arguments Filter() override;
    Rows Read(bool Uncompleted, int page, int perPage, int &totalcount) override;
    PickedPeriod *Period() override { return &SelectMonth; }
    void ShowHead() override;
};
