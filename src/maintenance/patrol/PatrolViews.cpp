/*
 * Builds the two lists of a patrol, one of pending and one of completed checks. openPending() and
 * openDone() hand ItemView a function that calls `read` and turns the fresh patrol into rows and
 * tags through pendingOf() or doneOf(). A pending row leads to the check form; a completed row
 * leads to a sheet of its results and from there to a log. Completed rows keep their check in Tag,
 * from which the forward button collects the findings.
 */
#include "maintenance/patrol/PatrolViews.h"

#include "core/texts/Translator.h"
#include "maintenance/findings/ForwardForm.h"
#include "maintenance/findings/UIMaintenanceSchedulePanel.h"
#include "maintenance/patrol/CheckForm.h"
#include "maintenance/patrol/PatrolLogView.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/ItemView.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "ui/notifications/UINotification.h"

using Check = std::shared_ptr<Facility_Pair_Patrol>;
using Rows = UIPageLoopMSList::Items;
using Row = Rows::value_type;

// Counts checks, not results: a check with Good() == 3 adds 1. shared_ptr has no ->* operator,
// hence the dereference before .* is applied.
int PatrolViews::Patrol::count(int (Facility_Pair_Patrol::*of)() const) const
{
    int checks = 0;
    for (const auto &facility : facilities)
        checks += int(std::ranges::count_if(facility->Patrol(),
                                            [of](const Check &check) { return ((*check).*of)() > 0; }));
    return checks;
}

// A check with both good and bad results counts in both tags, so their sum can exceed the number
// of checks.
QuickViews PatrolViews::Patrol::tags(bool isPending) const
{
    if (isPending)
        return {FacilityTexts::count("[[待巡檢]]", count(&Facility_Pair_Patrol::Uncomplete),
                                     PageBase::MyColor_Orange)};
    return {FacilityTexts::normal(count(&Facility_Pair_Patrol::Good)),
            FacilityTexts::abnormal(count(&Facility_Pair_Patrol::Bad))};
}

// The form gets the day of the patrol, not the current time, so a check of an earlier day is
// recorded for that day. A day that is still to come gives a notice and no form.
static void check(const PatrolViews::Patrol &patrol, const Check &check)
{
    if (patrol.day > DateTime::now())
        return UINotification::Show(Translator::Translate("[[無法巡檢未來日期]]"));
    Form::open<CheckForm>(patrol.group, check, patrol.day);
}

// Each pending check has its own row, so a facility with two of them appears twice. The tag of a
// row shows how often its check is still due, while the tag of the view counts checks: two checks
// that are due 2 times and once give 2, not 3.
static ItemView::Content pendingOf(const PatrolViews::Patrol &patrol)
{
    Rows rows;
    for (const auto &facility : patrol.facilities) {
        for (const Check &each : facility->Patrol()) {
            if (each->Uncomplete() == 0)
                continue;
            const Row row = FacilityTexts::row(facility, true);
            row->QuickViews = {
                FacilityTexts::count("[[待巡檢次數]]", each->Uncomplete(), PageBase::MyColor_Orange)};
            // Copies of the patrol and the check are captured, because the tap comes after this
            // function has returned.
            row->OnClick_Self = [=](auto) { check(patrol, each); };
            row->EnableCheck = false;
            rows.append(row);
        }
    }
    return {rows, patrol.tags(true)};
}

void PatrolViews::openPending(const DB_Facility_Group &group, const Read &read)
{
    ItemView::open(
        {.Title = "[[待巡檢項目]]", .Name = group.name, .Read = [read] { return pendingOf(read()); }});
}

// The results of a check, newest first. A tap opens a result.
static QList<std::shared_ptr<UISelectorCell::Data>> resultsOf(const Facility_Pair_Patrol &check)
{
    // Sorting a copy leaves the order in the check unchanged. As the sort is stable, logs with the
    // same sync_time keep their order.
    auto logs = check.Patrol_Records;
    std::ranges::stable_sort(logs, std::greater(), [](const auto &log) { return log->sync_time; });
    QList<std::shared_ptr<UISelectorCell::Data>> results;
    for (const auto &log : logs) {
        // Status 0 counts as no result and is left out. A status other than 0, 1 and -1 is listed
        // with empty parentheses.
        if (log->status == 0)
            continue;
        const QString state = log->status == 1    ? "<color=#008000>[[正常]]</color>"
                              : log->status == -1 ? "<color=#800000>[[異常]]</color>"
                                                  : "";
        const auto result = std::make_shared<UISelectorCell::Data>();
        result->Text = log->plan_time + " (" + Translator::Translate(state) + ')';
        result->Obj = log;
        result->OnClick = [log, facility = check.Facility] {
            UIMaintenanceSchedulePanel::Close();
            PatrolLogView::open("[[巡檢紀錄]]", facility, log, {});
        };
        results.append(result);
    }
    return results;
}

static ItemView::Content doneOf(const PatrolViews::Patrol &patrol)
{
    // Created once for the whole list and then asked about the logs of every row.
    const Findings::Open open;
    Rows rows;
    for (const auto &facility : patrol.facilities) {
        for (const Check &check : facility->Patrol()) {
            if (check->Good() == 0 && check->Bad() == 0)
                continue;
            const Row row = FacilityTexts::row(facility, true);
            row->Key = check->Patrol_Link->id; // a plan can contain a facility twice
            // openDone() casts this back to Check. std::any_cast throws if the stored type
            // differs, so both places must use the same type.
            row->Tag = check;
            row->QuickViews = {FacilityTexts::abnormal(check->Bad()), FacilityTexts::normal(check->Good())};
            row->Childs = resultsOf(*check);
            // Captures the results rather than the row. The row owns this function, and a function
            // that holds its own row would keep it from ever being freed.
            row->OnClick_Self = [=, results = row->Childs](auto) {
                UIMaintenanceSchedulePanel::Load(PageBase::Canvas(), facility, results, {});
            };
            // One open finding among the logs is enough to make the row selectable.
            row->EnableCheck = std::ranges::any_of(check->Patrol_Records,
                                                   [&open](const auto &log) { return open.contains(*log); });
            rows.append(row);
        }
    }
    return {rows,
            {FacilityTexts::abnormal(patrol.count(&Facility_Pair_Patrol::Bad)),
             FacilityTexts::normal(patrol.count(&Facility_Pair_Patrol::Good))}};
}

void PatrolViews::openDone(const DB_Facility_Group &group, const Read &read)
{
    const auto forward = [group](const Rows &rows) {
        QList<Check> ticked;
        for (const Row &row : rows) {
            // IsOn counts just together with EnableCheck, so a row that can't be ticked isn't
            // forwarded.
            if (row->EnableCheck && row->IsOn)
                ticked.append(std::any_cast<Check>(row->Tag));
        }
        Form::open<ForwardForm>(Findings(group, ticked));
    };
    ItemView::open({.Title = "[[已巡檢項目]]",
                    .Name = group.name,
                    .Read = [read] { return doneOf(read()); },
                    .Button = "巡檢_項目_已盤_轉發",
                    .ButtonText = "[[轉發]]",
                    .OnClick = forward});
}
