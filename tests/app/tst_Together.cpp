/*
 * Runs up to three apps against one PracticeCompany and checks what becomes of an edit when the
 * same row has changed at the server. initTestCase() puts reports and equipment lines into the
 * server's tables and keeps their keys. The tests then act through Pages, change rows directly in
 * the tables with change(), and read the outcome with atServer(). The apps reach the server
 * through m_network, which the tests cut or slow down to decide whose change comes first. Qt Test
 * runs the slots in the order of their declaration, and later tests rely on the logins, open pages
 * and rows that earlier ones leave behind.
 */
#include "Line.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include <QtTest>

// Two users work on reports that others have changed since the last synchronisation. In some tests, they are
// offline meanwhile.
class tst_Together : public Steps {
    Q_OBJECT

    using Status = DB_Rsc_Post::f_statusEnum;

private slots:
    void initTestCase()
    {
        // The first pair gives the list its element type, so the second can be written as bare
        // braces.
        for (const auto &[name, color] : {std::pair("pump.png", Qt::darkCyan), {"gauge.png", Qt::darkRed}}) {
            QImage photo(640, 480, QImage::Format_RGB32);
            photo.fill(color);
            QVERIFY(photo.save(m_folder.filePath(name)));
        }
        const int accepted = addReport("排風機震動", Status::執行),
                  checked = addReport("滅火器壓力不足", Status::執行),
                  inspected = addReport("滅火器過期", Status::執行);
        m_closed = addReport("電梯異音", Status::新件);
        m_urgent = addReport("屋頂積水", Status::新件);
        {
            // The tables are used only while such a pause is held. This block ends before the
            // manager enters, so the company is running again when the app needs an answer.
            // addReport() takes a pause of its own, hence the calls above the block.
            const auto pause = m_company.pause();
            ServerTables &tables = m_company.tables();
            DB_Rsc_Vendor_Mapping vendor;
            vendor.rsc_id = accepted;
            vendor.assigned_company_id = 41;
            // workThatWasAccepted() raises this 10 to 30, which the app then reports as 驗收通過.
            vendor.progress = 10;
            m_vendor = tables.add(vendor).id;
            DB_Rsc_Equip line;
            line.rsc_id = checked;
            line.comid = 27;
            // The practice data must hold at least one such facility, because the search result is
            // used without a further check.
            const auto isThere = [](const DB_Facility &each) {
                return each.name == "乾粉滅火器" && each.is_del != "1" && !each.t_date.isSet();
            };
            const QList<DB_Facility> facilities = tables.all<DB_Facility>(27);
            const DB_Facility &extinguisher = *std::ranges::find_if(facilities, isThere);
            static const QRegularExpression tags("<[^>]*>");
            // The display name contains markup, whereas the title on the card is plain text.
            // aPhotoThatArrivesLate() finds the card by this plain title.
            m_extinguisher = extinguisher.GetDisplayName2(true, true, false).text.remove(tags).trimmed();
            line.e_seq = extinguisher.seq;
            // The facility starts without photos, so that aPhotoThatArrivesLate() can expect
            // exactly two at its end.
            for (const DB_Facility_Pic &photo : photosOf(line.e_seq))
                tables.remove<DB_Facility_Pic>(photo.id);
            m_line = tables.add(line).id;
            // The same record is added three times with another rsc_id, so three reports share one
            // facility but have separate lines. A test that changes or deletes one line leaves the
            // others as they were.
            line.rsc_id = accepted;
            m_sharedLine = tables.add(line).id;
            line.rsc_id = inspected;
            m_lateLine = tables.add(line).id;
        }
        QVERIFY(m_manager.enter(m_network.through(m_company.deployment()), "lin.shufen"));
        // Messages about reports start a second synchronisation, which would bring the first changes early.
        QTRY_COMPARE_WITH_TIMEOUT(m_manager.output().count("同步完成"), 2, RunningApp::patience);
    }
    void cleanup()
    {
        Steps::cleanup();
        // The pictures are taken after each test and bear its name, for example
        // "oneLineOfEquipment-manager".
        m_manager.shot(QTest::currentTestFunction() + QString("-manager"));
        m_worker.shot(QTest::currentTestFunction() + QString("-worker"));
        m_technician.shot(QTest::currentTestFunction() + QString("-technician"));
    }

