/*
 * Takes one repair report through the web pages, from the sign-in to its closing, and checks the
 * company's tables after the forms are sent. The tests build on each other and need their order:
 * the report comes from initTestCase(), the vendor from assignsAVendor(), and acceptance and
 * closing rely on both. A Browser signs in under an account and keeps its cookie, while a Visitor
 * sends requests without signing in. Helpers read the tables anew at each call, so they show what
 * the last form has changed.
 */
#include "Visitor.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"
#include "practice/sync/WorkOrder.h"

#include "storage/records/DB_Rsc_Validate.h"

#include <QTest>
#include <QUrl>

namespace json = boost::json;
using Pairs = std::vector<std::pair<std::string, std::string>>;
using Progress = DB_Rsc_Post::f_progressEnum;
using Status = DB_Rsc_Post::f_statusEnum;

namespace {

// A signed-in user with a web browser.
class Browser {
public:
    // Signs in and keeps the cookie for later requests. Attributes behind the first semicolon are
    // cut off: "a=1; path=/" becomes "a=1", which is the form that a Cookie header needs.
    Browser(const PracticeCompany &company, const std::string &account) : m_client(company.address())
    {
        const httplib::Result page = post("/simplesaml/module.php/core/loginuserpass.php",
                                          {{"account", account}, {"password", "qingyan"}});
        const std::string cookie = page->get_header_value("Set-Cookie");
        m_headers.emplace("Cookie", cookie.substr(0, cookie.find(';')));
    }

    // Returns the status as text if it isn't 200, so that a test can compare a refused page with
    // "404".
    QString read(const std::string &path)
    {
        const httplib::Result page = m_client.Get(path, m_headers);
        return page->status == 200 ? QString::fromStdString(page->body) : QString::number(page->status);
    }
    // Values are percent-encoded, so an & or Chinese text in them can't break the form. Names are
    // sent as they are. An empty note and a result of 1 give "note=&result=1".
    httplib::Result post(const std::string &path, const Pairs &form)
    {
        std::string text;
        for (const auto &[name, value] : form)
            text += (text.empty() ? "" : "&") + name + '=' +
                    QUrl::toPercentEncoding(QString::fromStdString(value)).toStdString();
        return m_client.Post(path, m_headers, text, "application/x-www-form-urlencoded");
    }

private:
    Visitor m_client;
    httplib::Headers m_headers{{"Accept", "text/html"}};
};

} // namespace

