/*
 * Saves maintenance results in the app, and checks them on its pages, in the server's tables and
 * in the requests that were sent. initTestCase() collects the lifts and removes their records of
 * this month, so that all of them are due. The tests then use up these lifts in order, and the
 * expected numbers of records and photos include those of earlier tests. Most steps go through the
 * few helpers at the end, which leave the app on a known page.
 */
#include "Outside.h"
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"

#include <QJsonArray>
#include <QtTest>

// Maintenance of lifts: saving results, and forwarding problems as a repair report. Includes tests without a
// signal and with a full disk.
class tst_Maintenance : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        for (const auto &[name, color] : {std::pair("lift.png", Qt::darkCyan), {"door.png", Qt::darkRed}}) {
            QImage photo(640, 480, QImage::Format_RGB32);
            photo.fill(color);
            QVERIFY(photo.save(m_folder.filePath(name)));
        }
        {
            // Held while the tables are read and changed, and released before the app starts.
            const auto pause = m_company.pause();
            for (const DB_Facility &facility : m_company.tables().all<DB_Facility>(27)) {
                // Lifts with a t_date are left out.
                if (facility.name == "客用電梯" && !facility.t_date.isSet())
                    m_lifts << QString::number(facility.seq);
            }
            // records() selects by m_lifts, which therefore has to be filled first. It returns a
            // list of its own, so removing rows from the table doesn't disturb the loop.
            for (const DB_Maintenance_Record &record : records())
                m_company.tables().remove<DB_Maintenance_Record>(record.seq);
        }
        // The tests use m_lifts[0] to m_lifts[2].
        QVERIFY(m_lifts.size() > 2);
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
        enterRegion();
    }
    void init()
    {
        // This init() hides that of the base class, which has to be called explicitly.
        Steps::init();
        // A test that fails halfway doesn't reach its own call of behave(), and would leave the
        // next one without a signal.
        m_company.behave();
    }
    void cleanup()
    {
        Steps::cleanup();
        // Also runs after a failed test, and then shows the page where it stopped.
        m_app.shot(QTest::currentTestFunction());
    }

    void threeItemsAtOnce()
    {
        openItems("待養護");
        // The first lift is ticked as a whole. Of the second one, only the part `second` is
        // ticked, in the panel that opens next.
        QVERIFY(m_pages.tick(m_lifts[0]));
        QVERIFY(m_pages.tap("UISelector2", 1));
        QTRY_VERIFY_WITH_TIMEOUT(!m_app.node("SchedulePanel").isEmpty(), RunningApp::patience);
        m_app.ask({{"do", "pause"}}); // simulates locking and unlocking the device
        m_app.ask({{"do", "resume"}});
        // Needs the panel to be still open after the pause.
        QVERIFY(m_pages.tick(second));
        m_app.shot("parts");
        closeParts();
        QVERIFY(m_app.rests(2));
        m_app.shot("ticked");
        // An impatient second tap, 6 mm further down, must not press "確認", which appears there.
        const QJsonArray beside{0, 108};
        QVERIFY(!m_app.ask({{"do", "tap"}, {"text", "送出"}, {"again", 0.3}, {"beside", beside}}).isEmpty());
        QVERIFY(m_pages.pick("養護狀態", "異常") && m_pages.pick("養護內容", "漏洩"));
        QVERIFY(m_pages.fill("保養說明", "油盒已更換"));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 2, m_folder.filePath("lift.png")));
        m_app.shot("form");
        confirm();

        // Two records of the first lift, which has two schedules due, and one of the second lift.
        QCOMPARE(records().size(), 3);
        const auto schedules = m_company.tables().all<DB_Maintenance_Schedule>(27);
        // The result is used without a check, so the community must have a schedule of this name.
        const int schedule = std::ranges::find(schedules, second, &DB_Maintenance_Schedule::itemname)->seq;
        expectSent(m_company, "MaintainLogRecord",
                   {"comid=27", "maintain=" + QString::number(schedule), "equip_seq=" + m_lifts[1],
                    "cause=漏洩", "remark=油盒已更換", "e_user=lin.shufen",
                    R"(pics=[{"remark":"養護後","name":"photo"}])"});
        // The three records share one photo, which is sent once.
        QCOMPARE(m_company.photos().sent().size(), 1);
        openItems("待養護");
        QVERIFY(m_pages.shows("待養護:1") && !m_pages.has(m_lifts[0]));
        QVERIFY(m_pages.goBack());
    }

    void savedFindingsAreShown()
    {
        openItems("已養護");
        // Counts records and not lifts: the finding was saved for all three.
        QVERIFY(m_pages.shows("異常:3"));
        QVERIFY(m_pages.tap("UISelector2", 0) && m_pages.tap("UISelectorCell", 1));
        QVERIFY(m_pages.shows("養護排程") && m_pages.shows("漏洩") && m_pages.shows("油盒已更換"));
        QVERIFY(!m_app.seen("UIPhotoCell").isEmpty());
        m_app.shot("schedule");
        for (const auto &[label, number] : {std::pair("電話", "02-2917-6680"), {"手機", "0932-118-506"}}) {
            QVERIFY(m_pages.shows(number) && m_pages.tap(label));
            // The app passes links on to the system, where m_outside receives them. This takes a
            // moment, so the test waits.
            QTRY_COMPARE_WITH_TIMEOUT(m_outside.opened(), QString("tel:") + number, RunningApp::patience);
        }
        QVERIFY(m_pages.tap("service@yongsheng.example"));
        // Subject and text have to be encoded as UTF-8 in percent notation: 標題 becomes
        // %E6%A8%99%E9%A1%8C.
        QTRY_COMPARE_WITH_TIMEOUT(
            m_outside.opened(),
            "mailto:service@yongsheng.example?subject=" + QUrl::toPercentEncoding("標題") +
                "&body=" + QUrl::toPercentEncoding("內容..."),
            RunningApp::patience);
        QVERIFY(m_pages.goBack());
    }

    void theFindingsArePassedOn()
    {
        QVERIFY(m_pages.tick("客用電梯"));
        m_app.shot("all-ticked");
        QVERIFY(m_pages.tap("轉發"));
        QVERIFY(m_pages.fill("修繕標題", "電梯導軌漏油") && m_pages.fill("提報說明", "兩部電梯") &&
                m_pages.fill("狀況地點", "機房"));
        QVERIFY(m_pages.fill("電子信箱", ".tw")); // is added to the user's address
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 1, m_folder.filePath("door.png")));
        QVERIFY(m_pages.tap("確認") && m_pages.shows("電梯導軌漏油"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QStringList forwarded;
        for (const DB_Maintenance_Record &record : records()) {
            // Forwarding has to mark each of the records as reported.
            QCOMPARE(record.repair_state, 1);
            forwarded << QString::number(record.seq);
        }
        // `logs` names the three records, such as [41,42,43], but `equips` names each of the two
        // lifts once, although the first has two records.
        expectSent(m_company, "RscPost",
                   {"comid=27", "p_from=青簷物業管理", "p_name=林淑芬", "p_userid=lin.shufen",
                    "p_company_id=3", "p_sponsor=lin.shufen", "p_email=lin.shufen@qingyan.example.tw",
                    "f_title=電梯導軌漏油", "f_content=兩部電梯", "f_place=機房", "pics=photo",
                    R"(pics=["photo"])", "f_accordance=無", "f_type=2", "p_type=1",
                    "logs=[" + forwarded.join(',') + ']', "equips=[" + m_lifts[0] + ',' + m_lifts[1] + ']'});
        QVERIFY(m_pages.tap("養護巡檢"));
        openItems("已養護");
        QVERIFY(m_pages.tap("UISelector2", 0) &&
                m_pages.shows("已提報客用電梯每月保養(異常)\n聯絡人: 周永盛 - 0932-118-506"));
        m_app.shot("reported");
        closeParts();
        QVERIFY(m_pages.goBack());
    }

    // After a result was saved without a signal, the lift is no longer due. The result is sent after a
    // restart of the app.
    void withoutASignal()
    {
        // Set before the form is opened, so that the result can't reach the server and has to be
        // kept on the device.
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        openItems("待養護");
        QVERIFY(m_pages.tick(m_lifts[2]) && m_pages.tap("送出"));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_folder.filePath("door.png")));
        confirm();
        openItems("待養護");
        QVERIFY(m_pages.shows("待養護:1") && !m_pages.has(m_lifts[2]));
        // The app gets no chance to save anything at its end. The record and its photo must be on
        // the disk once confirm() has returned.
        m_app.kill();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
        // The signal returns only after the restart, so the app also has to start without one.
        m_company.behave();
        enterRegion();
        QVERIFY(m_pages.shows("客用電梯"));
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        // The three records of before, and two of m_lifts[2]. The photos are one of the first
        // test, one of the forwarded report and one of this test.
        QCOMPARE(records().size(), 5);
        QCOMPARE(m_company.photos().sent().size(), 3);
    }

    void onAFullDisk()
    {
        // What is left is the part of m_lifts[1] that the first test didn't tick.
        openItems("待養護");
        QVERIFY(m_pages.tick("客用電梯") && m_pages.tap("送出"));
        QVERIFY(m_pages.fill("保養說明", "正常運轉"));
        // The disk is filled only after the form, so that saving is the step that fails.
        m_app.fillDisk(true);
        QVERIFY(m_pages.tap("確認") && m_app.shows("儲存失敗，請確認裝置空間後再試一次"));
        // The form must stay open with its text, because confirm() below sends it without filling
        // it in again.
        QVERIFY(m_pages.shows("正常運轉"));
        m_app.fillDisk(false);
        confirm();
        // Relies on new records being added at the end of the table.
        const DB_Maintenance_Record saved = records().last();
        // Joins three fields for one comparison. Only the remark was typed in; "1" and "無異狀" are
        // what the form saves if nothing else is picked.
        QCOMPARE(saved.chkstat + saved.cause + saved.remark, "1無異狀正常運轉");
    }

    void cleanupTestCase()
    {
        // The notes are read after the app has ended, so that they include its last requests.
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    // This month's records of the lifts.
    QList<DB_Maintenance_Record> records()
    {
        // The month is that of the server's clock. The year is compared too, as a record of the
        // same month a year ago doesn't count.
        const DateTime now = m_company.tables().now();
        QList<DB_Maintenance_Record> records = m_company.tables().all<DB_Maintenance_Record>(27);
        records.removeIf([&](const DB_Maintenance_Record &record) {
            return !m_lifts.contains(QString::number(record.equip_seq)) ||
                   record.c_date.year() != now.year() || record.c_date.month() != now.month();
        });
        return records;
    }
    // Leaves the list filtered to one entry, because the lifts are grouped under their common
    // name. openItems() relies on it. Needed again after a restart of the app.
    void enterRegion()
    {
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.openFilter("養護_篩選"));
        QVERIFY(m_pages.fill("設備名稱, 設備編號", "電梯") && m_app.tap("完成"));
        QVERIFY(m_app.isGone("SearchPanel") && m_pages.shows("第 1 – 1 筆，共 1 筆"));
    }
    void openItems(const QString &tab) { QVERIFY(m_pages.tap(tab) && m_pages.open("客用電梯")); }
    void closeParts() // tries repeatedly, as the panel may still be sliding in
    {
        const auto closes = [this] {
            m_app.ask({{"do", "tap"}, {"path", "SchedulePanel/Body/Safe/Room/Head/Close"}});
            return m_app.node("SchedulePanel").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(closes, RunningApp::patience));
    }
    // Saving leads back to the page with the tabs. Once the loading panel is gone too, the tests
    // look at what the server received.
    void confirm()
    {
        QVERIFY(m_pages.tap("確認") && m_pages.shows("待養護"));
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    const QString second = "電梯車廂清潔與燈具檢查";
    QTemporaryDir m_folder;
    const Outside m_outside; // must be created before the app
    // The order of these members matters: the server is created before the app and destroyed after
    // it, and m_pages needs an existing m_app.
    PracticeCompany m_company;
    RunningApp m_app;
    Pages m_pages{m_app};
    QStringList m_lifts; // the keys of the lifts (DB_Facility::seq)
};

// QImage works without a GUI application, so a QCoreApplication is enough.
QTEST_GUILESS_MAIN(tst_Maintenance)
#include "tst_Maintenance.moc"
