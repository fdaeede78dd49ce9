#pragma once

#include "platform/data/DateTime.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

// The views that the list opens for a patrol.
namespace PatrolViews {

struct Patrol {
    DB_Facility_Group group;
    db_inter::List<inter_DB_Facility> facilities;
    DateTime day;

    int count(int (Facility_Pair_Patrol::*of)() const) const; // number of checks with such a result
    QuickViews tags(bool isPending) const;
};

// Both views read the patrol again when the user returns to them.
using Read = std::function<Patrol()>;
// Pending checks. A tap opens the form.
void openPending(const DB_Facility_Group &group, const Read &read);
// Completed checks. Findings can be forwarded to a repair report.
void openDone(const DB_Facility_Group &group, const Read &read);

} // namespace PatrolViews