// Processes repairs in a web browser, and checks the records that devices get.
class tst_WebPages : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        const auto pause = m_company.pause();
        DB_Rsc_Post report;
        report.comid = community;
        report.company_id = 3;
        report.threadid = "5f0c27a9d1e83";
        // The markup in the title lets pagesRequireASignIn() check that the page escapes it.
        report.f_title = "<b>漏水</b>";
        report.Set_f_statusE(Status::執行);
        report.c_date = m_company.tables().now();
        m_report = m_company.tables().add(report).id;
    }
    void cleanup() { QCOMPARE(m_company.notes(), QStringList()); }

    void pagesRequireASignIn()
    {
        Visitor stranger(m_company.address());
        QVERIFY(stranger.Get(page())->body.find("員工單一登入") != std::string::npos);
        // Sends the form with which managerClosesTheReport() closes the report. Without a sign-in
        // it must leave the status alone.
        stranger.Post(page(), "close=1", "application/x-www-form-urlencoded");
        QCOMPARE(post().f_statusE(), Status::執行);
        Browser manager(m_company, "lin.shufen");
        QVERIFY(manager.read(page()).contains("&lt;b&gt;漏水"));
        QCOMPARE(manager.read("/rsc/index.php?r=rsc%2Fview&id=999999"), "404");
    }

    void assignsAVendor()
    {
        Browser worker(m_company, "yongsheng"), technician(m_company, "chen.zhihao");
        QCOMPARE(worker.read(taskPage()), "404");
        technician.post(page(), {{"assign", "41"}});
        QCOMPARE(rows<DB_Rsc_Vendor_Mapping>().size(), 0);

        Browser manager(m_company, "lin.shufen");
        QCOMPARE(manager.read(page()).count("<option"), 13); // 12 vendors
        // Three posts leave one mapping: 96 is refused, the first 41 is assigned, and the repeated
        // 41 adds nothing. The vendor's leader can then open the task page, but still not the
        // manager's page.
        for (const char *vendor : {"96", "41", "41"})        // the first one is suspended
            manager.post(page(), {{"assign", vendor}});
        QCOMPARE(rows<DB_Rsc_Vendor_Mapping>().size(), 1);
        QCOMPARE(rows<DB_Rsc_Works>().value(0).leader, "yongsheng");
        QCOMPARE(rows<DB_Rsc_Works_Date>().size(), 3);
        QVERIFY(worker.read(taskPage()).contains("等待回覆"));
        QCOMPARE(worker.read(page()), "404");
    }

    // The rejection comes first. It sets the report to 未結案 and asks for the work to be done again,
    // until the manager assigns vendor 41 once more and the progress returns to 處理中. The second
    // round passes, and assigning the vendor then changes nothing.
    void managerAcceptsOrRejectsTheWork()
    {
        Browser manager(m_company, "lin.shufen"), worker(m_company, "yongsheng");
        for (const bool passes : {false, true}) {
            const std::string form =
                "/rsc/index.php?r=validate%2Fview&id=" + std::to_string(askForAcceptance());
            QVERIFY(manager.read(form).contains("永盛機電工程"));
            // The worker can open this form but not decide, so the result stays 0.
            worker.post(form, {{"result", "1"}});
            QCOMPARE(rows<DB_Rsc_Validate>().last().result, 0);
            manager.post(form, {{"note", "仍有滲漏"}, {"result", passes ? "1" : "2"}});
            // A second decision about the same request is ignored.
            manager.post(form, {{"note", ""}, {"result", passes ? "2" : "1"}});
            // Had the second decision counted, the result would be the opposite one and the note
            // would be empty.
            QCOMPARE(rows<DB_Rsc_Validate>().last().result, passes ? 1 : 2);
            QVERIFY(worker.read(form).contains("仍有滲漏"));
            QCOMPARE(progress(), passes ? Progress::驗收通過 : Progress::驗收未通過);
            QCOMPARE(post().f_statusE(), passes ? Status::執行 : Status::未結案);
            for (const QString &seen : {manager.read(form), worker.read(form), worker.read(taskPage())})
                QCOMPARE(seen.contains("再次施工"), !passes);
            manager.post(page(), {{"assign", "41"}});
            QVERIFY(!manager.read(form).contains("再次施工") &&
                    !worker.read(taskPage()).contains("再次施工"));
            QCOMPARE(progress(), passes ? Progress::驗收通過 : Progress::處理中);
        }
    }

    void offersAndSignedDocuments()
    {
        Browser manager(m_company, "lin.shufen");
        manager.post(page(), {{"inquire", "1"}});
        QVERIFY(post().INQUIRY());
        const json::object extra = json::parse(post().extra.toStdString()).as_object();
        // The client already knows the host, so only the path of such an address is used. path()
        // also drops a query, which means that the path alone must identify the page.
        const QUrl summary(
            QString::fromStdString(json::value_to<std::string>(extra.at("inquiry").at("summary"))));
        Visitor app(m_company.address());
        const json::array offers = json::parse(app.Post(summary.path().toStdString())->body).as_array();
        QCOMPARE(offers.size(), 3u);
        QVERIFY(offers[0].at("status") == "2" && offers[2].at("status") == "0");
        const QUrl offer(QString::fromStdString(json::value_to<std::string>(offers[0].at("url"))));
        QVERIFY(manager.read(offer.path().toStdString()).contains("永盛機電工程"));

        const auto documents = [&](int report) {
            const auto answer = app.Post("/sign/index.php?r=main/api-sign-info",
                                         "doctype=rsc&comid=27&extid=" + std::to_string(report),
                                         "application/x-www-form-urlencoded");
            return json::parse(answer->body).at("data");
        };
        // PHP writes an empty map as an empty array.
        QVERIFY(documents(m_report) == json::array());
        // The report of this test has no signed documents, so one that is signed is taken from the
        // practice data.
        const auto posts = m_company.tables().all<DB_Rsc_Post>(community);
        const auto signedOff = std::ranges::find_if(posts, &DB_Rsc_Post::SIGN);
        const json::object found = documents(signedOff->id).as_object();
        QCOMPARE(found.size(), 1u);
        const QUrl document(
            QString::fromStdString(json::value_to<std::string>(found.begin()->value().at("url"))));
        QVERIFY(manager.read(document.path().toStdString()).contains("修繕費用"));
    }

    void managerClosesTheReport()
    {
        Browser manager(m_company, "lin.shufen");
        manager.post(page(), {{"close", "1"}});
        QCOMPARE(post().f_statusE(), Status::結案);
        // A closed report takes no further vendor: the one mapping is still that of
        // assignsAVendor().
        manager.post(page(), {{"assign", "58"}});
        QCOMPARE(rows<DB_Rsc_Vendor_Mapping>().size(), 1);
    }

private:
    static constexpr int community = 27;

    std::string page() const { return "/rsc/index.php?r=rsc%2Fview&id=" + std::to_string(m_report); }
    std::string taskPage() const { return "/rsc/index.php?r=rsc%2Fview-task&id=" + std::to_string(m_report); }
    // Returns a copy of the stored record as it is now, so call it again after a form was sent.
    DB_Rsc_Post post() { return *m_company.tables().find<DB_Rsc_Post>(m_report); }
    // Without a mapping, value(0) gives a default record, so a test fails in its comparison and
    // not by a bad index.
    Progress progress() { return Progress(rows<DB_Rsc_Vendor_Mapping>().value(0).progress); }

    template<class T> QList<T> rows()
    {
        QList<T> rows = m_company.tables().all<T>(community);
        rows.removeIf([&](const T &row) { return row.rsc_id != m_report; });
        return rows;
    }

    // Adds a request for acceptance of the work, as the app of a worker does, and returns its id.
    int askForAcceptance()
    {
        const auto pause = m_company.pause();
        DB_Rsc_Validate request;
        request.rsc_id = m_report;
        request.belong = "41";
        request.assigned_company_id = 41;
        // Requests are numbered from 1: the first round finds none and gets 1, the second gets 2.
        request.v_count = int(rows<DB_Rsc_Validate>().size()) + 1;
        return m_company.tables().add(request).id;
    }

    PracticeCompany m_company;
    int m_report = 0;
};

QTEST_GUILESS_MAIN(tst_WebPages)
#include "tst_WebPages.moc"
