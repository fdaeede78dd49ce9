/*
 * Shows the home scene on a hand-stepped clock, taps what a user would tap, and moves the device
 * clock to see which day, month or form is on screen afterwards. QtTest calls init() before a
 * test, which puts the clock at 19:00 on 31 December 2030, stores the rounds and loads the scene.
 * A test then goes through comeBack(), reads the screen with seen() and reads the new records with
 * saved(). The clock, the user and the picked day are global, so a test that tries both kinds of
 * return has to call cleanup() and init() in between.
 */
#include "Community.h"
#include "DeviceClock.h"
#include "Seen.h"
#include "TestDevice.h"
#include "capture/photos/UIPhotoCell.h"
#include "core/tools/TaskHost.h"
#include "maintenance/MaintenanceRoom.h"
#include "maintenance/PageMaintenance.h"
#include "maintenance/patrol/PatrolMode.h"
#include "maintenance/schedules/MaintenanceMode.h"
#include "platform/device/Device.h"
#include "platform/tree/Scenes.h"
#include "shell/ShellTypes.h"
#include "shell/forms/Confirm.h"
#include "shell/home/HomeController.h"
#include "shell/pages/RegionTable.h"
#include "shell/start/WelcomeController.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Form_Content.h"
#include "storage/records/DB_Patrol_Check_Log.h"

#include <QtTest>

// What users find who return after hours or days, shown with the patrols over the turn of a year. Two
// machines are checked each day.
class tst_Breaks : public QObject {
    Q_OBJECT

    std::optional<Community> community;

    static DateTime at(int day, int hour, int minute = 0) // 31 is the last of December, 1 the next day
    {
        // The day alone decides the year: at(30, 0) is 2030-12-30 00:00 and at(2, 8) is 2031-01-02
        // 08:00. The limit of 15 only has to lie between the days in use.
        return {day > 15 ? 2030 : 2031, day > 15 ? 12 : 1, day, hour, minute};
    }

    // Stores one plan with one question and links both machines to it. Each link gets a log for
    // each day from 30 December to 2 January, so tests can pick days before and after the current
    // one.
    static void storeRounds()
    {
        DB_Patrol_Check plan;
        plan.id = "plan";
        plan.item_name = "round";
        Community::store<DB_Patrol_Check>({plan});
        DB_Patrol_Check_Form_Content question;
        // The links below take their form id from question.id, so both fields need the same text.
        question.id = question.patrol_check_form_id = "form";
        question.extra = R"({"type":"singleText","title":"noise"})";
        Community::store<DB_Patrol_Check_Form_Content>({question});
        for (const auto &[seq, name] : {std::pair(7, "pump"), std::pair(8, "fan")}) {
            DB_Facility facility;
            facility.seq = seq;
            facility.name = facility.UUID = name;
            Community::store<DB_Facility>({facility});
            DB_Patrol_Check_Equip_Link link;
            link.id = link.UUID = name;
            link.patrol_check_main_record_id = plan.id;
            link.patrol_check_form_id = question.id;
            link.equip_id = seq;
            Community::store<DB_Patrol_Check_Equip_Link>({link});
            for (const int day : {30, 31, 1, 2}) {
                DB_Patrol_Check_Log log;
                // Gives ids like "pump31", which differ between the machines and between the days.
                log.id = log.UUID = name + QString::number(day);
                // The id of the link is the name of the machine, which is why saved() can print it
                // as "12-31 pump".
                log.patrol_check_equip_record_id = link.id;
                log.date = at(day, 0);
                Community::store<DB_Patrol_Check_Log>({log});
            }
        }
    }

