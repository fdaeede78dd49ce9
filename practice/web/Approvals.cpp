/*
 * Makes up the approval document of a repair report, for a query by the report's id and for a
 * page. Nothing about approvals is stored: documentOf() derives all of it from the report, so both
 * ways show the same state and follow the report when it is closed. Reports without SIGN() have no
 * document.
 */
#include "practice/web/Approvals.h"

#include "practice/BackEnd.h"
#include "practice/Pages.h"
#include "practice/sync/ServerTables.h"
#include "practice/web/PlatformPage.h"

#include "storage/records/DB_Rsc_Post.h"

namespace json = boost::json;

Approvals::Approvals(Reception &reception, const Portal &portal, const Company &company,
                     const ServerTables &tables)
    : m_company(company), m_tables(tables)
{
    reception.post("/sign/index.php", [this](Visit &visit) { list(visit); });
    portal.page(reception, "/sign/document/(\\d+)", [this](Visit &visit) { show(visit); });
}

void Approvals::list(Visit &visit) const
{
    visit.expectQuery({"r"});
    visit.expectForm({"doctype", "comid", "extid"});
    if (visit.asked("r") != "main/api-sign-info" || visit.field("doctype") != "rsc")
        return visit.answerUnknown();
    // An extid that isn't a number becomes 0 and is looked up like any other key.
    const auto *report = m_tables.find<DB_Rsc_Post>(std::atoi(visit.field("extid").c_str()));
    json::object documents;
    // A report that is missing, has no document or belongs to another community gives an empty
    // map, not an error.
    if (report && report->SIGN() && std::to_string(report->comid) == visit.field("comid"))
        documents[std::to_string(report->id)] = documentOf(*report);
    visit.answer({{"data", BackEnd::map(documents)}});
}

// The values depend on the report alone, so repeated queries agree. Report 42 gets the number
// QY11500042 and version 1, report 43 version 2.
json::object Approvals::documentOf(const DB_Rsc_Post &report) const
{
    const bool closed = report.f_statusE() == DB_Rsc_Post::f_statusEnum::結案;
    const auto written = [](const DateTime &date) {
        // An unset date becomes an empty text.
        return date.isSet() ? date.toString(u"yyyy-MM-dd HH:mm").toStdString() : std::string();
    };
    // The url leads to the page that show() serves. The path is appended directly, so the
    // company's address has to end in a slash.
    return {{"docno", "QY" + std::to_string(11500000 + report.id)},
            {"sign_ver", 1 + report.id % 2},
            {"subject", report.f_title.toStdString() + "修繕費用"},
            {"status_code", closed ? 9 : 1},
            {"status_text", closed ? "已核准" : "財務委員審核中"},
            {"send_date", written(report.c_date)},
            {"close_date", closed ? written(report.real_completion_date) : ""},
            {"url", m_company.address + "sign/document/" + std::to_string(report.id)},
            {"vendor", json::array()}};
}

void Approvals::show(Visit &visit) const
{
    // The pattern of the page lets only digits through to stoi.
    const auto *report = m_tables.find<DB_Rsc_Post>(std::stoi(visit.request.matches[1]));
    if (!report || !report->SIGN())
        return visit.answerUnknown();
    const json::object document = documentOf(*report);
    visit.page(PlatformPage("簽呈", Pages::plain(document.at("subject")))
                   .part("簽核")
                   .row("單號", Pages::plain(document.at("docno")))
                   .row("進度", Pages::plain(document.at("status_text")))
                   .row("送簽", Pages::plain(document.at("send_date")))
                   .row("結案", Pages::plain(document.at("close_date")))
                   .html());
}
