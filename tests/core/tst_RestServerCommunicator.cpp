/*
 * Checks the parameters, repeated tries and paging of requests against a small HTTP server inside
 * the test. The server hands out numbered records page by page and notes the requests, so the
 * tests can compare both the records received and the requests needed. Its handlers run on other
 * threads, so what they write is atomic or written under a lock. That state is put back after each
 * test.
 */
#include "core/net/RestServerCommunicator.h"

#include "core/settings/SettingFile.h"
#include "planned/core/RestServerCommunicatorAuto.h"
#include "platform/data/Reflect.h"
#include "practice/WebServer.h"

#include <QTemporaryDir>
#include <QtTest>

#include <atomic>

namespace {

struct Part {
    RECORD(Part)
    FIELD(int, id);
};
REFLECT(Part)

using Parts = RestServerCommunicatorAuto<Part>;

} // namespace

class tst_RestServerCommunicator : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        SettingFile::LocalDataPath = m_folder.path();
        m_server.Get("/parts", [this](const httplib::Request &request, httplib::Response &response) {
            // m_most is atomic, so std::max needs the type spelt out. Counting this request first
            // makes a lone request count as 1.
            m_most = std::max<int>(m_most, ++m_busy);
            answer(request, response);
            --m_busy;
        });
        m_server.open();
    }

    void cleanup()
    {
        m_server.behave();
        m_seen.clear();
        m_records = 2500;
        m_most = 0;
    }

    void parametersInTheirOrder()
    {
        const auto plain =
            RestServerCommunicator::Get()->setRemoteServer(m_server.address())->setRequestPoint("parts");
        run(plain->RequestTask());
        QCOMPARE(plain->response->TotalCount, 2500);
        int called = 0;
        // Handlers added after the end are still called, and just the fitting one: called would be
        // 10 or 11 if ifError ran.
        plain->ifSuccess([&](const auto &) { ++called; })->ifError([&](const auto &) { called += 10; });
        QCOMPARE(called, 1);

        // The calls are in another order than the query. Filters keep their order, then come
        // per-page, page, fields, expand and sort, while v=2 from the request point stays in
        // front. An empty operator leaves out its brackets, true appends [], and a null value
        // drops the parameter.
        run(RestServerCommunicator::Get()
                ->setRemoteServer(m_server.address())
                ->setRequestPoint("parts?v=2")
                ->AddYiiSort("-updated_at")
                ->AddYiiExpandField("props")
                ->AddYiiField("id")
                ->AddYiiField("名")
                ->AddFilter("deleted_at", "NULL", "1")
                ->AddFilter("comid", {}, "12")
                ->AddFilter("guid", "in", "a b", true)
                ->AddFilter("time", ">=", "100%")
                ->AddGetParameter("left out", QString())
                ->setPage(3)
                ->RequestTask());
        QCOMPARE(
            m_seen,
            QStringList({"/parts?per-page=20&page=1",
                         "/parts?v=2&filter[deleted_at][NULL]=1&filter[comid]=12&filter[guid][in][]=a%20b"
                         "&filter[time][%3E%3D]=100%25&per-page=20&page=3&fields=id,%E5%90%8D"
                         "&expand=props&sort=-updated_at"}));
    }

    void repetitionsAreLimited()
    {
        // Two dropped connections and then status 503 must end after four requests: one try and
        // three repetitions.
        m_server.misbehave({.path = "parts", .times = 2, .drop = true});
        m_server.misbehave({.path = "parts", .status = 503});
        const auto plain =
            RestServerCommunicator::Get()->setRemoteServer(m_server.address())->setRequestPoint("parts");
        run(plain->RequestTask());
        QCOMPARE(m_seen.size(), 4);
        QVERIFY(!plain->response->Success);
        QCOMPARE(plain->response->response->status(), 503);
    }

    void pagesInTurn()
    {
        const auto parts = all();
        QStringList pages;
        parts->ifPage([&](int page, int of, const QList<Part> &data) {
            pages << QString("%1/%2:%3").arg(page).arg(of).arg(data.size());
        });
        // Three failures are just within the limit of three repetitions. Two pages fail this
        // often, so the limit has to hold for each page and not for the whole run.
        m_server.misbehave({.path = "page=2", .times = 3, .status = 500});
        m_server.misbehave({.path = "page=3", .times = 3, .status = 500});
        run(parts->RequestTask());
        QVERIFY(parts->response->Success);
        // The data grows from page to page, so the handler sees all records read so far.
        QCOMPARE(pages, QStringList({"1/3:1000", "2/3:2000", "3/3:2500"}));
        QCOMPARE(parts->response->PageReaded, 3);
        for (int i = 0; i < 2500; ++i)
            QCOMPARE(parts->response->data.at(i).id, i);

        pages.clear();
        // The ifPage handler is still in place but now gets the records of one page alone, so the
        // last has 2500 - 2000 = 500.
        run(parts->setReadAllPages_NoCacheFullResult(true)->RequestTask());
        QCOMPARE(pages, QStringList({"1/3:1000", "2/3:1000", "3/3:500"}));
    }

    void pagesAtOnce()
    {
        const auto parts = all()->setParallelDownload(true);
        run(parts->RequestTask());
        QVERIFY(parts->response->Success);
        // The ids 0 to 2499 add up to this number in whatever order the pages arrive. The four
        // requests are the three pages and one more.
        QCOMPARE(sum(parts), 2500 * 2499 / 2);
        QCOMPARE(m_seen.size(), 4);

        m_seen.clear();
        // The fourth failure uses up the tries for page 2. Pages 1 and 3 are kept, 1000 + 500
        // records, and three repetitions raise the four requests to seven.
        m_server.misbehave({.path = "per-page=1000&page=2", .times = 4, .status = 500});
        int failed = 0;
        run(parts->ifError([&](const auto &response) { failed = int(response.data.size()); })->RequestTask());
        QCOMPARE(failed, 1500);
        QCOMPARE(m_seen.size(), 7);

        // 50 records a page make 50 pages, enough to show that no more than five requests are
        // handled at once.
        run(parts->setPerPage(50)->RequestTask());
        QVERIFY(parts->response->Success);
        QCOMPARE(sum(parts), 2500 * 2499 / 2);
        QVERIFY(m_most <= 5);

        m_records = 0;
        run(parts->RequestTask());
        QVERIFY(parts->response->Success && parts->response->data.isEmpty());
    }

    // Servers send a login page with status 200 to users who aren't signed in.
    void aLoginPageIsNoPageOfRecords()
    {
        m_server.misbehave({.path = "page=2", .page = true});
        const auto inTurn = all();
        run(inTurn->RequestTask());
        QVERIFY(!inTurn->response->Success);
        // Reading in turn stops at the bad page and keeps page 1. Reading at once also has page 3,
        // which gives 1000 + 500.
        QCOMPARE(inTurn->response->data.size(), 1000);
        const auto atOnce = all()->setParallelDownload(true);
        run(atOnce->RequestTask());
        QVERIFY(!atOnce->response->Success);
        QCOMPARE(atOnce->response->data.size(), 1500);
        m_server.misbehave({.path = "page=0", .page = true});
        run(atOnce->RequestTask());
        QVERIFY(!atOnce->response->Success);
        // Asks for page 2 alone, which still gets the login page.
        const auto single = all()->setReadAllPages(false)->setPage(2);
        run(single->RequestTask());
        QVERIFY(!single->response->Success);
    }

