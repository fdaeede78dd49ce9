/*
 * Shows the maintenance history of a facility on three levels. fill writes a row for each schedule
 * with its span and number of records, openRecords opens a page with the records of one schedule,
 * and open shows a single record. From a record's row the quick view of the facility can be opened
 * too. Nothing is queried again on the way down: the callbacks pass on the shared pointers that
 * fill received.
 */
#include "facilities/history/MaintenanceHistory.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "facilities/panels/UIFacilityPanel.h"
#include "shell/entries/RecordViews.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/pages/PageBase.h"
#include "shell/views/HistoryRow.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/bars/UIStateLable.h"

using Facility = std::shared_ptr<inter_DB_Facility>;
using Pair = std::shared_ptr<Facility_Pair_Maintenance>;
using Record = std::shared_ptr<DB_Maintenance_Record>;

// The view shows the record of a month: it gets this one only, whatever else was done then.
static void open(const Pair &pair, const Record &record)
{
    // Copied so that replacing the month and the records leaves the pair of the list untouched.
    const auto only = std::make_shared<Facility_Pair_Maintenance>(*pair);
    only->_yyyyMM = DateTime2(record->c_date);
    only->Maintenance_Records = {record};
    RecordViews::Maintenance(Translator::Translate("[[養護紀錄]]"), only, {});
}

static QString dayOf(const DateTime &date)
{
    // The date has a fixed pattern, while the short name of the day follows the default locale:
    // "2024/03/05 (Tue)" in English.
    return date.toString(u"yyyy/MM/dd") + " (" + QLocale().dayName(date.dayOfWeek(), QLocale::ShortFormat) +
           ')';
}

static std::shared_ptr<UISelector2::Metadata> rowOf(const Facility &dbf, const Pair &pair,
                                                    const Record &record)
{
    const DisplayName2 number = dbf->Facility->GetDisplayName2(true, true, false);
    // Anything other than "1", even an empty text, is shown as abnormal.
    const std::pair state = record->chkstat == "1" ? std::pair("[[正常]]", PageBase::MyColor_Green)
                                                   : std::pair("[[異常]]", PageBase::MyColor_Red);
    UISelector2::Metadata row{.Text0 = {number.hasQr, number.isRetired, number.text},
                              .Text1 = dayOf(record->c_date),
                              .QuickViews = {{Translator::Translate(state.first), state.second}},
                              .EnableCheck = false};
    // The canvas is looked up at the click, not when the row is made.
    row.OnClick_DetailBTN = [dbf] {
        UIFacilityPanel::Load(TessaroUI::Utility::FindCanvasRoot(PageBase::Viewer()->node()), dbf, true);
    };
    row.OnClick_Self = [=](auto) { open(pair, record); };
    // Copies the row as it is now, so both callbacks must be set before.
    return std::make_shared<UISelector2::Metadata>(row);
}

static void openRecords(const Facility &dbf, const Pair &pair)
{
    const auto count = pair->Maintenance_Records.size();
    Debug2::Log("紀錄列表" + QString::number(count));
    // The page has to be opened before Target is asked for the groups to fill.
    PageBase::MoveNext(Translator::Translate("[[養護紀錄]]"), TessaroUI::UIBox::Height255, 0, 0, {});
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->ShowButton({});
    const QString label = Translator::Translate("[[數量]]");
    // Three records give the orange label with ":3" after it, none the gray label without a
    // number.
    views.Row0->AddChild(UIStateLable::Load(
        {.Text = pair->Maintenance_Schedule->itemname,
         .QuickViews = {count ? std::pair(label + ':' + QString::number(count), PageBase::MyColor_Orange)
                              : std::pair(label, PageBase::MyColor_Gray)}}));
    auto *list = UIPageLoopMSList::Load();
    views.PageGroup->AddChild(list);
    UIPageLoopMSList::Items rows;
    // The reversal gives the newest first only if the pair lists its records from the oldest on.
    for (const Record &record : pair->Maintenance_Records)
        rows.prepend(rowOf(dbf, pair, record)); // the newest first
    list->SetMetaDatas(rows);
    PageBase::FillNullItem();
}

void MaintenanceHistory::fill(TessaroUI::UIPage *Page, const Facility &dbf)
{
    SubPage page(Page);
    page.rule();
    // The jump is offered once for the facility, not per schedule, and only if it has one.
    if (!dbf->Maintenance().isEmpty())
        HistoryRow::addJump(page, "[[可前往養護]]", {}, RegionEnum_all::養護巡檢, 0, dbf->Facility->seq);
    for (const Pair &pair : dbf->Maintenance()) {
        // The first pair gets no line above it, because the rule is already there.
        if (pair != dbf->Maintenance().first())
            page.line();
        // The number is shown even if it is 0, and the row can still be tapped.
        const QString records = pair->Select_Maintenance_Span() + ", " +
                                QString::number(pair->Maintenance_Records.size()) + ' ' +
                                Translator::Translate("[[筆養護紀錄]]");
        HistoryRow{pair->Maintenance_Schedule->itemname, records, false, [=] { openRecords(dbf, pair); }}
            .addTo(page);
    }
    page.rule();
}
