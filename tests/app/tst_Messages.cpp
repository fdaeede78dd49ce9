/*
 * Writes messages at the practice server, and checks how the app announces, counts, lists and
 * opens them. Most tests use write(), which stores a message and then notifies the app; keep()
 * stores it silently. One app serves all tests, so their order counts: the second test ends with
 * the first download, which provides the reports that later ones open. The requests seen by the
 * server are forgotten before each test, so that checks of them cover the current test alone.
 */
#include "Pages.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Rsc_Post.h"

#include <QtTest>

// Messages on the device, and the reports that they open.
class tst_Messages : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { m_app.start(m_company.deployment()); }
    void init()
    {
        m_company.behave();
        m_company.forget();
    }

    void registersWithTheSignIn()
    {
        // The device gets its push id before anyone has signed in. The app has to keep it, and
        // register it for the user after the sign-in.
        QVERIFY(!m_app.ask({{"do", "push"}, {"provider", "FCM"}, {"id", "pocket"}}).isEmpty());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        QVERIFY(m_app.isIn("Home"));
        QTRY_COMPARE_WITH_TIMEOUT(m_company.push().devicesOf("lin.shufen"), QStringList("FCM pocket"),
                                  RunningApp::patience);
    }

    // New messages don't start a download while the app offers the first download, or after the user has
    // declined it.
    void messagesDontStartTheFirstDownload()
    {
        QVERIFY(m_app.shows("資料下載"));
        QTRY_VERIFY_WITH_TIMEOUT(m_app.unread() > 0, RunningApp::patience);
        QVERIFY(m_app.tap("取消"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        // An earlier banner could be mistaken for that of the new message below.
        QVERIFY(m_app.isGone(RunningApp::banner));
        const int before = m_app.unread();
        write("夜間停水", "1");
        QVERIFY(m_app.shows("您有新訊息"));
        QTRY_COMPARE_WITH_TIMEOUT(m_app.unread(), before + 1, RunningApp::patience);
        // Covers all requests since the start of this test, as init() has cleared the list.
        QCOMPARE(m_company.paths().filter("api-download"), QStringList());
        QVERIFY(!m_app.texts().contains("資料下載"));

        // Now the user asks for the data, and the download may start.
        QVERIFY(m_app.choose("同步"));
        QVERIFY(m_app.shows("完成同步!", 60));
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    void aNewMessageLeadsToItsReport()
    {
        const int before = m_app.unread();
        // No report has this number, so the app has to treat it as deleted.
        write("頂樓漏水", "900001");
        QTRY_COMPARE_WITH_TIMEOUT(m_app.unread(), before + 1, RunningApp::patience);
        write("夜間漏水", "1");
        QTRY_COMPARE_WITH_TIMEOUT(m_app.unread(), before + 2, RunningApp::patience);
        // Leaves the repairs, so that opening the message has to lead back there.
        QVERIFY(m_app.tap("資產設備"));
        QVERIFY(m_app.isAt("資產設備"));
        m_app.openMessages();
        QVERIFY(m_app.tap("頂樓漏水"));
        QVERIFY(m_app.shows("這筆資料已被刪除"));
        m_app.shot("messages");
        QVERIFY(m_app.tap("夜間漏水")); // the panel with the messages is still open
        QVERIFY(m_app.isGone("MessagePanel"));
        QVERIFY(Pages(m_app).shows("修繕內容"));
        QVERIFY(Pages(m_app).goBack());
        // Both messages count as read, even that of the deleted report.
        QTRY_COMPARE_WITH_TIMEOUT(m_app.unread(), before, RunningApp::patience);
    }

    // The report and its message arrive while the other module is open.
    void aReportOfMeanwhile()
    {
        QVERIFY(m_app.choose("資產管理") && m_app.isIn("Home_ast"));
        QVERIFY(m_app.shows("資料下載") && m_app.tap("取消") && m_app.isGone("LoadingPanel"));
        DB_Rsc_Post report;
        report.comid = 27;
        report.company_id = 3;
        report.threadid = report.f_title = "電梯困人";
        {
            const auto pause = m_company.pause();
            // The stored report is assigned back because its id, which the message needs, is given
            // by the server's table.
            report = m_company.tables().add(report);
        }
        write("有人受困", std::to_string(report.id));
        const auto isListed = [this] { return !m_company.paths().filter("v1/messages").isEmpty(); };
        QVERIFY(QTest::qWaitFor(isListed, RunningApp::patience) && m_app.rests(1));
        QVERIFY(m_app.choose("修繕售服") && m_app.isIn("Home"));
        m_app.openMessages();
        // The report is newer than the last synchronisation of this module, so the app has to
        // fetch it before it can show it.
        QVERIFY(m_app.tap("有人受困") && m_app.isGone("MessagePanel"));
        QVERIFY(Pages(m_app).shows("電梯困人") && Pages(m_app).goBack());
    }

    void bellOpensWhileItsMessageIsVisible()
    {
        write("車道積水", "1");
        QVERIFY(m_app.shows("您有新訊息"));
        // Taps at once, while the banner is still there, and doesn't wait for it to go.
        QVERIFY(!m_app.ask({{"do", "tap"}, {"path", m_app.seen("UIBell").value(0)["path"]}}).isEmpty());
        QVERIFY(!m_app.node("MessagePanel").isEmpty());
        m_app.closeMessages();
    }

    // The message that a record was saved must not cover the button that sends it.
    void synchronisesDirectlyAfterSavingOffline()
    {
        Pages pages(m_app);
        QVERIFY(m_app.tap("修繕") && pages.tap("新提報"));
        QVERIFY(pages.fill("修繕標題", "電梯晃動") && pages.fill("提報說明", "門關不緊。"));
        // The form is filled in with a signal, and only saving it happens without one.
        m_company.misbehave({.path = "/", .drop = true});
        QVERIFY(pages.tap("確認") && m_app.shows("已儲存在此裝置，有訊號時請點「同步」"));
        m_company.behave();
        m_app.openMenu();
        // A single tap, without a second attempt: it fails if something covers the button.
        QVERIFY(!m_app.ask({{"do", "tap"}, {"text", "同步"}}).isEmpty());
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        const auto pause = m_company.pause();
        const auto reports = m_company.tables().all<DB_Rsc_Post>(27);
        // Exactly one: the report was neither lost nor sent twice.
        QCOMPARE(std::ranges::count(reports, "電梯晃動", &DB_Rsc_Post::f_title), 1);
    }

    void messagesArriveDespiteASilentPage()
    {
        m_app.openMessages();
        // Only the second page of the list stays unanswered. The new message is on a page that
        // does answer.
        m_company.misbehave({.path = "&page=2", .silent = true});
        // Stored without a notification, so that only the drag below, which refreshes the list,
        // can bring it.
        keep("地下室積水", "1");
        m_app.ask({{"do", "drag"}, {"from", QJsonArray{560, 900}}, {"to", QJsonArray{560, 1900}}});
        QTRY_VERIFY_WITH_TIMEOUT(asked("2"), RunningApp::patience);
        m_app.shot("refreshing");
        // Drops the requests up to here, so that the check for page 3 covers only what follows the
        // silent page.
        m_company.forget();
        QVERIFY(m_app.shows("地下室積水", 60));
        // The app must not continue with the next page while the second one is missing.
        QVERIFY(!asked("3"));
        QVERIFY(m_app.tap("地下室積水"));
        QVERIFY(m_app.isGone("MessagePanel"));
    }

    // The app doesn't redraw anything while it isn't used.
    void homeIsntRedrawnWhileIdle()
    {
        m_app.openMenu();
        QVERIFY(!m_app.ask({{"do", "tap"}, {"path", "Menu/Safe/Panel/Close"}}).isEmpty());
        QVERIFY(m_app.rests(10));
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
        // The titles of messages are private, and must not appear in the app's output. It is read
        // after the end of the app, when it is complete.
        QVERIFY(!m_app.output().contains("夜間漏水"));
    }

private:
    void keep(const std::string &title, const std::string &report)
    {
        const auto pause = m_company.pause();
        m_company.push().write(
            "lin.shufen",
            {{"title", title}, {"body", ""}, {"extra", {{"id", report}, {"type", "post"}, {"comid", "27"}}}});
    }
    // The message is stored first, because the notification makes the app ask the server for it.
    // The pause in keep() has ended by then.
    void write(const QString &title, const std::string &report)
    {
        keep(title.toStdString(), report);
        m_app.ask({{"do", "notify"}, {"text", title}});
    }
    // Compares the whole field, so that page "2" isn't found in a request for page "20".
    bool asked(const QString &page) const
    {
        return std::ranges::any_of(m_company.requests(), [&](const SeenRequest &request) {
            return request.path.endsWith("v1/messages") && request.field("page") == page;
        });
    }

    // Outlives the app, which is declared after it and destroyed first.
    PracticeCompany m_company;
    RunningApp m_app;
};

QTEST_GUILESS_MAIN(tst_Messages)
#include "tst_Messages.moc"