    void aReportThatWasClosed()
    {
        // The page is opened before the change, so it still offers the step for a new report while
        // the server already has the report as 結案.
        QVERIFY(m_desk.open("電梯異音") && m_desk.tap("流程"));
        change<DB_Rsc_Post>(m_closed, [](DB_Rsc_Post &report) {
            report.Set_f_statusE(Status::結案);
            report.f_title = "電梯已修好";
            report.contact_user = "陳志豪";
        });
        QVERIFY(m_desk.tap("修繕工作確認") && m_desk.accept("開始處理"));
        // The message names the report by the title that the manager knew, 電梯異音, although the
        // colleague has renamed it, and gives the status from the server.
        const QString message = "「電梯異音」已有人處理，您的「修繕工作確認」未送出\n處理狀態: 結案";
        QVERIFY(m_manager.shows(message));
        QVERIFY(m_desk.shows("已結案") && m_manager.isGone("LoadingPanel"));
        m_manager.shot("closed");
        QVERIFY(m_manager.tap(message));
        const auto now = atServer<DB_Rsc_Post>(m_closed);
        QCOMPARE(now.f_statusE(), Status::結案);
        // The rejected step must leave all of the colleague's columns alone. Joining two of them
        // checks both in one comparison.
        QCOMPARE(now.f_title + now.contact_user, "電梯已修好陳志豪");
        QVERIFY(m_desk.goBack());
    }

    void aReportThatBecameUrgent()
    {
        // Here the colleague leaves the status at 新件, so the manager's step is still valid and
        // goes through. It may change the status to 執行 but must not write back the old urgency or
        // date that the open page was loaded with.
        QVERIFY(m_desk.open("屋頂積水") && m_desk.tap("流程"));
        const DateTime day(2027, 3, 1);
        change<DB_Rsc_Post>(m_urgent, [&](DB_Rsc_Post &report) {
            report.speed_name = "緊急";
            report.scheduled_completion_date = day;
        });
        const auto before = atServer<DB_Rsc_Post>(m_urgent);
        QVERIFY(m_desk.tap("修繕工作確認") && m_desk.accept("開始處理"));
        QVERIFY(m_desk.shows("執行") && m_manager.isGone("LoadingPanel"));
        const auto now = atServer<DB_Rsc_Post>(m_urgent);
        QCOMPARE(now.f_statusE(), Status::執行);
        QCOMPARE(now.speed_name + now.f_title, "緊急屋頂積水");
        QCOMPARE(now.scheduled_completion_date, day);
        QVERIFY(m_desk.goBack());
    }

    // The user adds a photo to a facility in a report. Meanwhile, a colleague adds a photo in the same place
    // and a description. Both photos remain.
    void oneLineOfEquipment()
    {
        QVERIFY(m_desk.open("滅火器壓力不足") && m_desk.tap("設備") && m_desk.open("乾粉滅火器"));
        QVERIFY(m_desk.tap("設備修繕_編輯") && m_desk.shows("狀況說明"));
        QVERIFY(m_desk.addPhoto("UIPhotoCell", 0, m_folder.filePath("pump.png")));
        // This comes after the photo was chosen and before the form is confirmed. The user picked
        // the first place while it was free, and now "theirs.png" is in it, so their photo has to
        // move on to pic2.
        change<DB_Rsc_Equip>(m_line, [](DB_Rsc_Equip &line) {
            line.e_pics = R"({"pic1":"theirs.png","pic2":"","pic3":""})";
            line.e_desc = "壓力表在紅色區";
        });
        QVERIFY(m_desk.tap("設備修繕_編輯_確認") && m_desk.accept("設備修繕 - 編輯"));
        QVERIFY(m_desk.shows("壓力表在紅色區") && m_manager.isGone("LoadingPanel"));
        const auto now = atServer<DB_Rsc_Equip>(m_line);
        QCOMPARE(now.e_desc, "壓力表在紅色區");
        const QJsonObject photos = QJsonDocument::fromJson(now.e_pics.toUtf8()).object();
        QCOMPARE(photos["pic1"].toString(), "theirs.png");
        QVERIFY2(!photos["pic2"].toString().isEmpty(), qPrintable(now.e_pics));
        // Only the user's photo was uploaded, since "theirs.png" was written into the row as a
        // mere name. The count also relies on no earlier test having sent a photo.
        QCOMPARE(m_company.photos().sent().size(), 1);
    }

