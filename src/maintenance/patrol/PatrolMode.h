#pragma once

#include "shell/listpages/TabbedList.h"

// The page's list of patrols on a day.
class PatrolMode {
public:
    // Kept when the page is closed.
    static inline FilterData FData2{{"f.seq = ?", "f.name LIKE ?"}, "f.sysname = ?"};
    static inline PickedDay PatrolDateSelected; // a new page begins with today, or a round to be continued
    static inline bool GOPatrol = false;        // the next page opens with the patrols

    static void Aim(int facility); // the next page lists today's checks, of this facility unless it is 0
    static void Continue(const DateTime &day); // the next page lists what is left of a round on this day

    // `places` is the result of FilterData::Places("f.").
    static TabbedList::Arguments List(const QList<FilterData::Group> &places);

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
