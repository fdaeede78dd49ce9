/*
 * Saves reports and stock changes while the line is cut, moves the app to another community or
 * module, synchronises there, and looks in the practice company's tables for what has arrived. The
 * steps share one app and one server and need their order. What one step leaves unsent is work for
 * a later one: the report refused in aReportThatIsRefused is sent in returnsWhileItIsSent, and
 * aCommunityThatIsLost first clears the one that got no response. aCommunityThatIsNew expects the
 * news that aReportWithoutAResponse has put into the tables.
 */
#include "LateResponses.h"

#include "storage/records/DB_Consumable.h"

// What was saved without a signal arrives with 同步, whichever community and module the user has opened
// since.
class tst_OtherPlaces : public LateResponses {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        makePhotos();
        {
            const auto pause = m_company.pause();
            m_soap = m_company.tables().all<DB_Consumable>(27).first();
            // A known stock makes the later result exact: takeSoap() takes 2 of these 20, so
            // aChangeOfStock expects 18.
            m_company.tables().change<DB_Consumable>(m_soap.id, [](auto &row) { row.inventory = 20; });
        }
        QVERIFY(m_app.enter(m_line.through(m_company.deployment()), "lin.shufen", "Home"));
        // This visit waits for the module's download, because takeSoap() cuts the line as soon as
        // the module is open and then needs its records on the device.
        QVERIFY(m_app.choose("資產管理") && m_app.isIn("Home_ast") && m_app.downloads());
        QVERIFY(m_app.choose("修繕售服") && m_app.isIn("Home"));
    }

    void aReport()
    {
        saveWithoutASignal("梯間漏水");
        QVERIFY(m_app.choose("松濤苑") && m_app.shows("資料下載") && m_app.tap("取消"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        synchronise();
        QCOMPARE(reports("梯間漏水"), 1);
        QCOMPARE(m_company.photos().sent().size(), 1);
    }

    // The rest is synchronised nevertheless.
    void aReportThatIsRefused()
    {
        QVERIFY(m_app.choose("翠堤天廈") && m_app.isGone("LoadingPanel"));
        saveWithoutASignal("頂樓漏水");
        m_company.misbehave({.path = "api-create-rsc-post", .early = true, .status = 500});
        QVERIFY(m_app.choose("松濤苑") && m_app.isGone("LoadingPanel"));
        // Switching the community may have made requests of its own. After this call, paths()
        // lists those of the synchronisation below.
        m_company.forget();
        QVERIFY(m_app.choose("同步") && m_app.shows("翠堤天廈：傳送失敗，請重新同步"));
        m_app.shot("refused");
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(!m_company.paths().filter("api-download").isEmpty());
        QCOMPARE(reports("頂樓漏水"), 0);
        m_company.behave();
    }

    void returnsWhileItIsSent()
    {
        m_company.misbehave({.path = "api-create-rsc-post", .delay = 6}); // the app waits for eight seconds
        m_company.forget();
        QVERIFY(m_app.choose("同步"));
        const auto isSent = [this] { return !m_company.paths().filter("api-create-rsc-post").isEmpty(); };
        // Closing the panel before the request is out would not test a return during the sending.
        QVERIFY(QTest::qWaitFor(isSent, RunningApp::patience));
        m_app.shot("sending");
        QVERIFY(!m_app.ask({{"do", "tap"}, {"path", "LoadingPanel/Close"}}).isEmpty());
        QVERIFY(m_app.choose("翠堤天廈") && m_app.isGone("LoadingPanel"));
        m_company.behave();
        synchronise();
        // One, not two: the second synchronisation must not repeat what the first has sent
        // meanwhile.
        QCOMPARE(reports("頂樓漏水"), 1);
        QVERIFY(m_app.tap("修繕") && m_pages.shows("頂樓漏水"));
    }

    void aChangeOfStock()
    {
        takeSoap();
        QVERIFY(m_app.choose("修繕售服") && m_app.isIn("Home"));
        synchronise();
        const auto pause = m_company.pause();
        QCOMPARE(m_company.tables().find<DB_Consumable>(m_soap.id)->inventory, 18);
    }

    void aChangeOfStockThatCantBeSent()
    {
        takeSoap();
        {
            const auto pause = m_company.pause();
            m_company.tables().remove<DB_Consumable>(m_soap.id);
        }
        QVERIFY(m_app.choose("松濤苑") && m_app.shows("資料下載") && m_app.tap("取消"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_app.choose("同步") && m_app.tap("翠堤天廈：您有1筆紀錄未送出，點選查看"));
        const QString soap = m_soap.product_name + ' ' + m_soap.product_id;
        QVERIFY(m_app.shows("翠堤天廈：「" + soap + "」已被刪除，您的紀錄未送出"));
        m_app.shot("blocked");
        // Deleting the record also keeps later counts right, since aCommunityThatIsLost expects
        // exactly one unsent record.
        QVERIFY(m_app.tap("刪除") && m_pages.accept("刪除紀錄?") && m_app.isGone("BlockedPanel"));
    }

    // The user soon continues, with the news of this community.
    void aReportWithoutAResponse()
    {
        QVERIFY(m_app.choose("修繕售服") && m_app.isIn("Home"));
        QVERIFY(m_app.choose("翠堤天廈") && m_app.isGone("LoadingPanel"));
        saveWithoutASignal("機房漏水");
        QVERIFY(m_app.choose("松濤苑") && m_app.isGone("LoadingPanel"));
        m_company.misbehave({.path = "api-create-rsc-post", .early = true, .silent = true});
        {
            const auto pause = m_company.pause();
            DB_Rsc_Post news;
            // Community 15 is the one now open. Its news must arrive although the report for the
            // other community gets no response.
            news.comid = 15;
            news.company_id = 3;
            news.threadid = news.f_title = "車道積水";
            news.c_date = m_company.tables().now();
            m_company.tables().add(news);
        }
        QVERIFY(m_app.choose("同步"));
        goesOn("翠堤天廈：傳送失敗，請重新同步（伺服器沒有回應）", "修繕");
        QVERIFY(m_pages.shows("車道積水"));
    }

    // Since the last start, the user was moved to another building.
    void aCommunityThatIsLost()
    {
        const QString told = "您沒有「翠堤天廈」的權限";
        m_company.behave();
        QVERIFY(m_app.choose("翠堤天廈") && m_app.isGone("LoadingPanel"));
        synchronise(); // sends what the earlier steps have left
        saveWithoutASignal("屋頂漏水");
        QVERIFY(m_app.quit());
        m_company.withdraw("lin.shufen", 27, {"rsc", "dorel", "inventory"});
        start();
        QVERIFY(m_app.shows(told));
        QVERIFY(m_app.choose("同步") && m_app.shows(told));
        m_app.shot("refused-sync");
        QVERIFY(m_app.isGone("LoadingPanel") && m_app.tap("您有1筆紀錄未送出，點選查看"));
        QVERIFY(m_app.shows("屋頂漏水\n水從牆角滲出。"));
        m_app.shot("lost-work");
        QVERIFY(m_app.quit());

        // The list replaces the one withdrawn before, so an empty one gives the rights back and
        // the kept report can be sent.
        m_company.withdraw("lin.shufen", 27, {});
        start();
        synchronise();
        QCOMPARE(reports("屋頂漏水"), 1);
        QVERIFY(!m_app.shows("您有1筆紀錄未送出，點選查看", 1));
    }

    // The user is moved to another building while the app is open. Its home scene opens at once, with all
    // regions and reports.
    void aCommunityThatIsNew()
    {
        // At this start the user has 翠堤天廈 but not 松濤苑. The two calls after it swap them while the
        // app is running.
        m_company.withdraw("lin.shufen", 15, {"rsc", "dorel", "inventory"});
        QVERIFY(m_app.quit());
        start();
        m_company.withdraw("lin.shufen", 15, {});
        m_company.withdraw("lin.shufen", 27, {"rsc", "dorel", "inventory"});
        QVERIFY(m_app.choose("同步") && m_app.shows("您沒有「翠堤天廈 修繕售服」的權限"));
        QVERIFY(m_app.isGone("LoadingPanel") && m_app.tap("盤點") && m_app.isAt("盤點"));
        synchronise();
        QVERIFY(m_app.tap("修繕") && m_pages.shows("車道積水"));
    }

private:
    void start()
    {
        m_app.start(m_line.through(m_company.deployment()));
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home") && m_app.isGone("LoadingPanel"));
    }
    void takeSoap() // without a signal
    {
        QVERIFY(m_app.choose("資產管理") && m_app.isIn("Home_ast"));
        m_line.isCut = true;
        QVERIFY(m_app.tap("耗材") && m_pages.open(m_soap.product_id + "  " + m_soap.product_name));
        QVERIFY(m_pages.tap("耗材異動") && m_pages.open("取貨"));
        QVERIFY(m_pages.fill("領用數量", "2") && m_pages.fill("用途", "清潔走廊") && m_pages.tap("確認"));
        QVERIFY(m_app.shows(kept) && m_app.isGone("LoadingPanel"));
        m_line.isCut = false;
    }
    // The form is filled in with a signal and confirmed without one. The line is mended before
    // returning, so that the caller's next synchronisation can send the report.
    void saveWithoutASignal(const QString &title)
    {
        write(title, 1);
        m_line.isCut = true;
        QVERIFY(m_pages.tap("確認") && m_app.shows(kept) && m_app.isGone("LoadingPanel"));
        m_line.isCut = false;
    }

    // A copy taken before the stock was set to 20, so its inventory is out of date. The steps use
    // its id and product texts, even after the record is removed.
    DB_Consumable m_soap;
};

QTEST_GUILESS_MAIN(tst_OtherPlaces)
#include "tst_OtherPlaces.moc"
