#pragma once

#include "shell/filter/FilterData.h"
#include "shell/period/PickedPeriod.h"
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
    void ShowSortBar() override;
    bool HasEnded() const override { return m_hasEnded; }

private:
    static QStringList SORTs();

    static inline bool s_byCategory = false; // else by name
    static inline bool s_ascending = true;

    bool m_hasEnded = false;
};
