// Ticking all rows, from the tap until the next frame is complete, with 5,000 facilities of three items each,
// against 50.
#include "Compare.h"
#include "SignedIn.h"

#include "maintenance/MaintenanceRoom.h"
#include "maintenance/schedules/MaintenanceViews.h"
#include "platform/tree/Templates.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/pages/PageBase.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "ui/widgets/bars/UIStateLable.h"

#include <QQuickWindow>

// Each facility gets three items with schedules of their own, so 5,000 facilities make 15,000
// items to tick. They are held by shared pointers, so a copy of the list refers to the same
// facilities.
static db_inter::List<inter_DB_Facility> workOf(int facilities)
{
    const DateTime2 month(DateTime::now());
    db_inter::List<inter_DB_Facility> all;
    for (int seq = 1; seq <= facilities; ++seq) {
        const auto facility = std::make_shared<DB_Facility>();
        facility->seq = seq;
        facility->name = "乾粉滅火器";
        db_inter::List<Facility_Pair_Maintenance> items;
        for (const QString name : {"藥劑更換", "壓力檢查", "外觀清潔"}) {
            const auto schedule = std::make_shared<DB_Maintenance_Schedule>();
            schedule->itemname = name;
            items.append(std::make_shared<Facility_Pair_Maintenance>(
                facility, month, schedule, db_inter::List<DB_Maintenance_Record>()));
        }
        all.append(std::make_shared<inter_DB_Facility>(facility, month, items));
    }
    return all;
}

// Alternately ticks and clears all rows.
static double selectAll(Node *root, int facilities)
{
    PageBase::FocusOn(RegionEnum_all::養護巡檢);
    // The work is built when the lambda is created, before the page opens and outside the measured
    // time.
    MaintenanceViews::openPending({"乾粉滅火器", "1", "2"}, [work = workOf(facilities)] { return work; });
    const auto *list = root->componentBelow<UIPageLoopMSList>();
    while (list->TopRow() < 0)
        Clock::step();
    Stage::window()->grabWindow(); // the first frame fills the caches
    auto *box = root->componentBelow<UIStateLable>()->node()->componentBelow<TickBox>();
    // The number of runs must be odd. The box starts clear, so runs 1, 3 and so on up to 11 tick
    // it, and the check below finds the rows ticked. An even number would leave them clear.
    const double time = timed(
        [box] {
            box->setOn(!box->isOn());
            Clock::step();
            // grabWindow renders the window before it returns, so the time includes the complete
            // frame and not just the change of the data.
            Stage::window()->grabWindow();
        },
        11);
    if (!list->Metadatas().last()->Childs.last()->IsOn)
        qFatal("the last one isn't ticked");
    // Removes the page, so that the next call, which uses the same root, finds its own list and
    // tick box instead of these.
    PageBase::Delete(RegionEnum_all::養護巡檢);
    return time;
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const SignedIn device("dorel", {"equip"});
    enterMaintenance();
    Node *root = Templates::load("_tessaroui/PageRoot");
    root->setParentNode(Stage::root());
    double plain = 1, ours = 1;
    // The sizes take turns and the shortest time of each counts, which keeps a passing disturbance
    // out of the result.
    for (int round = 0; round < 5; ++round) {
        plain = std::min(plain, selectAll(root, 50));
        ours = std::min(ours, selectAll(root, 5'000));
    }
    PageBase::Reset();
    root->destroyNow();
    return report("select_all", ours, plain, 2);
}
