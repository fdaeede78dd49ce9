#pragma once

#include "shell/listpages/FilterData.h"
#include "shell/listpages/PickedPeriod.h"
#include "shell/listpages/SortBar.h"
#include "stock/counting/CountPage.h"

// The page of the region 盤點: the facilities that the latest stocktaking counts in a month.
class PageStocktaking : public CountPage {
    Q_OBJECT

public:
    static inline FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"}; // outlives the page
    static inline PickedPeriod SelectMonth;
    static void ClearFilter();
    static void Aim(int Area, int ID); // at a facility, in its month

protected:
    FilterButton::Arguments Filter() override;
    Rows Read(bool Uncompleted, int page, int perPage, int &totalcount) override;
    PickedPeriod *Period() override { return &SelectMonth; }
    void ShowSortBar() override
    {
        SortBy.Show([this] { Build(); });
    }
    bool HasEnded() const override { return m_hasEnded; }

private:
    static inline SortBar SortBy{SortBar::OfFacilities(), 0, true}; // outlives the page, too

    bool m_hasEnded = false;
};
