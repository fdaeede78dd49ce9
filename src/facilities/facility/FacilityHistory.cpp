/*
 * Fills three tabs with a facility's past maintenance, stocktakings and patrols. Each starts with
 * a link to the page where the work is done, if there is something to do or plan there, and then
 * lists rows that open a record through RecordViews. Maintenance goes one level deeper: a row
 * stands for a schedule and opens a list of its records. The click handlers copy shared pointers,
 * so the records outlive the function that built the rows.
 */
#include "facilities/facility/FacilityHistory.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/listpages/MonthButton.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/RecordViews.h"
#include "shell/views/SubView.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/bars/UIStateLable.h"

using FacilityHistory::Facility;
using Pair = std::shared_ptr<Facility_Pair_Maintenance>;
using Record = std::shared_ptr<DB_Maintenance_Record>;
using Log = std::shared_ptr<DB_Patrol_Check_Log>;

// Opens the schedule with only this record, because the view shows all records that it gets.
static void open(const Pair &pair, const Record &record)
{
    // The copy keeps the original pair whole, since the list behind the view still uses it.
    const auto only = std::make_shared<Facility_Pair_Maintenance>(*pair);
    // The month has to follow the record, which may be older than the month the pair was loaded
    // for.
    only->_yyyyMM = DateTime2(record->c_date);
    only->Maintenance_Records = {record};
    RecordViews::Maintenance(Translator::Translate("[[養護紀錄]]"), only, {});
}

// Gives the day with its weekday in brackets, such as "2024/05/06 (…)".
static QString dayOf(const DateTime &date)
{
    return date.toString(u"yyyy/MM/dd") + " (" + UIUtility::Weekday(date) + ')';
}

static std::shared_ptr<UISelector2::Metadata> rowOf(const Facility &dbf, const Pair &pair,
                                                    const Record &record)
{
    // Any value but "1" counts as abnormal, an empty one too.
    const std::pair state = record->chkstat == "1" ? std::pair("[[正常]]", PageBase::MyColor_Green)
                                                   : std::pair("[[異常]]", PageBase::MyColor_Red);
    const auto row = FacilityTexts::row(dbf, false);
    row->Text1 = dayOf(record->c_date);
    row->QuickViews = {{Translator::Translate(state.first), state.second}};
    row->EnableCheck = false;
    row->OnClick_Self = [=](auto) { open(pair, record); };
    return row;
}

static void openRecords(const Facility &dbf, const Pair &pair)
{
    const int count = int(pair->Maintenance_Records.size());
    Debug2::Log("紀錄列表" + QString::number(count));
    // The list goes into the view while still empty and gets its rows at the end.
    auto *list = UIPageLoopMSList::Load();
    SubView::open({.Title = "[[養護紀錄]]",
                   .Content = list,
                   .Head = UIStateLable::Load(
                       {.Text = pair->Maintenance_Schedule->itemname,
                        .QuickViews = {FacilityTexts::count("[[數量]]", count, PageBase::MyColor_Orange)}})});
    UIPageLoopMSList::Items rows;
    // Prepending turns the order round: records 1, 2, 3 are shown as 3, 2, 1. The newest comes
    // first provided that the records are sorted by ascending date.
    for (const Record &record : pair->Maintenance_Records)
        rows.prepend(rowOf(dbf, pair, record)); // newest first
    list->SetMetaDatas(rows);
}

// Adds a row for each schedule with its time span and number of records. A schedule without
// records still gets its row, with 0.
void FacilityHistory::fillMaintenance(TessaroUI::UIPage *Page, const Facility &dbf)
{
    SubPage page(Page);
    page.rule();
    if (!dbf->Maintenance().isEmpty())
        HistoryRow::addJump(page, "[[可前往養護]]", {}, RegionEnum_all::養護巡檢, 0, dbf->Facility->seq);
    for (const Pair &pair : dbf->Maintenance()) {
        // The line goes before each row but the first, so that none doubles the rules at the top
        // and bottom.
        if (pair != dbf->Maintenance().first())
            page.line();
        const QString records = pair->Select_Maintenance_Span() + ", " +
                                QString::number(pair->Maintenance_Records.size()) + ' ' +
                                Translator::Translate("[[筆養護紀錄]]");
        HistoryRow{pair->Maintenance_Schedule->itemname, records, false, [=] { openRecords(dbf, pair); }}
            .addTo(page);
    }
    page.rule();
}

