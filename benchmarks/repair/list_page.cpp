// The next page of 50,000 reports, from the tap to the first frame with its rows, against the query alone.
#include "Compare.h"
#include "repair/Reports.h"

#include "platform/tree/Templates.h"
#include "shell/lists/UIPageLoopRepair.h"
#include "shell/pages/InfoCtrl.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/RegionTable.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/UIGridLayout.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const Reports device;
    Building(1).addReports();
    Node *root = Templates::load("_tessaroui/PageRoot");
    root->setParentNode(Stage::root());
    PageBase::FocusOn(RegionEnum_all::修繕);
    RegionTable::Entries[RegionEnum_all::修繕].Page(root);
    Clock::step();
    const auto *list = root->componentBelow<UIPageLoopRepair>();
    // A negative TopRow() means that the rows aren't shown yet. The clock is stepped until they
    // are, so the measured time includes each step that the list needs.
    const auto settle = [list] {
        while (list->TopRow() < 0)
            Clock::step();
    };
    settle();

    const auto grid = UIGridLayout::CalculateColRow();
    const int perPage = grid.Columns * grid.Rows;
    double plain = 1, ours = 1;
    // The list shows page 1 here, and each pass turns exactly one page. `page` is thus the page
    // that the tap will open, and the query asks for the same rows with the same page size. The
    // shortest of 28 passes counts on each side.
    for (int page = 2; page < 30; ++page) {
        const auto query = [&] {
            int total;
            inter_DB_Rsc_Post::Get_Repair_Record({}, "c_date DESC", OverviewState::Overview, page, perPage,
                                                 total);
        };
        // The tap must make TopRow() negative at once, because settle() returns without a step
        // otherwise.
        const auto turn = [&] {
            root->componentBelow<InfoCtrl>()->node()->child("Right")->component<Button>()->onClick.raise();
            settle();
        };
        plain = std::min(plain, timed(query, 1));
        ours = std::min(ours, timed(turn, 1));
    }
    // The page number shows whether the taps really turned the pages: after 28 of them it has
    // moved on by 28.
    std::printf("%d cells, page %d\n", int(list->BaseCells().size()),
                root->componentBelow<InfoCtrl>()->Focus);
    const int result = report("list_page", ours, plain, 5);
    PageBase::Reset();
    root->destroyNow();
    return result;
}