    static void tapAndWait(const QString &text)
    {
        tapText(text);
        pass(0.5);
    }
    static void openForm(int seq, const QString &name)
    {
        tapAndWait("round");
        tapAndWait(DisplayName2::tagged(QString::number(seq) + ' ', "", name));
        QVERIFY(seen("巡檢作業"));
    }
    static void confirm()
    {
        // The tap only starts the confirmation. Reading the screen or the records has to wait
        // until it is over.
        tapText("確認");
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        pass(0.5);
    }
    static void check(int seq, const QString &name)
    {
        openForm(seq, name);
        confirm();
    }
    static InputField *answer() { return Stage::root()->componentBelow<InputField>(); }
    static QStringList saved() // the days and machines of the checks, as in "12-31 pump"
    {
        QStringList saved;
        for (const auto &log : DB_TableBase_rsc::I()->GetNewDataItems<DB_Patrol_Check_Log>())
            saved.append(log->date.toString(u"MM-dd ") + log->patrol_check_equip_record_id);
        return saved;
    }

    enum Return { Resumed, Watched };
    // Moves the clock to the given time, which may also be earlier. Resumed stands for a device
    // that was locked in the meantime, Watched for one that kept running and gets no signal that
    // time has jumped.
    static void comeBack(const DateTime &time, Return how = Resumed)
    {
        if (how == Resumed)
            Device::setPaused(true);
        // The clock has to change between the two calls of setPaused(), so that the app meets the
        // new time when it resumes.
        DeviceClock::set(time);
        if (how == Resumed)
            Device::setPaused(false);
        else
            Clock::step(60); // a tablet that is never locked
        pass(0.5);
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        enterMaintenance();
        WelcomeController::INIT = true;
        Clock::stepByHand(true);
        Stage::open();
    }
    void init()
    {
        community.emplace();
        Community::grant("dorel", {"equip", "patrol_check"});
        // The tests count their breaks from this moment. A return at 22:50, for example, ends a
        // break of 3 hours and 50 minutes.
        DeviceClock::set(at(31, 19));
        storeRounds();
        Database::PreventSyncLoop = true; // otherwise the home scene offers the first download
        PatrolMode::GOPatrol = true;
        PageBase::OnRegion = RegionEnum_all::養護巡檢;
        OAuthController::LoadSceneAuto();
        pass(0.5);
        tap(QPointF(5, 5)); // the user is there
    }
    void cleanup()
    {
        // Tasks and the scene go first, because they work with the data of the community. What is
        // static is reset by hand, or the next test would start with it.
        TaskHost::StopAllTasks();
        Scenes::unload("Home");
        Clock::step();
        OAuthController::UserSettingInstance().User = {};
        HomeController::Clear();
        community.reset();
        DeviceClock::reset();
    }
    void cleanupTestCase() { Stage::close(); }

