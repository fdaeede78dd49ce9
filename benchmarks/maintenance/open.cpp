// The time from the first selection of the region until its list is shown, with 100,000 facilities and in
// both modes, against the list's query alone.
#include "RegionOpening.h"
#include "storage/Building.h"

#include "maintenance/MaintenanceRoom.h"
#include "shell/lists/UIpageLoopMS.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const SignedIn device("dorel", {"equip", "patrol_check"});
    enterMaintenance();
    const Building building(1);
    building.addFacilities();
    building.addMaintenance();

    const auto query = [] {
        int total;
        DB_Facility_Aggregate::Aggregate_By_Mainteance(DateTime2(DateTime::now()), {}, {"name DESC"}, 1, 12,
                                                       total, true);
    };
    return compareOpening<UIpageLoopMaintenance>("open", RegionEnum_all::養護巡檢, query, 1.5);
}
