/*
 * Answers requests for the page of one repair report and carries out what its forms send. Both
 * handlers first look up the report and check that the member may see it; then html() builds the
 * page from the tables. A manager's form goes through act(), which changes the tables, and is
 * answered with a redirect, so the changed state is shown by the next request. Nothing but the
 * tables carries state from one request to another.
 */
#include "practice/web/ReportPage.h"

#include "practice/sample/Words.h"
#include "practice/sync/Inquiry.h"
#include "practice/sync/ServerTables.h"
#include "practice/sync/WorkOrder.h"
#include "practice/web/PlatformPage.h"
#include "practice/web/RepairTexts.h"

#include "platform/data/JsonReader.h"
#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/Rsc_Post_Extra.h"

namespace {

using Progress = DB_Rsc_Post::f_progressEnum;
using Status = DB_Rsc_Post::f_statusEnum;

const std::string manage = "rsc post.manage";

Rsc_Post_Extra extraOf(const DB_Rsc_Post &report)
{
    Rsc_Post_Extra extra;
    JsonReader(JsonReader::Replies).read(report.extra.toUtf8(), extra);
    return extra;
}

QList<Words::Vendor> allVendors()
{
    // The regular vendors come before the new ones. If an id were in both lists, assign() would
    // take the account of the later entry.
    const Words words = Words::read();
    return words.vendors + words.newVendors;
}

template<class T> QList<T> rowsOf(const ServerTables &tables, const DB_Rsc_Post &report)
{
    // The list is a copy that holds just the rows of this report, so assign() can change the table
    // while it goes through it.
    QList<T> rows = tables.all<T>(report.comid);
    rows.removeIf([&](const T &row) { return row.rsc_id != report.id; });
    return rows;
}

const DB_Rsc_Post *asked(Visit &visit, const ServerTables &tables)
{
    // atoi() turns a missing or unreadable id into 0, which is then looked up like another number.
    // Deleted reports and those without a threadid count as not found.
    const auto *report = tables.find<DB_Rsc_Post>(std::atoi(visit.asked("id").c_str()));
    return report && !report->is_del && !report->threadid.isEmpty() ? report : nullptr;
}

void refuse(Visit &visit)
{
    visit.page(PlatformPage("沒有這筆提報", "它已被刪除，或不屬於您的社區。").html(), 404);
}

} // namespace

ReportPage::ReportPage(BackEnd &repairs, const Company &company, ServerTables &tables)
    : m_company(company), m_tables(tables)
{
    // The handlers keep a pointer to this object, so it must exist for as long as the back end can
    // call them.
    repairs.page("rsc/view", [this](Visit &visit, const auto &member) { answer(visit, member); });
    repairs.page("rsc/view-task", [this](Visit &visit, const auto &member) { answerVendor(visit, member); });
}

void ReportPage::answer(Visit &visit, const Company::Member &member)
{
    const DB_Rsc_Post *report = asked(visit, m_tables);
    // Rights are checked for the comid of the report, so the report must be found first. Managing
    // is enough to see the page, even without the right to view. An unknown report and a forbidden
    // one get the same 404.
    const bool manages = report && Company::may(member, report->comid, manage);
    if (!manages && !(report && Company::may(member, report->comid, "rsc post.view")))
        return refuse(visit);
    if (visit.request.method == "GET")
        return visit.page(html(*report, manages));
    // Each method other than GET arrives here. For a member who can't manage, or for a closed
    // report, nothing is changed, and the redirect just shows the page again.
    if (manages && report->f_statusE() != Status::結案)
        act(visit, *report);
    visit.response.set_redirect(visit.request.target);
}

void ReportPage::answerVendor(Visit &visit, const Company::Member &member) const
{
    const DB_Rsc_Post *report = asked(visit, m_tables);
    // One mapping with the member's employer is enough. Without a report, the rows aren't read.
    const bool works = report && std::ranges::count(rowsOf<DB_Rsc_Vendor_Mapping>(m_tables, *report),
                                                    m_company.employerOf(member),
                                                    &DB_Rsc_Vendor_Mapping::assigned_company_id);
    if (!works)
        return refuse(visit);
    // With false, the page has no forms, even for a member who could manage the report elsewhere.
    visit.page(html(*report, false));
}

void ReportPage::act(Visit &visit, const DB_Rsc_Post &report)
{
    // The first field with a value decides, and the others are ignored. For "assign" the value is
    // the vendor's number, while for the two buttons it only has to be filled.
    if (!visit.field("assign").empty()) {
        assign(report, std::atoi(visit.field("assign").c_str()));
    } else if (!visit.field("inquire").empty()) {
        m_tables.change<DB_Rsc_Post>(report.id, [&](DB_Rsc_Post &changed) {
            // The extra is a single JSON text within the row. It is parsed from the row that is
            // being changed, and must be written back whole, or changes to the parsed copy would
            // be lost.
            Rsc_Post_Extra extra = extraOf(changed);
            startInquiry(m_company, changed, extra);
            changed.extra = QString::fromUtf8(JsonWriter::write(extra, JsonWriter::KeepNulls));
        });
    } else if (!visit.field("close").empty()) {
        m_tables.change<DB_Rsc_Post>(report.id, [&](DB_Rsc_Post &changed) {
            changed.Set_f_statusE(Status::結案);
            changed.real_completion_date = m_tables.now();
        });
    }
    visit.accepted = true;
}

