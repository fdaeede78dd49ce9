/*
 * Fills in patrol rounds in the running app and compares the result with the practice company's
 * logs, the photos it has received and the SQLite files on the device. preparePumps() reopens
 * today's rounds of one plan before the app signs in, and keeps their keys in m_pumps. A round
 * that is done can't be done again, so the first four steps use up pumps 0 to 4 without sharing
 * one. The steps run in order, and several start on the page where the one before has ended.
 */
#include "Outside.h"
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/sqlite/SQLiteConnection.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QtTest>

// The patrols of a day, from checking a pump to the repair report for a problem.
class tst_Patrols : public Steps {
    Q_OBJECT

    struct Pump {
        QString row;      // the pump's text in lists
        QStringList logs; // the keys of today's rounds, oldest first
    };

private slots:
    void initTestCase()
    {
        // Three colours give three files with different bytes, so the photos that arrive at the
        // server can be told apart.
        for (const Qt::GlobalColor color : {Qt::darkYellow, Qt::darkRed, Qt::darkGreen}) {
            QImage photo(640, 480, QImage::Format_RGB32);
            photo.fill(color);
            m_photos << m_folder.filePath(QString::number(color) + ".png");
            QVERIFY(photo.save(m_photos.last()));
        }
        preparePumps();
        // The steps use the indexes 0 to 4.
        QVERIFY(m_pumps.size() >= 5);
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
        QVERIFY(m_pages.tap("養護巡檢"));
    }
    // Lifts the faults of the step before, which may have failed ahead of its own call of
    // behave().
    void init()
    {
        Steps::init();
        m_company.behave();
    }
    // QtTest calls this after a failed step as well, so there is a picture of the state in which
    // it stopped.
    void cleanup()
    {
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
    }

    void aRound()
    {
        QVERIFY(m_pages.tap("待巡檢") && m_pages.open("機房日巡") && m_pages.open(m_pumps[0].row));
        QVERIFY(m_pages.tap("機房日巡路線圖.pdf"));
        QTRY_VERIFY_WITH_TIMEOUT(m_outside.opened().contains("/datadisk/patrol_check/"),
                                 RunningApp::patience);
        QVERIFY(m_pages.pick("巡檢狀態", "異常") && m_pages.pick("巡檢內容", "割損"));
        QVERIFY(m_pages.pick("＊運轉聲音", "有異音"));
        // 有油漬 is ticked first, yet the answer expected below begins with 乾燥: the order of the
        // ticks must not matter.
        QVERIFY(m_pages.tap("☐ 有油漬") && m_pages.tap("☐ 乾燥"));
        QVERIFY(m_pages.fill("＊出口壓力 (kg/cm²)", "4.5"));
        QVERIFY(m_pages.tap("確認") && m_app.shows("請填寫必填項目"));
        QVERIFY(!m_app.ask({{"do", "type"}, {"text", "12"}})
                     .isEmpty()); // the field without an answer has got the focus
        QVERIFY(m_pages.fill("補充說明", "軸封待換") && m_pages.addPhoto("UIPhotoCell", 0, m_photos[0]));
        // Kept as it was before sending, so that the edit can be compared with it.
        const DB_Patrol_Check_Log before = atServer(m_pumps[0].logs[0]);
        confirm();

        const DB_Patrol_Check_Log log = atServer(before.id);
        // The answers are compared with themselves here, because their content is checked
        // separately below. An 異常 round has the status -1. One confirmed without picking a state
        // gets 1, as pump 3 shows in withoutASignal, and 0 is open.
        expectEdit(m_company, before,
                   {"status=-1", "cause=割損", "answers=" + log.answers, "real_patrol_check_name=lin.shufen",
                    R"(pics=[{"remark":"巡檢","name":"photo"}])"});
        QCOMPARE(log.date, before.date);
        QJsonArray answers;
        // Takes just the answers out of the entries, so the comparison doesn't depend on what else
        // an entry holds. The 12 typed without tapping a field becomes the fourth one.
        for (const QJsonValue &answer : QJsonDocument::fromJson(log.answers.toUtf8()).array())
            answers.append(answer["answer"]);
        QCOMPARE(QJsonDocument(answers).toJson(QJsonDocument::Compact),
                 R"([["有異音"],["4.5"],["乾燥","有油漬"],["12"],["軸封待換"]])");
        QCOMPARE(m_company.photos().sent().size(), 1);
        // The pump's next round today must stay open.
        QCOMPARE(atServer(m_pumps[0].logs[1]).status, 0);

        QVERIFY(m_pages.tap("已巡檢") && m_pages.open("機房日巡") && m_pages.tap(m_pumps[0].row));
        QVERIFY(m_pages.open(log.plan_time + " (異常)") && m_pages.shows(log.plan_time));
        QVERIFY(m_pages.shows("■ 有油漬") && m_pages.shows("☐ 有積水") && m_pages.shows("4.5"));
        QVERIFY(m_pages.goBack() && m_pages.goBack());
    }

