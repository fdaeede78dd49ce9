#pragma once

#include "platform/data/DateTime.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"

// What the day's list opens for one of its patrols.
namespace PatrolViews {

struct Patrol {
    DB_Facility_Group group;
    db_inter::List<inter_DB_Facility> facilities;
    DateTime day;

    int count(int (Facility_Pair_Patrol::*of)() const) const; // checks that have any such result
};

// What is still to be checked. A tap opens the form, which calls `OnSaved` once it is sent.
void openPending(const Patrol &patrol, const std::function<void()> &OnBack,
                 const std::function<void()> &OnSaved);

// What was found. It can be passed on to a repair report.
void openDone(const Patrol &patrol, const std::function<void()> &OnBack);

} // namespace PatrolViews
