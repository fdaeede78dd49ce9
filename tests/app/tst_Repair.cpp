/*
 * Takes one report through confirmation, assignment, work, acceptance and closing, with two
 * running apps and one set of server tables. The slots run in their written order, and most need
 * the state that the one before left. m_desk operates the manager's app and m_site the worker's,
 * while onTheWeb acts on the web pages inside the manager's app. Helpers such as status(), order()
 * and request() read from the tables what has reached the server. Where the test itself writes to
 * the tables, it holds a pause() until the end of the block.
 */
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"

#include <QtTest>

// A repair from the report to its end, by a manager and a vendor's worker with separate devices, and on the
// web pages.
class tst_Repair : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // Two colours, so that the photos differ in their content and not just in their names.
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        QVERIFY(photo.save(m_folder.filePath("before.png")));
        photo.fill(Qt::darkRed);
        QVERIFY(photo.save(m_folder.filePath("after.png")));
        {
            const auto pause = m_company.pause();
            ServerTables &tables = m_company.tables();
            DB_Rsc_Post report;
            report.comid = 27;
            report.company_id = 3;
            report.threadid = "5f0c27a9d1e83";
            report.f_title = "電梯異音";
            report.p_from = "青簷物業管理";
            report.p_name = "林淑芬";
            report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
            report.Set_f_statusE(DB_Rsc_Post::f_statusEnum::新件);
            report.Set_SIGN(true);
            report.c_date = tables.now();
            // The key comes from the record that add() returns. `report` is then changed and added
            // again as a second report.
            m_report = tables.add(report).id;

            report.threadid = "5f0c27a9d1e84";
            report.f_title = "滅火器壓力不足";
            report.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
            report.c_date = tables.now().addDays(-400); // too old for the first page of the list
            // Ties the old report to the extinguisher, so that besideAForm can reach it through
            // the facility instead of the list.
            DB_Rsc_Equip link;
            link.rsc_id = tables.add(report).id;
            link.comid = 27;
            // Passes over facilities that are marked as deleted or have a t_date. At least one
            // must remain, since the result of the search is dereferenced at once.
            const auto isThere = [](const DB_Facility &each) {
                return each.name == "乾粉滅火器" && each.is_del != "1" && !each.t_date.isSet();
            };
            const auto facilities = tables.all<DB_Facility>(27);
            link.e_seq = m_extinguisher = std::ranges::find_if(facilities, isThere)->seq;
            tables.add(link);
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
        QVERIFY(opens(m_manager, "修繕工作確認", "Dialog") && m_desk.accept("開始處理"));
        QVERIFY(m_desk.shows("執行"));
        QVERIFY(m_manager.isGone("LoadingPanel"));
        // Read after the loading panel has gone, so that the change had time to reach the server.
        QCOMPARE(status(), DB_Rsc_Post::f_statusEnum::執行);
        QVERIFY(m_desk.goBack());
        QVERIFY(m_manager.shows("完成同步!", 60) && m_manager.isGone("LoadingPanel"));
    }

    void theManagerAssignsAVendor()
    {
        QVERIFY(m_desk.tap("電梯異音") && m_desk.tap("流程"));
        // 41 is the number of 永盛機電工程, by which order() finds the worker's order later.
        onTheWeb("開啟修繕平台", "option[value='41']", "永盛機電工程");
        QVERIFY(deskSays("新案件:1"));
        QVERIFY(m_desk.open("施工廠商\n\t新案件:1") && m_desk.shows("永盛機電工程") &&
                m_desk.shows("等待回覆"));
        QVERIFY(m_desk.goBack());

        // The platform lets the vendor see the work of another one.
        const auto pause = m_company.pause();
        for (const auto &vendor : m_company.tables().all<DB_Rsc_Vendor_Mapping>(27)) {
            if (vendor.rsc_id == m_report)
                m_company.tables().change<DB_Rsc_Vendor_Mapping>(
                    vendor.id, [](DB_Rsc_Vendor_Mapping &changed) { changed.can_view = 1; });
        }
        // An order of another company for the same report. Its remark is what the worker finds at
        // 協作廠商 in theWorkerAsksForAcceptance, and order() skips it because 58 isn't 41.
        DB_Rsc_Works works;
        works.comid = 27;
        works.rsc_id = m_report;
        works.assigned_company_id = 58;
        works.remark = "機房週三斷電";
        works.c_date = m_company.tables().now();
        m_company.tables().add(works);
    }

    void theWorkerDoesIt()
    {
        // The worker enters only now, so that the first download already contains the assignment.
        QVERIFY(m_worker.enter(m_company.deployment(), "yongsheng"));
        QVERIFY(m_site.shows("電梯異音"));
        QVERIFY2(m_site.cards().first().contains("新案件"), qPrintable(m_site.cards().first()));
        QVERIFY(m_site.tap("電梯異音") && m_site.tap("流程"));
        QVERIFY(opens(m_worker, "修繕工作確認", "Dialog") && m_site.accept("修繕工作確認"));
        QVERIFY(m_site.shows("處理中"));
        QVERIFY(m_worker.isGone("LoadingPanel"));

        QVERIFY(m_site.tap("施工時間 & 工作日誌") && m_site.tap("派工單內容"));
        QVERIFY(m_site.tap(today()));
        QVERIFY(m_site.fill("內容說明", journalText));
        addToJournal(0, "before.png");
        expectSent(m_company, "RscWorksReport",
                   {"wid=" + QString::number(order()), "log=" + journalText, R"(pics=["photo"])"});
        const QStringList first = photosOfJournal();

        QVERIFY(m_site.tap(today()) && m_site.showsPhotos(1));
        addToJournal(1, "after.png");
        // The second save must extend the same journal and send just the new photo: two names, the
        // first one unchanged, and two uploads in total. If the first photo were sent again, there
        // would be three.
        QCOMPARE(photosOfJournal().size(), 2);
        QCOMPARE(photosOfJournal().first(), first.first());
        QCOMPARE(m_company.photos().sent().size(), 2);
        QVERIFY(m_site.goBack() && m_site.goBack());
    }

    void theWorkerAsksForAcceptance()
    {
        QVERIFY(m_site.tap("Button0") && m_site.accept("施工驗收"));
        QVERIFY(m_site.shows("申請驗收"));
        QVERIFY(m_worker.isGone("LoadingPanel"));
        QVERIFY(m_site.tap("施工驗收"));
        QVERIFY(m_site.shows("第1次驗收 ▶待驗收") && m_site.shows("請等候驗收結果"));
        QVERIFY(m_site.goBack());
        QVERIFY(m_site.open("協作廠商") && m_site.shows("機房週三斷電") && m_site.goBack());
    }

    void theManagerAcceptsIt()
    {
        const int id = request().id;
        const DateTime requested = request().c_date.addDays(-1); // differs from the time of the result
        {
            const auto pause = m_company.pause();
            m_company.tables().change<DB_Rsc_Validate>(
                id, [&](DB_Rsc_Validate &changed) { changed.c_date = requested; });
        }
        // The page learns of the changed date only by this download, and the checks of `requested`
        // below depend on it.
        m_desk.pull();
        QVERIFY(m_desk.shows("施工驗收") && m_manager.isGone("LoadingPanel"));
        QVERIFY(m_desk.open("施工時間 & 工作日誌") && m_desk.open("派工單內容"));
        QVERIFY(m_desk.open(today()) && m_desk.showsPhotos(2));
        QVERIFY(m_desk.goBack() && m_desk.goBack() && m_desk.goBack());
        QVERIFY(m_desk.tap("施工驗收"));
        QVERIFY(m_desk.shows("永盛機電工程") && m_desk.shows("第1次驗收 ▶待驗收"));
        QVERIFY(showsTime(requested));
        onTheWeb("執行驗收", "button[value='1']", "驗收時間");
        QVERIFY(m_desk.shows("第1次驗收 ▶通過") && m_desk.shows("檢視驗收單"));
        // request() is read anew here, because v_date belongs to the result that the web page has
        // just stored.
        QVERIFY(showsTime(requested) && showsTime(request().v_date));
        QVERIFY(m_desk.goBack());
        QVERIFY(deskSays("驗收通過:1"));
        const QString inquiry = "進行詢價\n需要進行廠商詢價";
        onTheWeb(inquiry, "button[name=inquire]", "廠商報價", "啟用詢價");
        // The same row once more: now that the inquiry has begun, the dialog says that it can't be
        // closed.
        QVERIFY(opens(m_manager, inquiry, "Dialog") && m_desk.accept("無法被關閉"));
        QVERIFY(m_desk.open("詢價") && opens(m_manager, "大安消防設備", "WebView"));
        // The web view exists before its page has loaded, so the text needs a wait of its own.
        QVERIFY(QTest::qWaitFor([this] { return page().contains("含材料與工資"); }, RunningApp::patience));
        closePage();
        QVERIFY(m_desk.shows("大安消防設備") && m_desk.goBack());
        readTheDocument();
        onTheWeb("修繕結案\n進入結案流程，結案後將被資料封存", "button[name=close]", "結案", "結案");
        QVERIFY(m_desk.shows("已結案") && m_manager.isGone("LoadingPanel"));
        QVERIFY(m_desk.goBack());
        // The list may be empty while it is built again. value(0) then gives an empty string and
        // the check is repeated, where first() would need an entry.
        QTRY_VERIFY_WITH_TIMEOUT(m_desk.cards().value(0).contains("結案"), RunningApp::patience);
        // Checked at once and without waiting: going back to the list must not bring up the
        // loading panel.
        QVERIFY(m_manager.node("LoadingPanel").isEmpty());
    }

    // Pulling the page down downloads changes by others, and the loading panel closes.
    void theWorkerSeesTheEnd()
    {
        m_site.pull();
        QVERIFY(m_site.shows("驗收通過"));
        QVERIFY(m_worker.isGone("LoadingPanel"));
        QVERIFY(m_site.tap("施工驗收") && m_site.shows("第1次驗收 ▶通過") && m_site.goBack());
    }

    // A report is opened from its facility and closed on the web page, while a form with unsaved content is
    // open in another region.
    void besideAForm()
    {
        QVERIFY(m_desk.tap("新提報") && m_desk.fill("修繕標題", "樓梯間燈不亮"));
        QVERIFY(m_manager.tap("資產設備") && m_manager.isAt("資產設備"));
        QVERIFY(m_desk.openFilter("資產設備_篩選"));
        // The number narrows the list to this extinguisher, as others may have the same name.
        QVERIFY(m_desk.fill("設備名稱, 設備編號", QString::number(m_extinguisher)));
        QVERIFY(m_manager.tap("完成") && m_manager.isGone("SearchPanel") && m_desk.open("乾粉滅火器"));
        QVERIFY(m_desk.tap("UIFacilityCell", 0) && m_desk.shows("設備資訊") && m_desk.tap("修繕") &&
                m_desk.shows("滅火器壓力不足"));
        // Shows that the report is still open, so the 結案 further down results from the web page.
        QVERIFY(m_desk.cards().first().contains("執行"));
        QVERIFY(m_desk.open("滅火器壓力不足") && m_desk.tap("流程"));
        onTheWeb("開啟修繕平台", "button[name=close]", "結案");
        QVERIFY(m_desk.shows("已結案") && m_desk.goBack());
        QTRY_VERIFY_WITH_TIMEOUT(m_desk.cards().value(0).contains("結案"), RunningApp::patience);
        QVERIFY(m_desk.goBack() && m_desk.goBack());
        // The form must still hold its title after the other region has opened pages and closed a
        // report. Leaving it then asks before the text is dropped.
        QVERIFY(m_manager.tap("修繕") && m_desk.shows("樓梯間燈不亮"));
        QVERIFY(m_desk.tap("Back") && m_desk.accept("放棄已填寫的內容？"));
        QVERIFY(m_desk.shows("電梯異音"));
    }

    // Without a signal, only web pages and their data are missing.
    void withoutASignal()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        QVERIFY(m_desk.tap("電梯異音") && m_desk.tap("流程"));
        QVERIFY(m_manager.shows("詢價&簽呈取得失敗"));
        QVERIFY(m_manager.isGone("LoadingPanel"));
        QVERIFY(m_desk.tap("開啟修繕平台") && m_manager.shows("伺服器沒有回應"));
        // These pages open from what the device already holds.
        for (const QString row : {"施工時間 & 工作日誌", "施工驗收"})
            QVERIFY(m_desk.open(row) && m_desk.goBack());
    }

    void cleanupTestCase()
    {
        m_manager.quit();
        m_worker.quit();
        // Compared after both apps have quit, when they can't cause further notes.
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    // Contains an empty line and the same line twice. photosOfJournal finds the journal only if
    // the whole text arrived unchanged.
    static inline const QString journalText = "已更換滾輪\n完成\n\n已測試\n完成";

    // Taps repeatedly, because a page ignores taps while it opens.
    static bool opens(RunningApp &app, const QString &button, const QString &path)
    {
        // Each try taps once and then gives the page up to 6 seconds, times `slowness`, to appear.
        // With a much shorter wait, a second tap could hit what the first one has just opened.
        const auto isOpen = [&] {
            Pages(app).tap(button);
            return QTest::qWaitFor([&] { return !app.node(path).isEmpty(); }, 6000 * slowness);
        };
        return QTest::qWaitFor(isOpen, RunningApp::patience);
    }
    // Opens a web page with a button of the app, and presses a button on the page, or sends the form with an
    // entry of its list, until the page shows `answer`. `question` is the title of the dialog that the app
    // shows before, if any.
    void onTheWeb(const QString &link, const QString &button, const QString &answer,
                  const QString &question = {})
    {
        QVERIFY(opens(m_manager, link, question.isEmpty() ? "WebView" : "Dialog"));
        QVERIFY(question.isEmpty() || m_desk.accept(question));
        // Presses again in each try, because the element may not exist yet; `?.` turns the script
        // into a no-op until then. The answer alone isn't enough, as it could be on the page
        // before the press, so the pressed element must also have gone. The script puts the
        // selector between double quotes, so `button` may contain only single ones, as in
        // option[value='41'].
        const auto done = [&] {
            m_manager.web(
                "(it => it?.matches('option') ? (it.selected = true, it.form.submit()) : it?.click())"
                "(document.querySelector(\"" +
                button + "\"))");
            return page().contains(answer) &&
                   m_manager.web("!document.querySelector(\"" + button + "\")").toBool();
        };
        QVERIFY(QTest::qWaitFor(done, RunningApp::patience));
        closePage();
    }
    // Reads the document to approve for the costs, which is downloaded again when the page is pulled down.
    void readTheDocument()
    {
        QVERIFY(m_desk.open("簽呈\n自動取得簽呈系統資訊") && m_desk.shows("財務委員審核中"));
        const auto isRead = [this] { // taps again, because the page ignores taps while it slides in
            m_manager.tap("電梯異音修繕費用", 1000);
            return page().contains("簽核");
        };
        QVERIFY(QTest::qWaitFor(isRead, RunningApp::patience));
        closePage();
        DateTime sent;
        {
            const auto pause = m_company.pause();
            // The new time makes the second download visible: the page can show `sent` only after
            // it has fetched the report again.
            m_company.tables().change<DB_Rsc_Post>(
                m_report, [&](DB_Rsc_Post &report) { sent = report.c_date = report.c_date.addSeconds(60); });
        }
        m_desk.pull();
        QVERIFY(showsTime(sent) && m_desk.goBack());
    }
    // Without a main element the script gives undefined and this returns an empty string, so
    // callers can ask repeatedly while a page loads.
    QString page() { return m_manager.web("document.querySelector('main')?.innerText").toString(); }
    void closePage()
    {
        QVERIFY(m_manager.tap("Close"));
        QVERIFY(m_manager.isGone("WebView") && m_manager.isGone("LoadingPanel"));
    }
    // The row of this day in the worker's order.
    QString today() { return "施工日期\n" + m_company.tables().now().toString(u"yyyy-MM-dd"); }
    // `place` is the cell that takes the photo: 0 in an empty journal, 1 when it already has one.
    void addToJournal(int place, const QString &photo)
    {
        QVERIFY(m_site.addPhoto("UIPhotoCell", place, m_folder.filePath(photo)));
        QVERIFY(m_site.tap("儲存") && m_site.accept("儲存日誌"));
        QVERIFY(m_worker.isGone("LoadingPanel") && m_site.shows("派工單內容"));
    }
    // Compares down to the minute, so two times within one minute look alike. That is why
    // readTheDocument moves the report by 60 seconds, which always gives another minute: 10:15:40
    // becomes 10:16:40.
    bool showsTime(const DateTime &time) { return m_desk.shows(time.toString(u"yyyy-MM-dd HH:mm")); }
    DB_Rsc_Validate request() // the worker's request for acceptance
    {
        const auto pause = m_company.pause();
        // Needs a request in the table, so it can be called only after theWorkerAsksForAcceptance.
        return m_company.tables().all<DB_Rsc_Validate>(27).last();
    }
    int order() // the key of the worker's order
    {
        const auto pause = m_company.pause();
        for (const DB_Rsc_Works &order : m_company.tables().all<DB_Rsc_Works>(27)) {
            if (order.rsc_id == m_report && order.assigned_company_id == 41)
                return order.id;
        }
        // Reached as long as the web page hasn't assigned the report to company 41.
        return 0;
    }
    QStringList photosOfJournal()
    {
        const auto pause = m_company.pause();
        for (const auto &journal : m_company.tables().all<DB_Rsc_Works_Report>(27)) {
            // `pics` holds the names as a JSON list in one text, which is unpacked here. A journal
            // that hasn't been saved gives an empty list.
            if (journal.log == journalText)
                return JsonColumn::list<QString>(journal.pics);
        }
        return {};
    }
    bool deskSays(const QString &part)
    {
        // Joins the texts first, so the part may lie inside a longer text or reach over a line
        // break.
        const auto says = [&] { return m_manager.texts().join('\n').contains(part); };
        return QTest::qWaitFor(says, RunningApp::patience);
    }
    DB_Rsc_Post::f_statusEnum status()
    {
        const auto pause = m_company.pause();
        return m_company.tables().find<DB_Rsc_Post>(m_report)->f_statusE();
    }

    QTemporaryDir m_folder;
    // Declared before the apps and thus destroyed after them, so the server outlives its clients.
    PracticeCompany m_company;
    RunningApp m_manager, m_worker;
    // Constructed from the apps above, which must therefore be declared first.
    Pages m_desk{m_manager}, m_site{m_worker};
    int m_report = 0;
    int m_extinguisher = 0;
};

// This process shows no window of its own and QImage works without a GUI application, so a core
// application is enough.
QTEST_GUILESS_MAIN(tst_Repair)
#include "tst_Repair.moc"