    void todayIsListedAfterABreak_data()
    {
        // QtTest calls this function before init(), when there is no scene yet. The rows therefore
        // hold functions, which the test calls later.
        QTest::addColumn<std::function<void()>>("before");
        QTest::addColumn<DateTime>("back");
        QTest::addColumn<QString>("listed");
        using Act = std::function<void()>;
        // Returns a function that picks the day. It captures the day by value because it runs long
        // after pick() has returned.
        const auto pick = [](int day) {
            return [=] {
                PatrolMode::PatrolDateSelected.Choose(at(day, 0));
                // No time passes in this break. It only brings the picked day onto the screen, as
                // the next line checks.
                comeBack(DateTime::now());
                QVERIFY(seen(at(day, 0).toString(u"MM/dd")));
            };
        };
        const auto row = [](const char *name, const Act &before, const DateTime &back,
                            const QString &listed = "01/01") {
            QTest::newRow(name) << before << back << listed;
        };
        row("tomorrow was picked, two days later", pick(1), at(2, 8), "01/02");
        // From 19:00 to 23:30 it is four and a half hours, long enough to drop the picked day
        // although the date is still the same.
        row("tomorrow was picked, the same evening", pick(1), at(31, 23, 30), "12/31");
        row("a view was open", [] { tapAndWait("round"); }, at(1, 7, 30));
        row("an empty form was open", [] { openForm(7, "pump"); }, at(1, 7, 30));
        row(
            "a jump listed one machine",
            [] {
                // The 7 is the number of the pump. After the break both machines must be listed
                // again, so the aim of the jump has to be dropped as well.
                RegionTable::JumpTo(RegionEnum_all::養護巡檢, PageMaintenance::巡檢, 7);
                pass(0.5);
                QVERIFY(seen("待巡檢:1"));
            },
            at(1, 7, 30));
        // The return is 31 hours before the start, so the time that has passed is negative. The
        // new day counts all the same.
        row("the clock was set back", pick(2), at(30, 12), "12/30");
        row(
            "work after midnight for the day before",
            [] {
                comeBack(at(31, 23, 50));
                openForm(7, "pump");
                // Midnight passes without a pause while the form is open. The check still belongs
                // to 12/31, where only the fan is left.
                DeviceClock::set(at(1, 0, 10));
                confirm();
                QVERIFY(seen("12/31") && seen("待巡檢:1"));
            },
            at(1, 7, 30));
    }
    void todayIsListedAfterABreak()
    {
        QFETCH(const std::function<void()>, before);
        QFETCH(const DateTime, back);
        QFETCH(const QString, listed);
        for (const Return how : {Resumed, Watched}) {
            // For the first kind of return, QtTest has already called init().
            if (how == Watched) {
                cleanup();
                init();
            }
            before();
            comeBack(back, how);
            // An open view would show 待巡檢項目. The count of 2 proves that both machines of the new
            // day are listed and unchecked.
            QVERIFY(!seen("待巡檢項目") && seen(listed) && seen("待巡檢:2"));
            check(7, "pump");
            // The date of the record matters as much as the one on screen: for a return on 1
            // January it must be "01-01 pump".
            QCOMPARE(saved().last(), back.toString(u"MM-dd") + " pump");
        }
    }

    void aShortBreakChangesNothing()
    {
        // The three breaks last 3:50, 1:00 and 0:20 hours. None is long enough to drop the picked
        // day or to close the view, even though the last one passes midnight.
        PatrolMode::PatrolDateSelected.Choose(at(2, 0));
        comeBack(at(31, 22, 50));
        QVERIFY(seen("01/02"));
        tapAndWait("round");
        comeBack(at(31, 23, 50));
        tap(QPointF(5, 5));
        comeBack(at(1, 0, 10));
        QVERIFY(seen("待巡檢項目")); // the view is still open
    }

    // Somebody only looks at the device now and then, and never leaves it alone for four hours.
    void aNightWithoutALongBreak()
    {
        for (const Return how : {Resumed, Watched}) {
            if (how == Watched) {
                cleanup();
                init();
            }
            comeBack(at(31, 22, 50), how);
            tapAndWait("round");
            // With the returns before and after the loop, the gaps are 3:50, 0:45, 0:45, 3:30 and
            // 3:40 hours. The tap after each look shows that somebody is there, but the view left
            // open since the evening must still be gone at 7:30.
            for (const DateTime &look : {at(31, 23, 35), at(1, 0, 20), at(1, 3, 50)}) {
                comeBack(look, how);
                tap(QPointF(5, 5));
            }
            comeBack(at(1, 7, 30), how);
            QVERIFY(!seen("待巡檢項目") && seen("01/01") && seen("待巡檢:2"));
            check(7, "pump");
            QCOMPARE(saved().last(), "01-01 pump");
        }
    }

    void aRoundOverMidnightIsFinished()
    {
        comeBack(at(31, 23, 50));
        check(7, "pump");
        tapAndWait("round");
        // Only 40 minutes have passed since the check at 23:50, so the round goes on after
        // midnight.
        comeBack(at(1, 0, 30), Watched);
        QVERIFY(seen("待巡檢項目"));
        comeBack(at(1, 0, 55), Watched); // an hour after the last check, the round counts as given up
        QVERIFY(!seen("待巡檢項目") && seen("01/01") && seen("待巡檢:2"));
    }

