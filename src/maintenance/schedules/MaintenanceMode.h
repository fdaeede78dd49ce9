#pragma once

#include "shell/listpages/TabbedList.h"

// The page's list of maintenance in a period.
class MaintenanceMode {
public:
    // Static, so that they are kept when the page is closed.
    static inline FilterData FData{{"f.seq = ?", "f.name LIKE ?"}, "f.sysname = ?"};
    static inline PickedPeriod Period;
    static inline SortBar SortBy{SortBar::OfFacilities()};

    static void ClearFilter();
    // The next page lists the maintenance of this facility, in the latest month that has any.
    static void Aim(int facility);

    // `places` is the result of FilterData::Places("f.").
    static TabbedList::Arguments List(const QList<FilterData::Group> &places);

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
