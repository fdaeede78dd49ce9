// The uncounted ones of 100,000 facilities, with 200,000 counts.
#include "storage/Opening.h"

#include "storage/aggregates/DB_Facility_Aggregate.h"

// Measures the query for one page of facilities that still have to be counted, after filling the
// building with facilities and stocktaking records. All settings have to be in place before
// measure(), whose result is the exit code.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening stocktaking{"stocktaking", 1};
    stocktaking.fill = [](const Building &building) {
        building.addFacilities();
        building.addStocktaking();
    };
    stocktaking.open = [] {
        int total;
        // Fewer than 12 entries would make the time meaningless, so the program ends.
        if (DB_Facility_Aggregate::Aggregate_By_Inventory(DateTime2(DateTime::now()), {}, {}, 1, 12, total,
                                                          true)
                .Aggregate->size() != 12)
            qFatal("not a whole page");
    };
    stocktaking.passes = {
        "select name, _class, sysname, t_date, is_del, inv_month, inv_flag from DB_Facility",
        "select stock_code, equip_seq, e_user from DB_Inventory_Check_Record"};
    return stocktaking.measure();
}
