#pragma once

#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

// What the list of a period opens for one of its groups.
namespace MaintenanceViews {

struct Work { // items of one group
    explicit Work(const db_inter::List<Facility_Pair_Maintenance> &items);

    int pending = 0, normal = 0, abnormal = 0;

    QuickViews tags() const; // without those that say nothing
};

// Both read the group again whenever the user comes back to them.
using Read = std::function<db_inter::List<inter_DB_Facility>()>;
// What is still to be done: what is ticked is recorded in one form.
void openPending(const DB_Facility_Group &group, const Read &read);
// What was done: findings can be passed on to a repair report.
void openDone(const DB_Facility_Group &group, const Read &read);

} // namespace MaintenanceViews
