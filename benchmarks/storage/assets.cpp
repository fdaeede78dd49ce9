// The first page of 100,000 assets with 2,000 names, and of the assets that are still to be counted this
// month, with 200,000 counts.
#include "storage/Opening.h"

#include "storage/aggregates/DB_Asset_Aggregate.h"

// Measures two pages of the asset database, each against plain reads of the tables behind it. The
// stocktaking case starts as a copy of the first one, so it keeps the limit and the database, and
// replaces the rest.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening assets{"assets", 1.5};
    assets.fill = [](const Building &building) { building.addAssets(); };
    assets.open = [] {
        int total;
        // A page of another size ends the benchmark, so that a quick but incomplete answer can't
        // pass.
        if (DB_Asset_Aggregate::Aggregate_By_Assets({}, 1, 50, total).Aggregate->size() != 50)
            qFatal("not a whole page");
    };
    assets.passes = {"select product_name, type_id, item_id from DB_Asset"};
    assets.database = DB_TableBase_ast::I;

    Opening stocktaking = assets;
    stocktaking.name = "asset-stocktaking";
    stocktaking.fill = [](const Building &building) {
        building.addAssets();
        building.addAssetStocktaking();
    };
    stocktaking.open = [] {
        int total;
        if (DB_Asset_Aggregate::Aggregate_By_Inventory(DateTime2(DateTime::now()), {}, 1, 12, total, true)
                .Aggregate->size() != 12)
            qFatal("not a whole page");
    };
    // The counts of a month have their own column: in March the statement reads m3.
    const int month = DateTime::now().month();
    stocktaking.passes = {QString("select product_name, type_id, item_id, m%1 from DB_Asset").arg(month),
                          "select prop_id, year, month from DB_Asset_Inventory_Record"};
    // With | instead of || the second case is also measured when the first one fails.
    return assets.measure() | stocktaking.measure();
}