// A vendor whose work was refused continues with the same order. A new vendor gets three days, starting
// today.
void ReportPage::assign(const DB_Rsc_Post &report, int contractor)
{
    for (const DB_Rsc_Vendor_Mapping &known : rowsOf<DB_Rsc_Vendor_Mapping>(m_tables, report)) {
        // A vendor that already has a mapping never gets a second one: the method returns at the
        // match, whatever its progress. If the same choice is sent twice after a refusal, the
        // first resumes the work and the second changes nothing.
        if (known.assigned_company_id != contractor)
            continue;
        if (known.progress == int(Progress::驗收未通過)) {
            m_tables.change<DB_Rsc_Vendor_Mapping>(
                known.id, [](auto &changed) { changed.progress = int(Progress::處理中); });
            m_tables.change<DB_Rsc_Post>(report.id,
                                         [](auto &changed) { changed.Set_f_statusE(Status::執行); });
        }
        return;
    }
    // An agent that stays empty means that this contractor can't be assigned. The page may have
    // been loaded before a vendor was suspended, so the lists are checked again here.
    QString agent = contractor == WorkOrder::ownCompany ? WorkOrder::ownAgent : "";
    for (const Words::Vendor &vendor : allVendors()) {
        if (vendor.id == contractor && !vendor.suspended)
            agent = vendor.account;
    }
    if (agent.isEmpty())
        return;
    const WorkOrder order{m_company, report, contractor, agent};
    m_tables.add(order.mapping());
    DB_Rsc_Works works = order.works();
    // The date must be set before the row is added, as the three days are counted from it. From a
    // Friday they are Friday, Saturday and Sunday; weekends aren't skipped.
    works.c_date = m_tables.now();
    works = m_tables.add(works);
    for (int day = 0; day < 3; ++day)
        m_tables.add(WorkOrder::day(works, works.c_date.date().addDays(day), 9));
}

QString ReportPage::html(const DB_Rsc_Post &report, bool manages) const
{
    const Rsc_Post_Extra extra = extraOf(report);
    const RepairTexts::State state = RepairTexts::of(report);
    PlatformPage sheet(report.f_title, report.p_from + ' ' + report.p_name + " · " +
                                           report.c_date.toString(u"yyyy-MM-dd HH:mm"));
    sheet.part("提報").row("處理狀態", state.text, state.colour).row("提報內容", extra.f_content);
    sheet.row("狀況地點", extra.f_place);
    sheet.photos(RepairTexts::photosOf(report));

    sheet.part("施工廠商");
    const auto vendors = rowsOf<DB_Rsc_Vendor_Mapping>(m_tables, report);
    for (const DB_Rsc_Vendor_Mapping &vendor : vendors) {
        const RepairTexts::State progress = RepairTexts::of(vendor);
        sheet.row(RepairTexts::agentName(m_tables, vendor.ausername), progress.text, progress.colour);
    }
    const auto isHalted = [&](const auto &vendor) { return RepairTexts::isHalted(report, vendor); };
    // Managers don't need the hint, because their list below offers to resume the work.
    if (!manages && std::ranges::any_of(vendors, isHalted))
        sheet.hint(RepairTexts::afterRefusal);
    const bool open = manages && report.f_statusE() != Status::結案;
    if (open) {
        QList<PlatformPage::Entry> offered;
        const auto offer = [&](int contractor, const QString &agent, const QString &group,
                               bool isSuspended = false) {
            // A vendor without a mapping is offered as new, and a refused one again with a prefix.
            // Others are left out, since assign() would do nothing for them.
            const auto known =
                std::ranges::find(vendors, contractor, &DB_Rsc_Vendor_Mapping::assigned_company_id);
            const bool refused = known != vendors.end() && known->progress == int(Progress::驗收未通過);
            if (refused || known == vendors.end()) {
                offered.append({QString::number(contractor),
                                (refused ? "再次施工：" : "") + RepairTexts::agentName(m_tables, agent),
                                group, isSuspended});
            }
        };
        const Words words = Words::read();
        // Each group is added in one run, which keeps its entries together in the list.
        offer(WorkOrder::ownCompany, WorkOrder::ownAgent, "本公司");
        for (const Words::Vendor &vendor : words.vendors)
            offer(vendor.id, vendor.account, "合作廠商", vendor.suspended);
        for (const Words::Vendor &vendor : words.newVendors)
            offer(vendor.id, vendor.account, "新廠商", vendor.suspended);
        if (!offered.isEmpty())
            sheet.choice("指派廠商", "assign", offered, "指派");
    }

    const auto requests = rowsOf<DB_Rsc_Validate>(m_tables, report);
    if (!requests.isEmpty())
        sheet.part("施工驗收");
    for (const DB_Rsc_Validate &request : requests) {
        sheet.link(QStringLiteral("第 %1 次驗收").arg(request.v_count), RepairTexts::of(request).text,
                   "/rsc/index.php?r=validate%2Fview&id=" + QString::number(request.id));
    }
    if (report.INQUIRY())
        sheet.part("詢價").link("廠商報價", "", extra.inquiry.index);
    if (open) {
        sheet.part("流程控制");
        QList<PlatformPage::Button> buttons{{"close", "1", "修繕結案"}};
        // Once quotations were requested, the link above takes the place of this button.
        if (!report.INQUIRY())
            buttons.append({"inquire", "1", "啟用詢價"});
        sheet.form(buttons);
    }
    return sheet.html();
}
