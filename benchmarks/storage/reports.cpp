// The list of repair reports: all 50,000, and those assigned to the user's company.
#include "storage/Opening.h"

#include "storage/views/inter_DB_Rsc_Post.h"

using State = inter_DB_Rsc_Post::OverviewState;

// Measures the first page of the repair reports for two overview states on the same kind of data.
// Both cases go through this function, which ends the program unless the page has 12 reports.
static void open(State overview)
{
    int total;
    if (inter_DB_Rsc_Post::Get_Repair_Record({}, "c_date DESC", overview, 1, 12, total).size() != 12)
        qFatal("not a whole page");
}

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Opening all{"reports, Overview", 1};
    all.fill = [](const Building &building) { building.addReports(); };
    all.open = [] { open(State::Overview); };
    all.passes = {"select company_id, is_del, threadid, c_date from DB_Rsc_Post"};
    // The copy keeps the way of filling and the first statement; the lines below change only what
    // differs.
    Opening own = all;
    own.name = "reports, UserView";
    own.limit = 1.5;
    own.open = [] { open(State::UserView); };
    own.passes.append("select rsc_id, assigned_company_id from DB_Rsc_Vendor_Mapping");
    // Unlike ||, the operator | runs both measurements even if one fails, and the exit code is
    // zero only if both are.
    return all.measure() | own.measure();
}
