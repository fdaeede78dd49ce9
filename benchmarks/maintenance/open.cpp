// From the first choice of the region until its list stands, with 100,000 facilities and both modes, against
// the one query that the list needs.
#include "Compare.h"
#include "SignedIn.h"
#include "storage/Building.h"

#include "maintenance/MaintenanceRoom.h"
#include "platform/tree/Templates.h"
#include "shell/lists/UIpageLoopMaintenance.h"
#include "shell/pages/RegionTable.h"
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
    Node *root = nullptr;
    const auto open = [&root] {
        PageBase::FocusOn(RegionEnum_all::養護巡檢);
        RegionTable::Entries[RegionEnum_all::養護巡檢].Page(root);
        const UIpageLoopMaintenance *list = nullptr;
        while (!list || list->TopRow() < 0) {
            Clock::step();
            list = root->componentBelow<UIpageLoopMaintenance>();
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
    return report("open", ours, plain, 1.5);
}
