#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Works_Report.h"

#include <QtTest>

// A repair from its report to its end: a manager and a vendor's worker, each with a device, and the company's
// web pages.
class tst_Repair : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        QVERIFY(photo.save(m_folder.filePath("pump.png")));
        {
            const auto pause = m_company.pause();
            DB_Rsc_Post report;
            report.comid = 27;
            report.company_id = 3;
            report.threadid = "5f0c27a9d1e83";
            report.f_title = "電梯異音";
            report.p_from = "青簷物業管理";
            report.p_name = "林淑芬";
            report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
            report.Set_f_statusE(DB_Rsc_Post::f_statusEnum::新件);
            report.c_date = m_company.tables().now();
            m_report = m_company.tables().add(report).id;
        }
        QVERIFY(m_manager.enter(m_company.deployment(), "lin.shufen"));
    }
    void cleanup()
    {
        Steps::cleanup();
        m_manager.shot(QTest::currentTestFunction() + QString("-manager"));
        m_worker.shot(QTest::currentTestFunction() + QString("-worker"));
    }

    void theManagerTakesItUp()
    {
        QVERIFY(m_desk.tap("電梯異音") && m_desk.tap("流程"));
        QVERIFY(m_desk.tap("修繕工作確認") && m_desk.accept("開始處理"));
        QVERIFY(m_desk.shows("執行"));
        QVERIFY(m_manager.isGone("LoadingPanel"));
        QCOMPARE(status(), DB_Rsc_Post::f_statusEnum::執行);
        QVERIFY(m_desk.goBack());
        QVERIFY(m_manager.shows("完成同步!", 60) && m_manager.isGone("LoadingPanel"));
    }

    void theManagerAssignsAVendor()
    {
        QVERIFY(m_desk.tap("電梯異音") && m_desk.tap("流程"));
        onTheWeb("開啟修繕平台", "button[value='41']", "永盛機電工程");
        QVERIFY(deskSays("新案件:1"));
    }

    void theWorkerDoesIt()
    {
        QVERIFY(m_worker.enter(m_company.deployment(), "yongsheng"));
        QVERIFY(m_site.shows("電梯異音"));
        QVERIFY2(m_site.cards().first().contains("新案件"), qPrintable(m_site.cards().first()));
        QVERIFY(m_site.tap("電梯異音") && m_site.tap("流程"));
        QVERIFY(m_site.tap("修繕工作確認") && m_site.accept("修繕工作確認"));
        QVERIFY(m_site.shows("處理中"));
        QVERIFY(m_worker.isGone("LoadingPanel"));

        QVERIFY(m_site.tap("施工時間 & 工作日誌") && m_site.tap("派工單內容"));
        QVERIFY(m_site.tap("施工日期\n" + m_company.tables().now().toString(u"yyyy-MM-dd")));
        QVERIFY(m_site.fill("內容說明", "已更換滾輪"));
        QVERIFY(m_site.addPhoto("UIPhotoCell", 0, m_folder.filePath("pump.png")));
        QVERIFY(m_site.tap("儲存") && m_site.accept("儲存日誌"));
        QVERIFY(m_worker.isGone("LoadingPanel"));
        const auto journals = m_company.tables().all<DB_Rsc_Works_Report>(27);
        const auto journal = std::ranges::find(journals, "已更換滾輪", &DB_Rsc_Works_Report::log);
        QVERIFY(journal != journals.end() && journal->pics.size() > 4);
        QCOMPARE(m_company.photos().sent().size(), 1);
        QVERIFY(m_site.shows("派工單內容") && m_site.goBack() && m_site.goBack());
    }

    void theWorkerAsksForAcceptance()
    {
        QVERIFY(m_site.tap("Button0") && m_site.accept("施工驗收"));
        QVERIFY(m_site.shows("申請驗收"));
        QVERIFY(m_worker.isGone("LoadingPanel"));
        QVERIFY(m_site.tap("施工驗收"));
        QVERIFY(m_site.shows("第1次驗收 ▶待驗收") && m_site.shows("請等候驗收結果"));
        QVERIFY(m_site.goBack());
    }

    void theManagerAcceptsIt()
    {
        m_desk.pull();
        QVERIFY(m_desk.shows("施工驗收") && m_manager.isGone("LoadingPanel"));
        QVERIFY(m_desk.tap("施工驗收"));
        QVERIFY(m_desk.shows("永盛機電工程") && m_desk.shows("第1次驗收 ▶待驗收"));
        onTheWeb("執行驗收", "button[value='1']", "驗收時間");
        QVERIFY(m_desk.shows("第1次驗收 ▶通過") && m_desk.shows("檢視驗收單"));
        QVERIFY(m_desk.goBack());
        QVERIFY(deskSays("驗收通過:1"));
        onTheWeb("開啟修繕平台", "button[name=inquire]", "廠商報價");
        QVERIFY(m_desk.shows("詢價"));
        onTheWeb("開啟修繕平台", "button[name=close]", "結案");
        QVERIFY(m_desk.shows("已結案") && m_manager.isGone("LoadingPanel"));
        QVERIFY(m_desk.goBack());
        QTRY_VERIFY_WITH_TIMEOUT(m_desk.cards().value(0).contains("結案"), RunningApp::patience);
        QVERIFY(m_manager.node("LoadingPanel").isEmpty());
    }

    // What others did comes when the page is pulled down, and no panel stays.
    void theWorkerSeesTheEnd()
    {
        m_site.pull();
        QVERIFY(m_site.shows("驗收通過"));
        QVERIFY(m_worker.isGone("LoadingPanel"));
        QVERIFY(m_site.tap("施工驗收") && m_site.shows("第1次驗收 ▶通過") && m_site.goBack());
    }

    // The services outside are missed, all else is there.
    void withoutASignal()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        QVERIFY(m_desk.tap("電梯異音") && m_desk.tap("流程"));
        QVERIFY(m_manager.shows("詢價&簽呈取得失敗"));
        QVERIFY(m_manager.isGone("LoadingPanel"));
        for (const QString row : {"施工時間 & 工作日誌", "施工驗收"})
            QVERIFY(m_desk.open(row) && m_desk.goBack());
    }

    void cleanupTestCase()
    {
        m_manager.quit();
        m_worker.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    // Presses a button of the page that a button of the app opens, until the page says it.
    void onTheWeb(const QString &link, const QString &button, const QString &answer)
    {
        QVERIFY(m_desk.tap(link));
        const auto done = [&] {
            m_manager.web("document.querySelector(\"" + button + "\")?.click()");
            return m_manager.web("document.querySelector('main')?.innerText").toString().contains(answer) &&
                   m_manager.web("!document.querySelector(\"" + button + "\")").toBool();
        };
        QVERIFY(QTest::qWaitFor(done, RunningApp::patience));
        QVERIFY(m_manager.tap("Close"));
        QVERIFY(m_manager.isGone("WebView"));
    }
    bool deskSays(const QString &part)
    {
        const auto says = [&] { return m_manager.texts().join('\n').contains(part); };
        return QTest::qWaitFor(says, RunningApp::patience);
    }
    DB_Rsc_Post::f_statusEnum status()
    {
        const auto pause = m_company.pause();
        return m_company.tables().find<DB_Rsc_Post>(m_report)->f_statusE();
    }

    QTemporaryDir m_folder;
    PracticeCompany m_company;
    RunningApp m_manager, m_worker;
    Pages m_desk{m_manager}, m_site{m_worker};
    int m_report = 0;
};

QTEST_GUILESS_MAIN(tst_Repair)
#include "tst_Repair.moc"
