#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 盤點: the facilities that the latest stocktaking counts in a month.
class PageStocktaking : public PageBase {
    Q_OBJECT

public:
    static inline FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"}; // outlives the page
    static inline PickedPeriod SelectMonth;
    static void ClearFilter();
    static void Aim(int Area, int ID); // at a facility, in its month

    void INIT() override;

private:
    TabbedList::Rows read(bool isPending, int page, int perPage, int &total);

    static inline SortBar SortBy{SortBar::OfFacilities(), 0, true}; // outlives the page, too

    bool m_hasEnded = false; // the stocktaking, so there is nothing to list
};
