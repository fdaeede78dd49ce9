/*
 * Lists the patrol results of a facility for a chosen period and finds the newest month that has
 * some. In both methods a log with status 0 doesn't count as a result. fill also offers a jump to
 * the patrol page if a log is dated today.
 */
#include "facilities/facility/PatrolHistory.h"

#include "core/texts/Translator.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/RecordViews.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/views/inter_DB_Facility.h"

using Log = std::shared_ptr<DB_Patrol_Check_Log>;

PickedPeriod PatrolHistory::NewestMonth(inter_DB_Facility &dbf)
{
    // Starts unset, so the maximum relies on an unset date being less than a set one.
    DateTime newest;
    for (const Log &log : dbf.Alltime_Patrol_Check_Log()) {
        if (log->status != 0)
            newest = std::max(newest, log->date);
    }
    PickedPeriod period;
    if (newest.isSet())
        period.Choose(newest.year(), newest.month());
    return period;
}

static QString resultOf(const DB_Patrol_Check_Log &log)
{
    // Any status but 1 reads as abnormal; fill has already skipped 0.
    return log.status == 1 ? "<color=#008000>" + Translator::Translate("[[正常]]") + "</color>"
                           : "<color=#800000>" + Translator::Translate("[[異常]]") + "</color>";
}

void PatrolHistory::fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf,
                         const PickedPeriod &Period)
{
    const QList<Log> &logs = dbf->Alltime_Patrol_Check_Log();
    const DateTime today = DateTime::now().date();
    const DateTime2 month = Period.SelectMonth();
    SubPage page(Page);
    page.rule();
    // Looks at all logs, whatever their status or the chosen period.
    if (std::ranges::any_of(logs, [&](const Log &log) { return log->date.date() == today; }))
        HistoryRow::addJump(page, "[[可前往巡檢]]", {}, RegionEnum_all::養護巡檢, 1, dbf->Facility->seq);
    QHash<QString, QString> plans; // each is read once
    for (const Log &log : logs) {
        // The year must match and the month be among the chosen ones.
        if (log->status == 0 || log->date.year() != month.Year || !month.Month.contains(log->date.month()))
            continue;
        const QString &link = log->patrol_check_equip_record_id;
        if (!plans.contains(link)) {
            const auto plan = log->Patrol_Check();
            // A missing plan is stored as an empty text, so that it isn't looked up again for the
            // next log with this link.
            plans.insert(link, plan ? plan->item_name + ' ' : QString());
        }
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
