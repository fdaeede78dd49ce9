#pragma once

#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

// What the list of a period opens for one of its groups.
namespace MaintenanceViews {

struct Work {
    Work(const DB_Facility_Group &Group, const db_inter::List<inter_DB_Facility> &Facilities);

    DB_Facility_Group group;
    db_inter::List<inter_DB_Facility> facilities;
    int pending = 0, normal = 0, abnormal = 0; // items of all of them

    QuickViews tags() const; // without those that say nothing
};

void openPending(const Work &work); // what is still to be done: what is ticked is recorded in one form
void openDone(const Work &work);    // what was done: findings can be passed on to a repair report

} // namespace MaintenanceViews