private:
    Parts::Ptr all() const
    {
        return Parts::Get()->setRemoteServer(m_server.address())->setRequestPoint("parts")->setPerPage(1000);
    }

    static int sum(const Parts::Ptr &parts)
    {
        int sum = 0;
        for (const Part &part : parts->response->data)
            sum += part.id;
        return sum;
    }

    static void run(Task task)
    {
        const TaskHandle handle = TaskHost::Instance()->start(std::move(task));
        QTRY_VERIFY(!handle.running());
    }

    void answer(const httplib::Request &request, httplib::Response &response)
    {
        {
            const std::lock_guard lock(m_lock);
            m_seen << QString::fromStdString(request.target);
        }
        // std::stoi throws on empty text, so a request needs both parameters. Page 0 is answered
        // like page 1.
        const int perPage = std::stoi(request.get_param_value("per-page"));
        const int page = std::max(1, std::stoi(request.get_param_value("page")));
        // Rounds up: (2500 + 999) / 1000 = 3 pages, while no records give 0 pages.
        const int pages = (m_records + perPage - 1) / perPage;
        std::string body;
        // The last page ends early: page 3 of 1000 runs from id 2000 to 2499. load gives std::min
        // two values of type int.
        for (int id = (page - 1) * perPage; id < std::min(page * perPage, m_records.load()); ++id)
            body += (body.empty() ? "" : ",") + ("{\"id\":" + std::to_string(id) + '}');
        response.set_header("x-pagination-total-count", std::to_string(m_records));
        response.set_header("x-pagination-page-count", std::to_string(pages));
        response.set_header("x-pagination-current-page", std::to_string(page));
        response.set_header("x-pagination-per-page", std::to_string(perPage));
        response.set_content('[' + body + ']', "application/json; charset=utf-8");
    }

    QTemporaryDir m_folder;
    std::mutex m_lock;
    // Request targets in order of arrival, still percent-encoded.
    QStringList m_seen;
    std::atomic<int> m_records = 2500;
    std::atomic<int> m_busy = 0;
    std::atomic<int> m_most = 0;
    WebServer m_server; // destroyed before the members that its handlers use
};

QTEST_MAIN(tst_RestServerCommunicator)
#include "tst_RestServerCommunicator.moc"