    // A colleague completes the round while the form is open. The form can't be saved, but keeps its content.
    void aColleagueIsFaster()
    {
        QVERIFY(m_pages.tap("待巡檢") && m_pages.open("機房日巡") && m_pages.open(m_pumps[1].row));
        QVERIFY(m_pages.fill("＊出口壓力 (kg/cm²)", "5") && m_pages.fill("＊壓力錶編號", "P-3"));
        {
            const auto pause = m_company.pause();
            // Closes the pump's rounds of today, whichever the form has taken. The empty answers
            // are the mark of the colleague: if the form were saved over them, the check below
            // would find other text.
            for (const QString &round : m_pumps[1].logs) {
                m_company.tables().change<DB_Patrol_Check_Log>(round, [](auto &log) {
                    log.status = 1;
                    log.answers = "[]";
                });
            }
            m_company.push().write("lin.shufen", {{"title", "巡檢已完成"}, {"body", ""}});
        }
        m_app.ask({{"do", "notify"}, {"text", "巡檢已完成"}});
        // Waits until the device knows that the round is done. Confirming earlier would test the
        // form against the old state.
        QTRY_COMPARE_WITH_TIMEOUT(statusOnDevice(m_pumps[1].logs[0]), 1, RunningApp::patience);
        const QString refusal = "這次巡檢已有人完成，您填寫的內容仍保留在這裡";
        QVERIFY(m_pages.tap("確認") && m_app.shows(refusal));
        QVERIFY(m_pages.shows("P-3"));
        for (const QString &round : m_pumps[1].logs)
            QCOMPARE(atServer(round).answers, "[]");
        QVERIFY(m_pages.tap("Back") && m_pages.accept("放棄已填寫的內容？"));
        QVERIFY(m_pages.shows("待巡檢項目") && m_pages.goBack());
    }

