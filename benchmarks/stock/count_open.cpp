// The page 盤點 of 100,000 facilities with 200,000 counts, from the tap on its tab to the first bound rows,
// against its query alone.
#include "Compare.h"
#include "SignedIn.h"
#include "storage/Building.h"

#include "platform/tree/Templates.h"
#include "shell/lists/UIPageLoopStocktaking.h"
#include "shell/pages/RegionTable.h"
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
    Node *root = nullptr;
    const auto open = [&root] {
        PageBase::FocusOn(RegionEnum_all::盤點);
        RegionTable::Entries[RegionEnum_all::盤點].Page(root);
        const UIPageLoopStocktaking *list = nullptr;
        while (!list || list->TopRow() < 0) {
            Clock::step();
            list = root->componentBelow<UIPageLoopStocktaking>();
        }
    };
    double plain = 10, ours = 10;
    for (int round = 0; round < 6; ++round) {
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        const double time = timed(open, 1);
        if (round > 0) // templates are read once
            ours = std::min(ours, time);
        plain = std::min(plain, timed(query, 1));
        PageBase::Reset();
        root->destroyNow();
    }
    return report("count_open", ours, plain, 2.5);
}
