// Today's pending patrols, with 200,000 results.
#include "storage/Opening.h"

#include "storage/aggregates/DB_Facility_Aggregate.h"

// Measures the query for one page of today's pending patrols, in a building with facilities and
// patrol results. The page must have exactly 12 entries, otherwise the program ends instead of
// reporting a time for incomplete work.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening patrol{"patrol", 0.5};
    patrol.fill = [](const Building &building) {
        building.addFacilities();
        building.addPatrol();
    };
    patrol.open = [] {
        int total;
        if (DB_Facility_Aggregate::Aggregate_By_Patrol(DateTime::now(), {}, {}, 1, 12, total, true)
                .Aggregate->size() != 12)
            qFatal("not a whole page");
    };
    patrol.passes = {
        "select patrol_check_equip_record_id, date, status, deleted_at from DB_Patrol_Check_Log"};
    return patrol.measure();
}