    void workThatWasAccepted()
    {
        QVERIFY(m_worker.enter(m_network.through(m_company.deployment()), "yongsheng"));
        QVERIFY(m_site.open("排風機震動") && m_site.tap("流程") && m_site.shows("施工驗收"));
        // The page already shows 施工驗收 when progress goes from 10 to 30, so the worker confirms a
        // step that is no longer due. Nothing of it may reach the server: progress stays at 30,
        // the report stays at 執行, and no DB_Rsc_Validate row appears for it.
        change<DB_Rsc_Vendor_Mapping>(m_vendor, [](DB_Rsc_Vendor_Mapping &vendor) { vendor.progress = 30; });
        QVERIFY(m_site.tap("Button0") && m_site.accept("施工驗收"));
        QVERIFY(m_worker.shows("「排風機震動」已有人處理，您的「施工驗收」未送出\n處理狀態: 驗收通過"));
        QVERIFY(m_worker.isGone("LoadingPanel"));
        const auto vendor = atServer<DB_Rsc_Vendor_Mapping>(m_vendor);
        QCOMPARE(vendor.progress, 30);
        QCOMPARE(atServer<DB_Rsc_Post>(vendor.rsc_id).f_statusE(), Status::執行);
        // atServer() takes its own pause for each call, so this longer one begins after the last
        // of them.
        const auto pause = m_company.pause();
        const auto requests = m_company.tables().all<DB_Rsc_Validate>(27);
        QCOMPARE(std::ranges::count(requests, vendor.rsc_id, &DB_Rsc_Validate::rsc_id), 0);
    }

    // While they are offline, the manager and the worker add photos to the same facility in a report. Then
    // they synchronise at the same time. Both photos remain.
    void oneLineAtTheSameMoment()
    {
        // Each app returns to its list of reports. The worker left one page open in
        // workThatWasAccepted(), the manager two in oneLineOfEquipment().
        QVERIFY(m_site.goBack() && m_desk.goBack() && m_desk.goBack());
        // Both apps are connected through m_network, so this takes them offline together.
        m_network.isCut = true;
        QVERIFY(editLine(m_manager, m_desk, "gauge.png", "葉輪偏心"));
        // The worker adds no text, so the description must end up as the manager's words alone.
        QVERIFY(editLine(m_worker, m_site, "pump.png", {}));
        const qsizetype before = m_company.photos().sent().size();
        m_network.isCut = false;
        m_network.delay = 200; // ms, so that both synchronisations overlap
        // Both menus are opened beforehand, so that the two taps on 同步 follow each other closely
        // and the second synchronisation starts while the first is under way.
        m_manager.openMenu();
        m_worker.openMenu();
        QVERIFY(m_manager.tap("同步") && m_worker.tap("同步"));
        for (RunningApp *app : {&m_manager, &m_worker})
            QVERIFY(app->isGone("LoadingPanel"));
        const auto now = atServer<DB_Rsc_Equip>(m_sharedLine);
        QCOMPARE(now.e_desc, "葉輪偏心");
        QCOMPARE(m_company.photos().sent().size(), before + 2);
        QStringList photos;
        // Iterating over the object gives its values, of which free places are "". Either app may
        // win the first place, so the test counts the names and ignores their order.
        for (const QJsonValue &photo : QJsonDocument::fromJson(now.e_pics.toUtf8()).object())
            photos << photo.toString();
        photos.removeAll("");
        QVERIFY2(photos.size() == 2, qPrintable(now.e_pics));
    }