void FacilityHistory::fillCounts(TessaroUI::UIPage *Page, const Facility &dbf)
{
    using State = DB_Inventory_Check_Record::equip_check_Enum;
    SubPage page(Page);
    page.rule();
    const auto current = dbf->Inventory_Check();
    // The link appears while the current check is still waiting to be done. A facility may have no
    // current check, hence the test for null.
    if (current && current->equip_check_box().Enum == State::待盤點)
        HistoryRow::addJump(page, "[[可前往盤點]]",
                            Translator::Translate("[[盤點月]] ") + QString::number(dbf->Facility->inv_month),
                            RegionEnum_all::盤點, 0, dbf->Facility->seq);
    for (const auto &record : dbf->Alltime_Inventory_Checks()) {
        // The name of the state in double brackets is the key for its translation.
        HistoryRow::addCount(page, "[[" + codeName(record->equip_check_box().Enum) + "]]", record->e_date,
                             record->seq, [=] { RecordViews::Stocktaking(dbf, record, {}); });
    }
}

// Only 1 is normal. Status 0, a check not yet done, would show as abnormal, so addPatrols() leaves
// such logs out before calling this.
static QString resultOf(const DB_Patrol_Check_Log &log)
{
    return log.status == 1 ? "<color=#008000>" + Translator::Translate("[[正常]]") + "</color>"
                           : "<color=#800000>" + Translator::Translate("[[異常]]") + "</color>";
}

static void addPatrols(SubPage page, const Facility &dbf, const DateTime2 &month)
{
    const QList<Log> &logs = dbf->Alltime_Patrol_Check_Log();
    const DateTime today = DateTime::now().date();
    page.rule();
    // This looks at all logs, whatever month is selected, and includes those not yet done: the
    // link is for today's work.
    if (std::ranges::any_of(logs, [&](const Log &log) { return log->date.date() == today; }))
        HistoryRow::addJump(page, "[[可前往巡檢]]", {}, RegionEnum_all::養護巡檢, 1, dbf->Facility->seq);
    QHash<QString, QString> plans; // cache of the plans' names
    for (const Log &log : logs) {
        // Year and month must both match, otherwise May of last year would appear under this May.
        // `Month` is a list, so a period may cover several months.
        if (log->status == 0 || log->date.year() != month.Year || !month.Month.contains(log->date.month()))
            continue;
        const QString &link = log->patrol_check_equip_record_id;
        // A plan that isn't found is stored as an empty name, so it isn't looked up again for the
        // next log.
        if (!plans.contains(link)) {
            const auto plan = log->Patrol_Check();
            plans.insert(link, plan ? plan->item_name + ' ' : QString());
        }
        // Within this loop, the name hides the function open() for maintenance records.
        const auto open = [=] {
            RecordViews::Patrol(Translator::Translate("[[巡檢紀錄]]"), dbf->Facility, log, {});
        };
        HistoryRow{log->date.toString(u"yyyy-MM-dd") + ' ' + log->plan_time, plans[link] + resultOf(*log),
                   false, open}
            .addTo(page);
        page.line();
    }
    page.rule();
}

// The latest month with a completed check, or the current month.
static PickedPeriod newestMonth(inter_DB_Facility &dbf)
{
    DateTime newest;
    for (const Log &log : dbf.Alltime_Patrol_Check_Log()) {
        // Checks not yet done are skipped, or a planned date in the future could decide the month.
        // The comparison relies on an unset date being earlier than a set one.
        if (log->status != 0)
            newest = std::max(newest, log->date);
    }
    PickedPeriod period;
    // Without a completed check, the period keeps its initial value.
    if (newest.isSet())
        period.Choose(newest.year(), newest.month());
    return period;
}

void FacilityHistory::fillPatrols(TessaroUI::UIPage *Page, const Facility &dbf)
{
    // The button gets a bare pointer to the period. The period stays alive because `show`, which
    // the button holds as OnSelected, owns a share of it.
    const auto period = std::make_shared<PickedPeriod>(newestMonth(*dbf));
    const auto show = [=] {
        Page->Clear();
        addPatrols(SubPage(Page), dbf, period->SelectMonth());
    };
    Page->AddChild(MonthButton::Load(
        {.Period = period.get(), .Label = "[[巡檢月份]]", .OnSelected = show, .ShowMonthOnly = true}));
    show();
}
