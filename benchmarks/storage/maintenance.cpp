// The pending maintenance of this month, with 100,000 facilities and 200,000 records.
#include "storage/Opening.h"

#include "storage/aggregates/DB_Facility_Aggregate.h"

// Fills a building with facilities and maintenance records, then measures how long page 1 of the
// pending maintenance takes, with 12 entries per page. The lambdas and statements are set up
// first; measure() comes last, and its result becomes the exit code.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening maintenance{"maintenance", 2};
    maintenance.fill = [](const Building &building) {
        building.addFacilities();
        building.addMaintenance();
    };
    maintenance.open = [] {
        int total;
        // Any size other than 12 ends the program, so an empty or short page can't count as a fast
        // one.
        if (DB_Facility_Aggregate::Aggregate_By_Mainteance(DateTime2(DateTime::now()), {}, {}, 1, 12, total,
                                                           true)
                .Aggregate->size() != 12)
            qFatal("not a whole page");
    };
    maintenance.passes = {"select name, _class, sysname, t_date, is_del from DB_Facility",
                          "select maintain_seq, equip_seq, is_del from DB_Facility_Maintenance_Link",
                          "select maintain, equip_seq, c_date, is_del from DB_Maintenance_Record"};
    return maintenance.measure();
}