    // The user has edited a facility in a report, which others have deleted from the report. A message says
    // that the edit wasn't sent. It appears again after each restart until the user has deleted the edit.
    void aLineThatWasDeleted()
    {
        // The delay from the previous test would otherwise last, because the tests share
        // m_network.
        m_network.delay = 0;
        m_network.isCut = true;
        QVERIFY(editLine(m_manager, m_desk, {}, "軸承生鏽"));
        // change() works on the tables directly and so succeeds although the network is cut. The
        // row stays in the table and is only marked as deleted.
        change<DB_Rsc_Equip>(m_sharedLine, [](DB_Rsc_Equip &line) { line.is_del = 1; });
        m_network.isCut = false;
        m_manager.openMenu();
        QVERIFY(m_manager.tap("同步") && m_manager.isGone("LoadingPanel"));
        // In the first pass the user swipes the card away, reads the sheet and restarts without
        // deleting, so the card must be back when the second pass begins. In the second pass the
        // user deletes the edit before the restart.
        for (const bool isDeleted : {false, true}) {
            const QString card = "您有1筆紀錄未送出，點選查看";
            QVERIFY(m_manager.shows(card));
            m_manager.shot("deleted");
            if (!isDeleted)
                staysAwayAfterASwipe(card);
            QVERIFY(m_manager.tap(card));
            const auto sheet = [this] { return m_manager.texts("BlockedPanel").join('\n'); };
            QTRY_VERIFY_WITH_TIMEOUT(sheet().contains("軸承生鏽"), RunningApp::patience);
            // The facility's name goes on after 乾粉滅火器 with details that the test leaves open, so
            // the beginning and the end of the sentence are checked separately.
            QVERIFY2(sheet().contains("「排風機震動: 乾粉滅火器 ") &&
                         sheet().contains("」已被刪除，您的紀錄未送出\n"),
                     qPrintable(sheet()));
            m_manager.shot("sheet");
            if (isDeleted)
                QVERIFY(m_manager.tap("刪除") && m_desk.accept("刪除紀錄?") &&
                        m_manager.isGone("BlockedPanel"));
            QVERIFY(m_manager.quit());
            // Unlike enter(), this names no user: the app has to come up in Home with the login it
            // had before.
            m_manager.start(m_network.through(m_company.deployment()));
            m_manager.swipeUp();
            QVERIFY(m_manager.isIn("Home") && m_desk.shows("新提報"));
        }
        QVERIFY(m_manager.rests(1));
        // The app was restarted after the deletion, so an empty list also shows that the deletion
        // outlasted the restart.
        QCOMPARE(m_manager.texts("Notification"), QStringList());
    }

    // The technician's edit takes a second to arrive. Meanwhile, the manager has edited the same line, and
    // the late row overwrites their text. The manager's next synchronisation sends the text again.
    void anEditThatArrivesLate()
    {
        QVERIFY(m_technician.enter(m_network.through(m_company.deployment()), "chen.zhihao"));
        // Both forms are open before either is sent, so both edits start from the same state of
        // the line.
        for (Pages *pages : {&m_desk, &m_workshop}) {
            QVERIFY(pages->open("滅火器過期") && pages->tap("設備") && pages->open("乾粉滅火器"));
            QVERIFY(pages->tap("設備修繕_編輯") && pages->shows("狀況說明"));
        }
        QVERIFY(m_desk.fill("狀況說明", "壓力不足") && m_workshop.fill("狀況說明", "噴嘴阻塞"));
        // Both apps stop at the question 設備修繕 - 編輯. After that a single tap on 確定 sends each edit,
        // which lets the test set their order exactly.
        for (Pages *pages : {&m_desk, &m_workshop})
            QVERIFY(pages->tap("設備修繕_編輯_確認") && pages->shows("設備修繕 - 編輯"));

        m_network.nextUpload = 1000;
        QVERIFY(m_technician.tap("確定"));
        // nextUpload returns to 0 when an upload has taken up the delay. Without this wait, the
        // manager's upload might be the one that is held back.
        QTRY_COMPARE_WITH_TIMEOUT(m_network.nextUpload, 0, RunningApp::patience);
        QVERIFY(m_manager.tap("確定") && m_manager.isGone("Dialog") && m_manager.isGone("LoadingPanel"));
        QVERIFY(m_technician.isGone("LoadingPanel"));
        QVERIFY(m_manager.choose("同步") && m_manager.isGone("LoadingPanel"));
        // Either text may come first, so the lines are sorted. QString compares by code unit,
        // which puts 噴 (U+5674) before 壓 (U+58D3), as in the expected list.
        QStringList lines = atServer<DB_Rsc_Equip>(m_lateLine).e_desc.split('\n');
        lines.sort();
        QCOMPARE(lines, QStringList({"噴嘴阻塞", "壓力不足"}));
    }

