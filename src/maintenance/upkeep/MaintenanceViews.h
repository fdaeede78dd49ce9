#pragma once

#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

// What the list of a period opens for one of its groups.
namespace MaintenanceViews {

struct Maintenance {
    Maintenance(const DB_Facility_Group &Group, const db_inter::List<inter_DB_Facility> &Facilities);

    DB_Facility_Group group;
    db_inter::List<inter_DB_Facility> facilities;
    int pending = 0, normal = 0, abnormal = 0; // maintenance of all of them

    QuickViews tags() const; // without those that say nothing
};

// What is still to be done. What is ticked there is recorded in one form.
void openPending(const Maintenance &maintenance, const std::function<void()> &OnBack);

// What was done. Findings can be passed on to a repair report.
void openDone(const Maintenance &maintenance, const std::function<void()> &OnBack);

} // namespace MaintenanceViews
