#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 財產盤點: the assets that are due in a month.
class PageAssetStocktaking : public PageBase {
    Q_OBJECT

public:
    static inline FilterData FData{{"id = ?", "product_name LIKE ?"}}; // outlives the page
    static inline PickedPeriod SelectMonth;
    static void ClearFilter();
    static void Aim(int Area, int ID); // at an asset, in the current month
    static void ChooseLocation(int ID);

    void INIT() override;

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
