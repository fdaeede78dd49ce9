/*
 * Makes up the vendors' quotations for a repair report, as a JSON summary and as a page. Both find
 * the report by the thread in the address and take their data from answersTo(), which derives it
 * from the report and the list of vendors, so they show the same prices and nothing is stored.
 */
#include "practice/web/Inquiries.h"

#include "practice/Pages.h"
#include "practice/sample/Words.h"
#include "practice/sync/ServerTables.h"
#include "practice/web/PlatformPage.h"

#include "storage/records/DB_Rsc_Post.h"

namespace json = boost::json;

Inquiries::Inquiries(Reception &reception, const Portal &portal, const Company &company,
                     const ServerTables &tables)
    : m_company(company), m_tables(tables)
{
    reception.post("/quotation/(\\w+)/summary", [this](Visit &visit) {
        visit.expectForm({});
        // If there is no report, asked() has already answered.
        if (const DB_Rsc_Post *report = asked(visit))
            visit.answer(answersTo(*report));
    });
    portal.page(reception, "/quotation/(\\w+)", [this](Visit &visit) { show(visit); });
}

json::array Inquiries::answersTo(const DB_Rsc_Post &report) const
{
    const std::string page = m_company.address + "quotation/" + report.threadid.toStdString();
    const std::string asked = report.c_date.toString(u"yyyy-MM-dd HH:mm").toStdString();
    json::array answers;
    for (const Words::Vendor &vendor : Words::read().vendors) {
        // This is read before the vendor is added, so it holds for the first two in the list.
        const bool answered = answers.size() < 2; // only two vendors have answered yet
        // The price is fixed by the two ids and lies between 4000 and 33500 in steps of 500.
        // Report 10 and vendor 3 give 73 % 60 = 13, hence 500 * 21 = 10500.
        const int price = 500 * (8 + (report.id * 7 + vendor.id) % 60);
        answers.push_back({{"name", m_company.nameOf(vendor.id)},
                           {"remarks", answered ? "含材料與工資" : ""},
                           {"c_date", asked},
                           {"e_date", answered ? asked : ""},
                           {"status", answered ? "2" : "0"},
                           {"slabel", answered ? "已報價" : "尚未報價"},
                           {"price", answered ? price : 0},
                           {"url", page}});
    }
    return answers;
}

const DB_Rsc_Post *Inquiries::asked(Visit &visit) const
{
    const QString thread = QString::fromStdString(visit.request.matches[1]);
    // Rows are ordered by key, not by thread, so this goes through them until the first match. The
    // pattern needs at least one character, so a report with an empty thread is never found.
    for (const auto &[key, row] : m_tables.of(recordType<DB_Rsc_Post>()).rows) {
        const auto *report = static_cast<const DB_Rsc_Post *>(row.get());
        if (report->threadid == thread && report->INQUIRY())
            return report;
    }
    visit.answerUnknown();
    return nullptr;
}

void Inquiries::show(Visit &visit) const
{
    const DB_Rsc_Post *report = asked(visit);
    if (!report)
        return;
    PlatformPage sheet("詢價", report->f_title);
    for (const json::value &answer : answersTo(*report)) {
        sheet.part(Pages::plain(answer.at("name"))).row("狀態", Pages::plain(answer.at("slabel")));
        // Vendors without an answer have a price of 0, which would look like an offer, so only
        // their state is shown.
        if (answer.at("status") == "2") {
            sheet.row("報價", "$" + QString::number(answer.at("price").as_int64()))
                .row("說明", Pages::plain(answer.at("remarks")));
        }
    }
    visit.page(sheet.html());
}
