#pragma once

#include "shell/listpages/TabbedList.h"

// The maintenance of a period, as the page lists it.
class MaintenanceMode {
public:
    // These outlive the page.
    static inline FilterData FData{{"f.seq = ?", "f.name LIKE ?"}, "f.sysname = ?"};
    static inline PickedPeriod Period;
    static inline SortBar SortBy{SortBar::OfFacilities()};

    static void ClearFilter();
    // The next page lists what is due for this facility, in the last month that has anything.
    static void Aim(int facility);

    // `places` as FilterData::Places("f.") gives them.
    static TabbedList::Arguments List(const QList<FilterData::Group> &places);

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
