/*
 * Shows a request for acceptance and takes the verdict on it. A visit leads from the request to
 * its report, and from there to the visitor's rights: managers of the community may judge, while
 * members of the contractor may only look. A verdict is written to the request, then to the
 * contractor's mappings and last to the report, whose status also depends on the other
 * contractors.
 */
#include "practice/web/AcceptancePage.h"

#include "practice/sync/SamplePicture.h"
#include "practice/sync/ServerTables.h"
#include "practice/web/PlatformPage.h"
#include "practice/web/RepairTexts.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

namespace json = boost::json;

AcceptancePage::AcceptancePage(BackEnd &repairs, const Company &company, ServerTables &tables)
    : m_company(company), m_tables(tables)
{
    repairs.page("validate/view", [this](Visit &visit, const auto &member) { answer(visit, member); });
    repairs.page("validate/document", [](Visit &visit, const auto &) {
        // Text that isn't a number becomes 0 in toUInt.
        const auto id = QString::fromStdString(visit.asked("id"));
        visit.file("施工報告 #" + id + ".pdf", SamplePicture::draw("Document", id.toUInt()),
                   "application/pdf");
    });
    // Without a name, browsers call it index.php.
    repairs.page("validate/invoice", [](Visit &visit, const auto &) {
        visit.file({}, SamplePicture::draw("Document", QString::fromStdString(visit.asked("id")).toUInt()),
                   "application/pdf");
    });
}

void AcceptancePage::answer(Visit &visit, const Company::Member &member)
{
    const auto *request = m_tables.find<DB_Rsc_Validate>(std::atoi(visit.asked("id").c_str()));
    // A report is only looked up for an existing request, so wherever report is set, request is
    // too.
    const auto *report = request ? m_tables.find<DB_Rsc_Post>(request->rsc_id) : nullptr;
    const bool manages = report && Company::may(member, report->comid, "rsc post.manage");
    // A missing request and one that the visitor may not see get the same 404.
    if (!manages && !(report && request->assigned_company_id == m_company.employerOf(member)))
        return visit.page(PlatformPage("沒有這張驗收單", "它不屬於您的社區。").html(), 404);
    const std::string result = visit.field("result");
    if (visit.request.method == "POST") {
        // Only an open request can be judged, and only with 1 or 2. A second verdict changes
        // nothing and is just redirected.
        if (manages && !request->result && (result == "1" || result == "2")) {
            judge(*request, result == "1", QString::fromStdString(visit.field("note")).trimmed());
            visit.accepted = true;
        }
        // The redirect makes the browser load the page anew, so that reloading it doesn't send the
        // form again.
        return visit.response.set_redirect(visit.request.target);
    }

    const auto written = [](const DateTime &date) { return date.toString(u"yyyy-MM-dd HH:mm"); };
    const RepairTexts::State state = RepairTexts::of(*request);
    const auto company = json::value_to<std::string>(m_company.nameOf(request->assigned_company_id));
    PlatformPage sheet(QStringLiteral("第 %1 次驗收").arg(request->v_count), report->f_title);
    sheet.part("驗收單")
        .row("廠商名稱", QString::fromStdString(company))
        .row("申請時間", written(request->c_date))
        .link("附件", "施工報告.pdf",
              "/rsc/index.php?r=validate%2Fdocument&id=" + QString::number(request->id))
        .link("附件", "廠商發票", "/rsc/index.php?r=validate%2Finvoice&id=" + QString::number(request->id))
        .photos(RepairTexts::photosOf(*report));
    sheet.row("驗收結果", state.text, state.colour);
    // A result of 0 means that the request is still open. Managers then get the buttons, the
    // contractor only the state.
    if (request->result)
        sheet.row("驗收時間", written(request->v_date)).row("備註說明", request->desc);
    else if (manages)
        sheet.form({{"result", "1", "通過"}, {"result", "2", "未通過"}}, "備註說明");
    if (isHalted(*report, request->assigned_company_id)) {
        sheet.hint(RepairTexts::afterRefusal);
        if (manages)
            sheet.link("前往提報頁面", "", "/rsc/index.php?r=rsc%2Fview&id=" + QString::number(report->id));
    }
    visit.page(sheet.html());
}

// Whether the company's work was refused and hasn't been resumed.
bool AcceptancePage::isHalted(const DB_Rsc_Post &report, int company) const
{
    // A report can have several contractors, so the mapping must match both the report and the
    // company.
    return std::ranges::any_of(m_tables.all<DB_Rsc_Vendor_Mapping>(report.comid), [&](const auto &vendor) {
        return vendor.rsc_id == report.id && vendor.assigned_company_id == company &&
               RepairTexts::isHalted(report, vendor);
    });
}

void AcceptancePage::judge(const DB_Rsc_Validate &request, bool passes, const QString &note)
{
    using Progress = DB_Rsc_Post::f_progressEnum;
    using Status = DB_Rsc_Post::f_statusEnum;
    // These are copied first because change() puts a new record in place of the row, after which
    // the request may no longer be valid.
    const int report = request.rsc_id, company = request.assigned_company_id;
    m_tables.change<DB_Rsc_Validate>(request.id, [&](DB_Rsc_Validate &judged) {
        judged.result = passes ? 1 : 2;
        judged.desc = note;
        judged.v_date = m_tables.now();
    });
    bool othersWait = false;
    // The list holds copies, so changing the mappings inside the loop doesn't disturb it.
    for (const auto &vendor :
         m_tables.all<DB_Rsc_Vendor_Mapping>(m_tables.find<DB_Rsc_Post>(report)->comid)) {
        if (vendor.rsc_id != report)
            continue;
        if (vendor.assigned_company_id != company) {
            // Another contractor still waiting for acceptance keeps the report waiting too.
            othersWait |= vendor.progress == int(Progress::申請驗收);
            continue;
        }
        m_tables.change<DB_Rsc_Vendor_Mapping>(vendor.id, [&](DB_Rsc_Vendor_Mapping &changed) {
            changed.progress = int(passes ? Progress::驗收通過 : Progress::驗收未通過);
            changed.validation = passes;
        });
    }
    m_tables.change<DB_Rsc_Post>(report, [&](DB_Rsc_Post &changed) {
        // A closed report keeps its status. Otherwise a refusal gives 未結案, whoever else is
        // waiting. A pass gives 等待驗收 if another contractor is waiting, and 執行 if none is. The
        // report gets a new sync_time in any case, as change() always stamps it.
        if (changed.f_statusE() != Status::結案)
            changed.Set_f_statusE(!passes ? Status::未結案 : othersWait ? Status::等待驗收 : Status::執行);
    });
}
