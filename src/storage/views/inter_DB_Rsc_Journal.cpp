/*
 * Reads the works of a repair report from the database, together with their planned days and daily
 * journals. The static methods search by report, by work or by user; the ids from the user search
 * feed the two schedule queries. An object wraps one work row and reads its days and journals at
 * their first use. Journals also include those still waiting in the outbox, and picking the
 * journal to edit works on that joined list.
 */
#include "storage/views/inter_DB_Rsc_Journal.h"

#include "core/signin/OAuthController.h"
#include "storage/outbox/Outbox.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/views/Once.h"

// The conditions that callers add must use the alias "w", as "id" alone could become ambiguous
// once a table is joined.
static SqlBuilder works(const QString &columns)
{
    return SqlBuilder().select(columns).from<DB_Rsc_Works>("w").orderBy("w.id");
}

static SqlBuilder days(const QString &columns)
{
    return SqlBuilder().select(columns).from<DB_Rsc_Works_Date>("d").orderBy("d.id");
}

db_inter::List<inter_DB_Rsc_Journal> inter_DB_Rsc_Journal::GetByRscId(int ID, OverviewState Overview)
{
    SqlBuilder sql = works("*").where("w.rsc_id = ?", {ID});
    if (Overview != OverviewState::Overview) {
        // The state Overview adds no condition on the company. Thirdparty selects the works of
        // other companies, and the remaining states those of the user's own.
        const bool theirs = Overview == OverviewState::Thirdparty;
        sql.where(theirs ? "w.assigned_company_id != ?" : "w.assigned_company_id = ?",
                  {OAuthController::User().company_id});
    }
    List<inter_DB_Rsc_Journal> journals;
    for (const auto &found : DB_TableBase_rsc::I()->GetItems<DB_Rsc_Works>(sql))
        journals.append(std::make_shared<inter_DB_Rsc_Journal>(found));
    return journals;
}

std::shared_ptr<inter_DB_Rsc_Journal> inter_DB_Rsc_Journal::GetById(int ID)
{
    const auto found = DB_TableBase_rsc::I()->GetItem<DB_Rsc_Works>(works("*").where("w.id = ?", {ID}));
    return found ? std::make_shared<inter_DB_Rsc_Journal>(found) : nullptr;
}

QList<int> inter_DB_Rsc_Journal::GetUserWorks(const QString &username)
{
    // Escapes the wildcards of "like", which accounts may contain.
    QString account = username;
    // The backslash must come first, or it would double the backslashes added for the other two.
    // The account a_b becomes a\_b.
    for (const char *special : {"\\", "%", "_"})
        account.replace(special, QString("\\") + special);
    QList<int> ids;
    // The quotes around the account make it match as a whole: "ann" doesn't find "anna". The
    // leader is compared with "=", so that needs the unescaped name.
    for (const auto &found : DB_TableBase_rsc::I()->GetItems<DB_Rsc_Works>(works("id").where(
             R"((w.workers like ? escape '\' or w.leader = ?))", {"%\"" + account + "\"%", username})))
        ids.append(found->id);
    return ids;
}

std::set<DateTime> inter_DB_Rsc_Journal::GetWorksDateAvailable(const QList<int> &WorkIDs)
{
    // Cutting off the time lets the set merge works planned for the same day. Only the column
    // "date" is read, so the other fields of these records aren't filled.
    std::set<DateTime> available;
    for (const auto &day : db_inter::GetItemsIn<DB_Rsc_Works_Date>(days("date"), "d.wid", WorkIDs))
        available.insert(day->date.date());
    return available;
}

db_inter::List<DB_Rsc_Works_Date> inter_DB_Rsc_Journal::GetDay_RscWorksDate(const QList<int> &WorkIDs,
                                                                            const DateTime &dateTime)
{
    const SqlBuilder sql = days("*").where(db_inter::SQL_OnDay("d.date", dateTime));
    return db_inter::GetItemsIn<DB_Rsc_Works_Date>(sql, "d.wid", WorkIDs);
}

inter_DB_Rsc_Journal::inter_DB_Rsc_Journal(std::shared_ptr<DB_Rsc_Works> dB_Rsc_Works)
    : dB_Rsc_Works(std::move(dB_Rsc_Works))
{}

db_inter::List<DB_Rsc_Works_Date> &inter_DB_Rsc_Journal::Works_Date()
{
    // Reload() keeps this list, so the planned days stay as they were first read for the life of
    // this object.
    return once(m_Works_Date, [this] {
        return DB_TableBase_rsc::I()->GetItems<DB_Rsc_Works_Date>(
            days("*").where("d.wid = ?", {dB_Rsc_Works->id}));
    });
}

db_inter::List<DB_Rsc_Works_Report> &inter_DB_Rsc_Journal::Works_Report()
{
    return once(m_Works_Report, [this] {
        const int id = dB_Rsc_Works->id;
        const auto stored = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Works_Report>(
            SqlBuilder().select("*").from<DB_Rsc_Works_Report>("d").where("d.wid = ?", {id}).orderBy("d.id"));
        // The query can't see unsent journals, so the lambda applies its condition on the work to
        // them again.
        return Unsent<DB_Rsc_Works_Report>().joined(
            stored, [id](const DB_Rsc_Works_Report &report) { return report.wid == id; });
    });
}

// True if it was created on this device, even if the server has already accepted it.
static bool wasWrittenHere(const DB_Rsc_Works_Report &report)
{
    return report.id == 0 ||
           Outbox(*DB_TableBase_rsc::I()).wasCreatedHere(recordType<DB_Rsc_Works_Report>(), report.id);
}

std::shared_ptr<DB_Rsc_Works_Report> inter_DB_Rsc_Journal::AddNewReportOrEdit(const DateTime &date)
{
    // This is a copy, because removing the other days from the cached list would hide them from
    // later callers.
    List<DB_Rsc_Works_Report> reports = Works_Report();
    reports.removeIf([&](const auto &report) { return report->date != date; });
    // Pairs compare their first element first: an empty journal from this device (true, false)
    // beats a filled one from elsewhere (false, true).
    if (!reports.isEmpty()) // if several are equally good, the first one
        return *std::ranges::max_element(reports, {}, [](const auto &report) {
            return std::pair(wasWrittenHere(*report), report->HasContent());
        });
    // The new journal isn't added to the cached list, so a second call before it is saved returns
    // another object.
    const auto report = std::make_shared<DB_Rsc_Works_Report>();
    report->wid = dB_Rsc_Works->id;
    report->date = date;
    report->log = "";
    return report;
}
