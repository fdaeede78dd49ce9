#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 財產盤點, with the assets to be counted in a month.
class PageAssetStocktaking : public PageBase {
    Q_OBJECT

public:
    // Kept when the page is closed.
    static inline FilterData FData{{"id = ?", "product_name LIKE ?", FilterData::Number("property_no")}};
    static inline PickedPeriod SelectMonth;
    static void ClearFilter();
    static void Aim(int Area, int ID); // the next page lists this asset
    static void ChooseLocation(int ID);

    void INIT() override;

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
