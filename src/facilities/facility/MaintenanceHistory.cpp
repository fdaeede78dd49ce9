/*
 * Fills the maintenance tab of a facility and opens the pages below it. fill writes one row for
 * each pair of a schedule and its records; a tap leads to openRecords, which lists the records of
 * that pair, and a tap on one of these to open, which shows it alone. The callbacks hold shared
 * pointers, so the data outlives the page that made them.
 */
#include "facilities/facility/MaintenanceHistory.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/RecordViews.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/bars/UIStateLable.h"

using Facility = std::shared_ptr<inter_DB_Facility>;
using Pair = std::shared_ptr<Facility_Pair_Maintenance>;
using Record = std::shared_ptr<DB_Maintenance_Record>;

// The view shows the record of a month: it gets this one only, whatever else was done then.
static void open(const Pair &pair, const Record &record)
{
    // A copy, because the list of records is replaced below and the pair still serves the other
    // rows.
    const auto only = std::make_shared<Facility_Pair_Maintenance>(*pair);
    only->_yyyyMM = DateTime2(record->c_date);
    only->Maintenance_Records = {record};
    RecordViews::Maintenance(Translator::Translate("[[養護紀錄]]"), only, {});
}

static QString dayOf(const DateTime &date)
{
    // With an English locale, 5 March 2024 becomes "2024/03/05 (Tue)". dayName counts from 1 for
    // Monday to 7 for Sunday.
    return date.toString(u"yyyy/MM/dd") + " (" + QLocale().dayName(date.dayOfWeek(), QLocale::ShortFormat) +
           ')';
}

static std::shared_ptr<UISelector2::Metadata> rowOf(const Facility &dbf, const Pair &pair,
                                                    const Record &record)
{
    // Only the exact text "1" counts as normal; an empty or other value is shown in red as
    // abnormal.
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
    // Must come before Target, whose groups are filled below.
    PageBase::MoveNext(Translator::Translate("[[養護紀錄]]"), TessaroUI::UIBox::Height255, 0, 0, {});
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->ShowButton({});
    views.Row0->AddChild(UIStateLable::Load(
        {.Text = pair->Maintenance_Schedule->itemname,
         .QuickViews = {FacilityTexts::count("[[數量]]", count, PageBase::MyColor_Orange)}}));
    auto *list = UIPageLoopMSList::Load();
    views.PageGroup->AddChild(list);
    UIPageLoopMSList::Items rows;
    // Prepending reverses the order: records 1, 2, 3 become rows 3, 2, 1. This relies on the pair
    // holding them from the oldest to the newest.
    for (const Record &record : pair->Maintenance_Records)
        rows.prepend(rowOf(dbf, pair, record)); // the newest first
    list->SetMetaDatas(rows);
    PageBase::FillNullItem();
}

void MaintenanceHistory::fill(TessaroUI::UIPage *Page, const Facility &dbf)
{
    SubPage page(Page);
    page.rule();
    // Without a schedule there is nothing to jump to, and the tab has just its two rules.
    if (!dbf->Maintenance().isEmpty())
        HistoryRow::addJump(page, "[[可前往養護]]", {}, RegionEnum_all::養護巡檢, 0, dbf->Facility->seq);
    for (const Pair &pair : dbf->Maintenance()) {
        // Puts lines between the rows only: three pairs get two. The pointers are compared, not
        // the contents.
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
