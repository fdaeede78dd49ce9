#pragma once

#include "storage/views/inter_DB_Rsc_Journal.h"
#include "storage/views/inter_DB_Rsc_Post.h"

class SubPage;
struct DB_Rsc_Works;

// The view of a work order with its planned days. A tap on a day opens its journal. Only the assigned company
// can write it.
class WorkOrderView {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;
    using Journal = std::shared_ptr<inter_DB_Rsc_Journal>;

    struct Day {
        DateTime date;
        QString hours; // "08:00-12:00, 13:00-17:00"
    };

    static void open(const Report &R, const Journal &J, OverviewState Overview);

    // Adds the rows above the journal of a day: leader, remark, date and hours.
    static void addDay(SubPage &page, const DB_Rsc_Works &works, const Day &day);

private:
    static void fill(SubPage page, const Report &R, const Journal &J, OverviewState Overview);
};
