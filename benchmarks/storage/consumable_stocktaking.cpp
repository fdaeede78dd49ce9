// The uncounted ones of 20,000 consumables, with 200,000 counts.
#include "storage/Opening.h"

#include "storage/views/inter_DB_Consumable.h"

// Measures how long the first 12 uncounted consumables take, and accepts at most the time of one
// plain pass over the counts. A shorter page ends the benchmark.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening stocktaking{"consumable-stocktaking", 1};
    stocktaking.fill = [](const Building &building) { building.addConsumables(); };
    stocktaking.open = [] {
        int total;
        if (inter_DB_Consumable::GetByStocktaking({}, 1, 12, total, true).size() != 12)
            qFatal("not a whole page");
    };
    stocktaking.passes = {"select check_no, prod_id, inv_status from DB_Consumable_Inventory_Record"};
    // Without this, Opening would take the plain connection's path from DB_TableBase_rsc.
    stocktaking.database = DB_TableBase_ast::I;
    return stocktaking.measure();
}