    // The technician's photo takes 20 seconds to arrive, and replaces one that the manager has added
    // meanwhile. The manager's next synchronisation sends their photo to the next free place.
    void aPhotoThatArrivesLate()
    {
        for (RunningApp *app : {&m_manager, &m_technician})
            QVERIFY(app->tap("資產設備"));
        for (Pages *pages : {&m_desk, &m_workshop})
            QVERIFY(pages->open("乾粉滅火器") && pages->open(m_extinguisher));
        const int facility = atServer<DB_Rsc_Equip>(m_lateLine).e_seq;
        const qsizetype before = m_company.photos().sent().size();

        // The delay has to outlast the manager's whole upload below, so that the technician's
        // photo really is the later one.
        m_network.nextUpload = 20'000;
        QVERIFY(m_workshop.addPhoto("UIPhotoCell", 0, m_folder.filePath("pump.png")));
        QTRY_COMPARE_WITH_TIMEOUT(m_network.nextUpload, 0, RunningApp::patience);
        QVERIFY(m_desk.addPhoto("UIPhotoCell", 0, m_folder.filePath("gauge.png")));
        QVERIFY(m_manager.isGone("LoadingPanel"));
        // The pause is taken anew for each look and ends with it. If it were held throughout the
        // wait, the company would stay paused while the photos are still on their way.
        const auto bothArrived = [&] {
            const auto pause = m_company.pause();
            return m_company.photos().sent().size() == before + 2;
        };
        QVERIFY(QTest::qWaitFor(bothArrived, RunningApp::patience));
        QVERIFY(m_manager.choose("同步") && m_manager.isGone("LoadingPanel"));
        const auto pause = m_company.pause();
        // photosOf() takes no pause itself and relies on the one above. Two is the full number
        // because initTestCase() removed the facility's earlier photos.
        QCOMPARE(photosOf(facility).size(), 2);
    }

    void cleanupTestCase()
    {
        // The apps quit first, so the notes are read after their last requests.
        m_manager.quit();
        m_worker.quit();
        m_technician.quit();
        QStringList notes = m_company.notes();
        // The server has no file for the photo "theirs.png".
        notes.removeIf([](const QString &note) { return note.endsWith("there is nothing"); });
        QCOMPARE(notes, QStringList());
    }

private:
    // Until the next 同步 in the side menu; other synchronisations don't bring the card back.
    void staysAwayAfterASwipe(const QString &card)
    {
        // Each call either finds no node with the card's text and succeeds, or swipes once and
        // reports false. qWaitFor() then calls it again, which repeats the swipe until one takes
        // effect.
        const auto isGone = [&] { // the card ignores touches while it fades in
            for (const QJsonObject &node : m_manager.seen()) {
                if (node["text"] != card)
                    continue;
                // The vertical middle of the card: its top plus half its height. A card at 100
                // with a height of 60 is dragged at 130.
                const double y = node["rect"][1].toDouble() + node["rect"][3].toDouble() / 2;
                m_manager.ask({{"do", "drag"},
                               {"from", QJsonArray{300, y}},
                               {"to", QJsonArray{700, y}},
                               {"seconds", 0.2}});
                return false;
            }
            return true;
        };
        QVERIFY(QTest::qWaitFor(isGone, RunningApp::patience));
        const auto isToldWhy = [this] {
            return m_manager.texts("LoadingPanel").join('\n').contains("」已被刪除，您的紀錄未送出");
        };
        // The inner wait gives one pull time to show the message, and the outer wait repeats the
        // pull if none came.
        const auto pullTells = [&] { // the page may ignore the first touch
            m_desk.pull();
            return QTest::qWaitFor(isToldWhy, 5000 * slowness);
        };
        QVERIFY(QTest::qWaitFor(pullTells, RunningApp::patience));
        // The pull has synchronised and told the user why the edit stays behind, yet the card must
        // not be back.
        QVERIFY(m_manager.isGone("LoadingPanel") && m_desk.shows("新提報") && !m_manager.shows(card, 1));
        const auto syncTells = [&] { // a further touch may close the message
            return m_manager.choose("同步") && QTest::qWaitFor(isToldWhy, 5000 * slowness);
        };
        QVERIFY(QTest::qWaitFor(syncTells, RunningApp::patience));
        // The caller goes on to tap the card, so it has to be visible again here.
        QVERIFY(m_manager.shows(card));
    }

