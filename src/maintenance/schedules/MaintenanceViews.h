#pragma once

#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

// The views that the list opens for a group.
namespace MaintenanceViews {

struct Work { // maintenance of a group
    explicit Work(const db_inter::List<Facility_Pair_Maintenance> &items);

    int pending = 0, normal = 0, abnormal = 0;

    QuickViews tags() const; // leaves out tags without a count
};

// Both views read the group again when the user returns to them.
using Read = std::function<db_inter::List<inter_DB_Facility>()>;
// Pending maintenance. The selected schedules are recorded with one form.
void openPending(const DB_Facility_Group &group, const Read &read);
// Completed maintenance. Findings can be forwarded to a repair report.
void openDone(const DB_Facility_Group &group, const Read &read);

} // namespace MaintenanceViews