    // Two rounds and a report are saved without a signal. They are sent after a restart.
    void withoutASignal()
    {
        // The slash occurs in the path of any request, so nothing gets through.
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        // aRound has already sent a photo. These keys are taken out again before the arrived
        // photos are compared.
        const QStringList before = m_company.photos().sent().keys();
        QVERIFY(m_pages.tap("待巡檢") && m_pages.open("機房日巡") && m_pages.open(m_pumps[2].row));
        QVERIFY(m_pages.pick("巡檢狀態", "異常") && m_pages.pick("巡檢內容", "漏洩"));
        answerAndSend(m_photos[1]);
        QVERIFY(m_pages.open("機房日巡") && m_pages.open(m_pumps[3].row));
        answerAndSend(m_photos[2]);
        // The bytes as they wait on the device, one photo for each of the two rounds. The same
        // bytes must arrive after the restart.
        const QList<QByteArray> kept = m_app.photosToSend();
        QCOMPARE(kept.size(), 2);

        QVERIFY(m_pages.tap("已巡檢") && m_pages.open("機房日巡") && m_pages.tick(m_pumps[2].row));
        QVERIFY(m_pages.open("轉發"));
        QVERIFY(m_pages.fill("修繕標題", "泵浦漏水") && m_pages.fill("提報說明", "軸封滴水"));
        QVERIFY(m_pages.tap("確認"));
        QVERIFY(m_pages.shows("離線提報"));
        QVERIFY(m_pages.cards().first().contains("泵浦漏水"));

        // The app gets no chance to save anything at its end, so the rounds and the report must
        // already be on disk.
        m_app.kill();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.tap("已巡檢") && m_pages.open("機房日巡"));
        // The problem has been reported, so after the restart the round must not offer a box to
        // report it again.
        QVERIFY(!hasBox(m_pumps[2]));
        QVERIFY(m_pages.goBack());
        m_company.behave();
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        const QString log = m_pumps[2].logs[0];
        QCOMPARE(atServer(log).cause, "漏洩");
        QCOMPARE(atServer(log).repair_status, 1);
        QCOMPARE(atServer(m_pumps[3].logs[0]).status, 1);
        const auto pause = m_company.pause();
        const auto reports = m_company.tables().all<DB_Rsc_Post>(27);
        QCOMPARE(std::ranges::count(reports, "泵浦漏水", &DB_Rsc_Post::f_title), 1);
        QMap<QString, QByteArray> arrived = m_company.photos().sent();
        arrived.removeIf([&](const auto &photo) { return before.contains(photo.key()); });
        QList<QByteArray> photos = arrived.values();
        // The map gives the photos in the order of their keys, which says nothing about the order
        // in kept. Sorting by content makes the lists comparable.
        std::ranges::sort(photos);
        QVERIFY(photos == kept);
    }

    // The user changes the community while the login is pending. The saved round is sent with the next
    // synchronisation there. The records of both communities don't get mixed.
    void anotherCommunityMeanwhile()
    {
        const auto leave = [this] { // closes the panel while the synchronisation continues
            return !m_app.ask({{"do", "tap"}, {"path", "LoadingPanel/Close"}}).isEmpty() &&
                   m_app.isGone("LoadingPanel");
        };
        // Long enough for the taps up to the change of community, also on a slow machine.
        const double seconds = 15 * slowness;
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.tap("待巡檢") && m_pages.open("機房日巡"));
        QVERIFY(m_pages.open(m_pumps[4].row) && m_pages.fill("＊出口壓力 (kg/cm²)", "6"));
        QVERIFY(m_pages.fill("＊壓力錶編號", "P-4"));
        m_company.misbehave({.path = "rsc/index.php?r=v1/login", .delay = seconds});
        // Started before the request is made. If less than the delay has passed after the change
        // of community, the response can't have come before it.
        QElapsedTimer since;
        since.start();
        // confirm() would wait for the panel to go by itself, and thus for the login.
        QVERIFY(m_pages.tap("確認") && leave());
        QVERIFY(m_app.choose("同步") && leave());
        QVERIFY(m_app.choose("松濤苑"));
        QVERIFY2(since.elapsed() < seconds * 1000, "The response came too early for this test.");
        m_company.behave();
        QVERIFY(m_app.downloads());
        // Waits until the delayed response must have come, and two seconds more for its effects.
        // With a delay of 15 seconds and 9 gone, that is 6000 + 2000 ms. If the time is already
        // over, 2000 ms remain.
        QTest::qWait(std::max(0, int(seconds * 1000 - since.elapsed())) + 2000);
        // Records stored in the wrong community would change at least one of these counts.
        QCOMPARE(facilities("C27"), facilitiesAtServer(27));
        QCOMPARE(facilities("C15"), facilitiesAtServer(15));
        QCOMPARE(atServer(m_pumps[4].logs[0]).status, 1);

        QVERIFY(m_app.choose("翠堤天廈") && m_app.choose("同步"));
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        QCOMPARE(facilities("C27"), facilitiesAtServer(27));
    }

    void futureRoundsCantBeDone()
    {
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.tap("待巡檢"));
        const QDate today = QDate::currentDate(), tomorrow = today.addDays(1);
        QVERIFY(m_pages.tap(today.toString("MM/dd")) && m_app.shows(today.toString("yyyy/MM/dd")));
        QVERIFY(m_pages.pickDay(tomorrow));
        QVERIFY(m_pages.shows(tomorrow.toString("MM/dd")));
        // A tap instead of open(), because the message appears in place of the form. Today's round
        // of this pump is done, but the day chosen here is tomorrow.
        QVERIFY(m_pages.open("機房日巡") && m_pages.tap(m_pumps[4].row));
        QVERIFY(m_app.shows("無法巡檢未來日期"));
        QVERIFY(m_pages.goBack());
    }

    void cleanupTestCase()
    {
        m_app.quit();
        // Whatever the practice company has noted during the steps makes the test fail here.
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    // Finds the pumps of a patrol plan, and marks their rounds of today as open.
    void preparePumps()
    {
        const auto pause = m_company.pause();
        ServerTables &tables = m_company.tables();
        QString plan;
        for (const DB_Patrol_Check &each : tables.all<DB_Patrol_Check>(27)) {
            if (each.item_name == "機房日巡")
                plan = each.id;
        }
        for (const DB_Patrol_Check_Equip_Link &link : tables.all<DB_Patrol_Check_Equip_Link>(27)) {
            const DB_Facility *facility = tables.find<DB_Facility>(link.equip_id);
            // The plan is compared first, so the facility is read just for links of this plan. If
            // no plan was found, m_pumps stays empty and initTestCase stops.
            if (link.patrol_check_main_record_id != plan || facility->replace_group > 0)
                continue;
            auto logs = tables.all<DB_Patrol_Check_Log>(27);
            // Leaves the rounds of this pump for today, by the server's clock.
            logs.removeIf([&](const DB_Patrol_Check_Log &log) {
                return log.patrol_check_equip_record_id != link.id || log.date != tables.now().date();
            });
            std::ranges::sort(logs, {}, &DB_Patrol_Check_Log::created_at);
            // Number and name are joined by two spaces, as the lists show them. hasBox() cuts the
            // number off again at the first space.
            Pump pump{QString("%1  %2").arg(facility->seq).arg(facility->name), {}};
            for (const DB_Patrol_Check_Log &log : logs) {
                pump.logs << log.id;
                tables.change<DB_Patrol_Check_Log>(log.id, [](auto &log) {
                    log.status = 0;
                    log.cause = log.pics = QString();
                });
            }
            m_pumps << pump;
        }
    }
    // Returns a copy, since the pause ends with the method and the record may change afterwards.
    // The key must exist.
    DB_Patrol_Check_Log atServer(const QString &id)
    {
        const auto pause = m_company.pause();
        return *m_company.tables().find<DB_Patrol_Check_Log>(id);
    }
    int facilities(const QString &community) const
    {
        // The communities have separate files, such as C27/rsc.sqlite for 27, so a count here
        // covers one community.
        SQLiteConnection device(m_app.folder() + '/' + community + "/rsc.sqlite");
        return device.ExecuteScalar<int>(SqlBuilder().select("count(*)").from<DB_Facility>("f"));
    }
    int facilitiesAtServer(int community)
    {
        const auto pause = m_company.pause();
        return int(m_company.tables().all<DB_Facility>(community).size());
    }
    int statusOnDevice(const QString &log) const
    {
        SQLiteConnection device(m_app.folder() + "/C27/rsc.sqlite"); // the app is using this file, too
        return device.ExecuteScalar<int>(
            SqlBuilder().select("status").from<DB_Patrol_Check_Log>("l").where("l.id = ?", {log}));
    }
    // Tells whether the pump's row has a box to tick. Texts and boxes are separate nodes, so they
    // are matched by height: a box belongs to the row if its middle is less than half a row, 140,
    // from that of the title. With the title at 700, a box at 690 counts and one at 980, in the
    // next row, doesn't.
    bool hasBox(const Pump &pump)
    {
        double title = 0;
        QList<double> boxes;
        for (const QJsonObject &node : m_app.seen()) {
            const QJsonArray rect = node["rect"].toArray();
            const double middle = rect[1].toDouble() + rect[3].toDouble() / 2;
            // The signs around the number make it match as a whole: pump 1 is searched as ">1 <",
            // which ">11 <" doesn't contain.
            if (node["text"].toString().contains('>' + pump.row.section(' ', 0, 0) + " <"))
                title = middle;
            if (node["path"].toString().endsWith("/Check/Box"))
                boxes << middle;
        }
        constexpr double row = 280;
        return std::ranges::any_of(boxes, [=](double box) { return std::abs(box - title) < row / 2; });
    }
    void answerAndSend(const QString &photo)
    {
        QVERIFY(m_pages.fill("＊出口壓力 (kg/cm²)", "5") && m_pages.fill("＊壓力錶編號", "P-3"));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, photo));
        confirm();
    }
    // Waits for the list and then for the end of the panel, so that callers can look at the server
    // or at the photos still to send.
    void confirm()
    {
        QVERIFY(m_pages.tap("確認") && m_pages.shows("待巡檢"));
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    const Outside m_outside;
    QTemporaryDir m_folder;
    QStringList m_photos;
    PracticeCompany m_company;
    RunningApp m_app;
    // Initialised with m_app and therefore declared after it.
    Pages m_pages{m_app};
    QList<Pump> m_pumps;
};

QTEST_GUILESS_MAIN(tst_Patrols)
#include "tst_Patrols.moc"
