#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 盤點, with the facilities to be counted in a month of the latest stocktaking.
class PageStocktaking : public PageBase {
    Q_OBJECT

public:
    static inline FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"}; // kept when the page is closed
    static inline PickedPeriod SelectMonth;
    static void ClearFilter();
    static void Aim(int Area, int ID); // the next page lists this facility in its month

    void INIT() override;

private:
    TabbedList::Rows read(bool isPending, int page, int perPage, int &total);

    static inline SortBar SortBy{SortBar::OfFacilities(), 0, true}; // kept when the page is closed

    bool m_hasEnded = false; // the stocktaking is closed, so there is nothing to list
};
