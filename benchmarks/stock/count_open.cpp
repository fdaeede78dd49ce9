// The page 盤點 with 100,000 facilities and 200,000 counts, from the tap on its tab to the first rows,
// against its query alone.
#include "RegionOpening.h"
#include "storage/Building.h"

#include "shell/lists/UIpageLoopMS.h"
#include "stock/StockRoom.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const SignedIn device("dorel", {"equip"});
    enterStock();
    const Building building(1);
    building.addFacilities();
    building.addStocktaking();

    const auto query = [] {
        int total;
        DB_Facility_Aggregate::Aggregate_By_Inventory(DateTime2(DateTime::now()), {}, {"name ASC"}, 1, 12,
                                                      total, true);
    };
    return compareOpening<UIPageLoopStocktaking>("count_open", RegionEnum_all::盤點, query, 2.5);
}