    // Edits the shared line while the network is cut: the last step expects the notice that the
    // edit was saved on the device. An empty photo or text leaves out that step. The chain stops
    // at the first step that fails and returns false.
    bool editLine(RunningApp &app, Pages &pages, const QString &photo, const QString &text)
    {
        return pages.open("排風機震動") && pages.tap("設備") && pages.open("乾粉滅火器") &&
               pages.tap("設備修繕_編輯") && pages.shows("狀況說明") &&
               (text.isEmpty() || pages.fill("狀況說明", text)) &&
               (photo.isEmpty() || pages.addPhoto("UIPhotoCell", 0, m_folder.filePath(photo))) &&
               pages.tap("設備修繕_編輯_確認") && pages.accept("設備修繕 - 編輯") &&
               app.shows("已儲存在此裝置，有訊號時請點「同步」") && app.isGone("LoadingPanel");
    }

    int addReport(const QString &title, Status status)
    {
        const auto pause = m_company.pause();
        DB_Rsc_Post report;
        report.comid = 27;
        report.company_id = 3;
        // Id128 writes 32 hexadecimal digits without braces or hyphens.
        report.threadid = QUuid::createUuid().toString(QUuid::Id128);
        report.f_title = title;
        report.p_from = "青簷物業管理";
        report.p_name = "林淑芬";
        report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
        report.Set_f_statusE(status);
        report.c_date = m_company.tables().now();
        return m_company.tables().add(report).id;
    }
    // The caller must hold a pause.
    QList<DB_Facility_Pic> photosOf(int facility)
    {
        QList<DB_Facility_Pic> photos = m_company.tables().all<DB_Facility_Pic>(27);
        photos.removeIf([&](const DB_Facility_Pic &photo) { return photo.equip_seq != facility; });
        return photos;
    }
    // Plays the part of the colleague. Callers have to name Record, which can't be deduced from
    // the arguments, while Change follows from the lambda.
    template<class Record, class Change> void change(int key, const Change &change)
    {
        const auto pause = m_company.pause();
        m_company.tables().change<Record>(key, change);
    }
    // Returns a copy, which stays usable after the pause has ended. The key must belong to an
    // existing row.
    template<class Record> Record atServer(int key)
    {
        const auto pause = m_company.pause();
        return *m_company.tables().find<Record>(key);
    }

    QTemporaryDir m_folder;
    PracticeCompany m_company;
    // Members are initialised in the order of their declaration, so m_company must stay above
    // m_network, which asks for its address, and the apps above the Pages that refer to them.
    Line m_network{m_company.address()};
    RunningApp m_manager, m_worker, m_technician;
    Pages m_desk{m_manager}, m_site{m_worker}, m_workshop{m_technician};
    int m_closed = 0, m_urgent = 0, m_vendor = 0, m_line = 0, m_sharedLine = 0, m_lateLine = 0;
    QString m_extinguisher; // the title of its card
};

// The test shows no window of its own, so a QCoreApplication is enough.
QTEST_GUILESS_MAIN(tst_Together)
#include "tst_Together.moc"