    // The month that was looked up in advance is over.
    void theCurrentMonthIsListedAfterABreak()
    {
        tapAndWait("待養護");
        // February is ahead of both dates below. One hour later it is still listed, but after the
        // night it gives way to January, the month of the return.
        MaintenanceMode::Period.Choose(2031, 2);
        comeBack(at(31, 20));
        QVERIFY(seen("執行月份 2031/2"));
        comeBack(at(1, 7));
        QVERIFY(seen("執行月份 2031/1"));
    }

    void aFormWithInputStaysOpen_data()
    {
        QTest::addColumn<bool>("isSaved");
        QTest::addColumn<bool>("isElsewhere");
        QTest::newRow("saved") << true << false;
        QTest::newRow("given up") << false << false;
        QTest::newRow("saved, from another region") << true << true;
        QTest::newRow("given up, from another region") << false << true;
    }
    // The break lasts from 19:00 to 7:30, which closes an empty form. Typed text must keep the
    // form open, also if another region is in front when the user returns.
    void aFormWithInputStaysOpen()
    {
        QFETCH(const bool, isSaved);
        QFETCH(const bool, isElsewhere);
        openForm(7, "pump");
        answer()->setText("low");
        if (isElsewhere) {
            RegionTable::SelectTab(RegionEnum_all::盤點);
            pass(0.5);
        }
        comeBack(at(1, 7, 30));
        if (isElsewhere) {
            // The return must not pull the user back to the region with the form.
            QCOMPARE(PageBase::OnRegion, RegionEnum_all::盤點);
            RegionTable::SelectTab(RegionEnum_all::養護巡檢);
            pass(0.5);
        }
        QVERIFY(seen("巡檢作業"));
        QCOMPARE(answer()->text(), "low");
        if (isSaved) {
            confirm();
            // The form is confirmed on 1 January but keeps the day for which it was opened.
            QCOMPARE(saved(), QStringList("12-31 pump"));
        } else {
            tap(PageBase::Target().StatusGroup->node()->child("Back"));
            pass(1); // until the question takes taps
            tapAndWait("確定");
            pass(0.5);
        }
        // As soon as the input is saved or given up, the list catches up with the new day.
        QVERIFY(!seen("待巡檢項目") && seen("01/01") && seen("待巡檢:2"));
    }

    // The note of a photo is all that the user has typed so far.
    void aNoteStaysOpen()
    {
        openForm(7, "pump");
        tap(Stage::root()->componentBelow<UIPhotoCell>()->node()->child("Note"));
        pass(0.5);
        // Looks for the sheet on each call and returns null if there is none, so the checks after
        // the break don't rely on an old pointer.
        const auto note = [] {
            Node *sheet = Stage::root()->child("Note");
            return sheet ? sheet->componentBelow<InputField>() : nullptr;
        };
        QVERIFY(note());
        note()->setText("behind the pump");
        comeBack(at(1, 7, 30));
        QVERIFY(note() && seen("巡檢作業"));
        QCOMPARE(note()->text(), "behind the pump");
    }

    void aMissedRoundIsNotMixedWithTheNext()
    {
        comeBack(at(31, 22));
        check(7, "pump");
        // The last check was more than two hours ago, so the round of 12/31 is over although the
        // fan is missing. The second check of the pump belongs to 01/01.
        comeBack(at(1, 0, 15));
        check(7, "pump");
        QCOMPARE(saved(), QStringList({"12-31 pump", "01-01 pump"}));
    }

    void anOlderDayIsCaughtUpMachineByMachine()
    {
        PatrolMode::PatrolDateSelected.Choose(at(30, 0));
        // A break of five minutes, which keeps the picked day.
        comeBack(at(31, 19, 5));
        check(7, "pump");
        QVERIFY(seen("12/30") && seen("待巡檢:1"));
        check(8, "fan");
        QCOMPARE(saved(), QStringList({"12-30 pump", "12-30 fan"}));
        // With both machines done, the list leaves 12/30 and shows the current day with its two
        // open checks.
        QVERIFY(seen("12/31") && seen("待巡檢:2"));
    }
};

QTEST_MAIN(tst_Breaks)
#include "tst_Breaks.moc"
