// The first page of 100,000 facilities with 2,000 names.
#include "storage/Opening.h"

#include "storage/aggregates/DB_Facility_Aggregate.h"

// Measures the first page of 50 aggregated facilities against one plain pass over five columns of
// their table. The database is the default of Opening, and a shorter page ends the benchmark.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening facilities{"facilities", 1.5};
    facilities.fill = [](const Building &building) { building.addFacilities(); };
    facilities.open = [] {
        int total;
        if (DB_Facility_Aggregate::Aggregate_By_Facility({}, 1, 50, total).Aggregate->size() != 50)
            qFatal("not a whole page");
    };
    facilities.passes = {"select name, _class, sysname, t_date, is_del from DB_Facility"};
    return facilities.measure();
}
