#pragma once

#include "shell/listpages/TabbedList.h"

// The patrols of a day, as the page lists them.
class PatrolMode {
public:
    static inline FilterData FData2{{"f.seq = ?", "f.name LIKE ?"}, "f.sysname = ?"}; // outlives the page
    static inline PickedDay PatrolDateSelected;                                       // of one page
    static inline bool GOPatrol = false; // the page opens on these tabs the next time

    static void Aim(int facility); // the next page lists what is to be checked there today

    // `places` as FilterData::Places("f.") gives them.
    static TabbedList::Arguments List(const QList<FilterData::Group> &places);

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
