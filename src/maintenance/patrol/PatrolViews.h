#pragma once

#include "platform/data/DateTime.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

// What the day's list opens for one of its patrols.
namespace PatrolViews {

struct Patrol {
    DB_Facility_Group group;
    db_inter::List<inter_DB_Facility> facilities;
    DateTime day;

    int count(int (Facility_Pair_Patrol::*of)() const) const; // checks that have any such result
    QuickViews tags(bool isPending) const;
};

// Both read the patrol again whenever the user comes back to them.
using Read = std::function<Patrol()>;
// What is still to be checked: a tap opens the form.
void openPending(const DB_Facility_Group &group, const Read &read);
// What was found: it can be passed on to a repair report.
void openDone(const DB_Facility_Group &group, const Read &read);

} // namespace PatrolViews
