/*
 * Exercises the patrol pages and their forms the way a user would, on a stage whose time the tests
 * move on themselves. A typical test grants rights, stores a small set of linked records, opens
 * the page and taps texts, then checks what is visible or which records wait to be sent. The
 * records, the device clock, the signed-in user and the static state of PatrolMode are shared
 * between the tests and the pages, so they have to be set up before the page or form that reads
 * them is opened. init() and cleanup() frame each test with a new community and a new page root.
 */
#include "Community.h"
#include "DeviceClock.h"
#include "Seen.h"
#include "TestDevice.h"
#include "core/tools/TaskHost.h"
#include "maintenance/MaintenanceRoom.h"
#include "maintenance/PageMaintenance.h"
#include "maintenance/findings/ForwardForm.h"
#include "maintenance/patrol/CheckForm.h"
#include "maintenance/patrol/PatrolLogView.h"
#include "maintenance/patrol/PatrolMode.h"
#include "platform/device/Device.h"
#include "platform/tree/Scenes.h"
#include "shell/ShellTypes.h"
#include "shell/forms/Confirm.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/pages/RegionTable.h"
#include "shell/start/WelcomeController.h"
#include "storage/database/DB_NewData.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/queries/Facility_Pair_Patrol.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"

#include <QtTest>

// The patrols of a day, the data saved by their form, and the faults that can be forwarded.
class tst_Patrols : public QObject {
    Q_OBJECT

    using InputStyle = PatrolQuestion::InputStyle;

    // Optional so that init() can build it and cleanup() can end it around each test, while the
    // test object itself lives for the whole run.
    std::optional<Community> community;
    Ref<Node> root; // null after a save has reloaded the home scene

    // Makes a round for the link that store() writes. In these tests status 0 is open, 1 is done
    // without a fault and -1 is a fault; repair_status 1 marks a fault as reported. The date comes
    // from the current time, so a test that needs another day must set DeviceClock before calling
    // this.
    static DB_Patrol_Check_Log log(const QString &id, int status, int repair_status = 0)
    {
        DB_Patrol_Check_Log log;
        log.id = id;
        log.patrol_check_equip_record_id = "link";
        log.date = DateTime::now().date();
        log.status = status;
        log.repair_status = repair_status;
        return log;
    }
    // Writes the chain that the queries follow: a log names the link "link", which names the plan
    // "plan" and facility 7. Returns the first pair found for the current day, or null if there is
    // none, so callers that use the result must pass a log dated today.
    static std::shared_ptr<Facility_Pair_Patrol> store(const QList<DB_Patrol_Check_Log> &logs)
    {
        const auto facility = std::make_shared<DB_Facility>();
        facility->seq = 7;
        facility->name = "pump";
        DB_Patrol_Check plan;
        plan.id = "plan";
        plan.item_name = "round";
        DB_Patrol_Check_Equip_Link link;
        link.id = "link";
        link.patrol_check_main_record_id = plan.id;
        link.patrol_check_form_id = "form";
        link.equip_id = facility->seq;
        Community::store<DB_Facility>({*facility});
        Community::store<DB_Patrol_Check>({plan});
        Community::store<DB_Patrol_Check_Equip_Link>({link});
        Community::store(logs);
        return db_inter::Get_Facility_Pair_Patrol(facility, DateTime::now()).value(0);
    }

    // Built from the number and name that store() gives its facility. Change them together, since
    // the tests find the row by this text.
    static inline const QString rowOfPump = DisplayName2::tagged("7 ", "", "pump");

    void openPage() const
    {
        RegionTable::Open(RegionEnum_all::養護巡檢, root.get());
        pass(0.5);
    }
    // Sends the app to the background and back. Tests call it after changing the clock or the
    // stored records, to let the open page catch up.
    static void resume()
    {
        Device::setPaused(true);
        Device::setPaused(false);
        pass(0.5);
    }

    // Opens the form for a patrol one minute before midnight, and returns to the app after midnight.
    void openFormInMay() const
    {
        // Without this right the page shows the maintenance side even though GOPatrol is set, as
        // onlyWhoMaySeesThem() checks.
        Community::grant("dorel", {"patrol_check"});
        // Must precede the calls of log() below, which take their date from the clock; that way
        // both rounds are due on 05/31.
        DeviceClock::set(DateTime(DateTime::now().year() + 1, 5, 31, 23, 59));
        store({log("first", 0), log("second", 0)});
        PatrolMode::GOPatrol = true;
        openPage();
        QVERIFY(seen("05/31"));
        tapText("round");
        pass(0.5);
        tapText(rowOfPump);
        pass(0.5);
        // Moves the clock on from its current value rather than setting it, which carries 23:59 on
        // 05/31 over into 06/01 while the form is open.
        DeviceClock::ahead += 60;
        resume();
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        enterMaintenance();
        WelcomeController::INIT = true;
        // Time now moves when a test asks for it, through pass(), runUntil() or Clock::step(),
        // which is why the taps are followed by a pass().
        Clock::stepByHand(true);
        Stage::open();
    }
    void init()
    {
        community.emplace();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::養護巡檢);
    }
    // Stops running tasks and removes the pages before the community whose data they show is
    // reset. The user and the filter outlive the pages, so they are cleared here, or the next test
    // would start with them.
    void cleanup()
    {
        TaskHost::StopAllTasks();
        Scenes::unload("Home"); // loaded by a save
        Clock::step();
        if (root)
            root->destroyNow();
        OAuthController::UserSettingInstance().User = {};
        PageMaintenance::ClearFilter();
        community.reset();
        DeviceClock::reset();
    }
    void cleanupTestCase() { Stage::close(); }

    // Grants nothing on purpose: asking for patrols through GOPatrol isn't enough, and the page
    // falls back to maintenance.
    void onlyWhoMaySeesThem()
    {
        store({log("open", 0)});
        PatrolMode::GOPatrol = true;
        openPage();
        QVERIFY(seen("待養護") && !seen("待巡檢"));
    }

    void isAimedAtAFacility()
    {
        Community::grant("dorel", {"patrol_check"});
        store({log("open", 0), log("done", 1)});
        openPage();
        QVERIFY(!seen("round"));
        // Stands in for the tab bar, so that JumpTo() can open the region below this test's root.
        RegionTable::SelectTab = [this](RegionEnum_all region) { RegionTable::Open(region, root.get()); };
        // Facility 8 doesn't exist yet, so the jump to it leaves the page without an aim, while 7
        // is aimed at. The count is 1 both times, because "done" isn't open.
        for (const int facility : {8, 7}) {
            RegionTable::JumpTo(RegionEnum_all::養護巡檢, PageMaintenance::巡檢, facility);
            pass(0.5);
            QVERIFY(seen("待巡檢:1"));
            QCOMPARE(PatrolMode::FData2.IsAimed(), facility == 7); // the other one has no checks
        }

        // Copies the link and the facility that store() wrote and gives them new keys, so that
        // facility 8 gets a round of its own under the same plan.
        auto other = *DB_TableBase_rsc::I()->Find<DB_Patrol_Check_Equip_Link>("id", "link");
        auto fan = *DB_TableBase_rsc::I()->Find<DB_Facility>("seq", 7);
        other.equip_id = fan.seq = 8;
        DB_Patrol_Check_Log due = log("other", 0);
        other.id = other.UUID = due.patrol_check_equip_record_id = "other";
        Community::store<DB_Facility>({fan});
        Community::store<DB_Patrol_Check_Equip_Link>({other});
        // Storing "open" again under its id replaces it, now as done. The count below therefore
        // stays 1, but for a different round: "other" at facility 8 instead of "open" at facility
        // 7.
        Community::store<DB_Patrol_Check_Log>({due, log("open", 1)});
        resume();
        QVERIFY(seen("待巡檢:1")); // only the fan's round is still open
        QVERIFY(!PatrolMode::FData2.RedDot());
    }

    void aDayEndsUnderAnOpenForm()
    {
        openFormInMay();
        // openFormInMay() went two levels deep, by tapping the plan and then the facility. Neither
        // level may switch to the new day; only after the second step back does the page show
        // 06/01, where the rounds of 05/31 are no longer listed.
        for (int open = 0; open < 2; ++open) {
            QVERIFY(!seen("06/01"));
            PageBase::MoveBack();
            pass(0.5);
        }
        QVERIFY(seen("06/01") && !seen("round"));
    }

    // The answers are compared as JSON text, so the order of the keys and the explicit nulls for
    // absent content and tag are part of what is expected.
    void answersDependOnTheTypeOfTheQuestion_data()
    {
        QTest::addColumn<QString>("extra");
        QTest::addColumn<QString>("answer");
        QTest::addColumn<bool>("isMissing");
        QTest::newRow("left alone")
            << R"({"type":"moreText","title":"t"})"
            << R"({"type":"moreText","title":"t","content":null,"answer":[null],"tag":null})" << false;
        // The one row that counts as missing: it is required and its answer is still [null]. An
        // empty list, as in the rows with no options or nothing ticked, passes even with the
        // "require" tag.
        QTest::newRow("required")
            << R"({"type":"range","title":"t","content":["3"],"tag":["require"]})"
            << R"({"type":"range","title":"t","content":["3"],"answer":[null],"tag":["require"]})" << true;
        // A single choice starts with its first option, so it has an answer without any tap.
        QTest::newRow("first option")
            << R"({"type":"singleOption","title":"t","content":["a","b"],"tag":[]})"
            << R"({"type":"singleOption","title":"t","content":["a","b"],"answer":["a"],"tag":[]})" << false;
        QTest::newRow("no options")
            << R"({"type":"singleOption","title":"t","tag":["require"]})"
            << R"({"type":"singleOption","title":"t","content":null,"answer":[],"tag":["require"]})" << false;
        QTest::newRow("nothing ticked")
            << R"({"type":"moreOption","title":"t","content":["a"],"tag":["require"]})"
            << R"({"type":"moreOption","title":"t","content":["a"],"answer":[],"tag":["require"]})" << false;
        QTest::newRow("of a newer form")
            << R"({"type":"7","title":"t"})"
            << R"({"type":"7","title":"t","content":null,"answer":[],"tag":null})" << false;
    }
    void answersDependOnTheTypeOfTheQuestion()
    {
        QFETCH(QString, extra);
        const auto content = std::make_shared<DB_Patrol_Check_Form_Content>();
        content->extra = extra;
        // The question works on the shared content object. Adding it to the form is what puts the
        // initial answer there, so the checks come after addTo().
        const PatrolQuestion question(content);
        SubPage rows("[[巡檢作業]]");
        FormRows form;
        question.addTo(rows, form); // must not throw, even if options are missing or the type is unknown
        pass(0.1);
        QTEST(JsonColumn::text(question.answered()), "answer");
        QTEST(question.isMissing(), "isMissing");
        // Question types without a text field give null here and skip this step. For the others, a
        // lone blank must not change the result: the required range is still missing, the optional
        // text still isn't.
        if (auto *field = rows.page()->node()->componentBelow<InputField>())
            field->setText(" ");
        QTEST(question.isMissing(), "isMissing");
    }

    void ticksKeepTheOrderOfTheOptions()
    {
        const auto content = std::make_shared<DB_Patrol_Check_Form_Content>();
        content->extra = R"({"type":"moreOption","title":"t","content":["a","b","c"]})";
        SubPage rows("[[巡檢作業]]");
        FormRows form;
        PatrolQuestion(content).addTo(rows, form);
        const auto options = rows.page()->node()->componentsBelow<UITextTextXL>();
        // The ticks go from c to a,c to a,b,c, and the second tap on b takes it away again. The
        // result is a,c in the order of the options, not c,a in the order of the taps.
        for (const int tapped : {2, 0, 1, 1})
            options[tapped]->BTN()->onClick.raise();
        // Reads the ticks through a new question object, which works because they are kept in the
        // shared content and not in the question that built the rows.
        QCOMPARE(*PatrolQuestion(content).answered().answer, QStringList({"a", "c"}));
    }

    // If others have already done the rounds, their answers aren't overwritten, and the form remains open.
    void roundsThatColleaguesDid()
    {
        const auto check = store({log("first", 0), log("second", 0)});
        Form::open<CheckForm>(DB_Facility_Group("round", "1", "2"), check, DateTime::now());
        pass(0.5);
        // The form was opened with both rounds still open. These replace them in the database
        // afterwards, so the form holds outdated rounds when it is confirmed.
        QList<DB_Patrol_Check_Log> done{log("first", -1), log("second", -1)};
        for (DB_Patrol_Check_Log &each : done)
            each.answers = "theirs";
        Community::store(done);
        tapText("確認");
        pass(0.5);
        QVERIFY(seen("巡檢作業") && !PatrolMode::GOPatrol);
        QVERIFY(DB_TableBase_rsc::I()->GetNewDataItems<DB_Patrol_Check_Log>().isEmpty());
    }

    // Of the five rounds just "bad" qualifies: "open" and "good" aren't faults, "reported" has
    // repair_status 1, and "waits" is named in a report that is saved but not yet sent.
    void onlyUnreportedFaultsCanBeReported()
    {
        const auto check =
            store({log("open", 0), log("good", 1), log("bad", -1), log("reported", -1, 1), log("waits", -1)});
        DB_Rsc_Post_NewPost report;
        report.Set_list_ids({"waits"});
        db_inter::Save(report);
        // The same pair is passed twice to check that its facility is listed once. The logs are
        // compared as sets, which ignores their order and repetition.
        const Findings findings(DB_Facility_Group("round", "1", "2"), QList{check, check});
        QCOMPARE(findings.facilities, QList<int>{7});
        QCOMPARE(QSet<QString>(findings.logs.begin(), findings.logs.end()), QSet<QString>{"bad"});
        QCOMPARE(findings.StillOpen().facilities, QList<int>{7});
        // The findings object was made before this change, so StillOpen() has to look at the
        // stored records again to come out empty.
        Community::store<DB_Patrol_Check_Log>({log("bad", -1, 1)}); // another user has reported the fault
        QVERIFY(findings.StillOpen().facilities.isEmpty());
    }

    // The text is matched with its colour tags, so this checks that the fault is highlighted and
    // not just mentioned.
    void aFaultIsShownInItsRecord()
    {
        const auto check = store({log("bad", -1)});
        PatrolLogView::open("[[巡檢紀錄]]", check->Facility, check->Patrol_Records.first(), {});
        pass(0.5);
        QVERIFY(seen("<color=#800000>異常</color>") && seen("異常原因"));
    }

    // A colleague has recorded findings on this device, which aren't sent yet. After another user has
    // forwarded them, they still belong to the colleague, who is told if they can't be sent.
    void aForwardedFindingKeepsItsAuthor_data()
    {
        QTest::addColumn<bool>("isPatrol");
        QTest::newRow("patrol") << true;
        QTest::newRow("maintenance") << false;
    }
    void aForwardedFindingKeepsItsAuthor()
    {
        QFETCH(const bool, isPatrol);
        J_User &user = OAuthController::UserSettingInstance().User;
        user.username = "林淑芬";
        user.sex = 1;
        const DB_Facility_Group group("round", "1", "2");
        DB_Patrol_Check_Log round = log("bad", 0);
        // Needed to find the unsent entry at the end, where UUID2 is compared with the UUID of the
        // record.
        round.UUID = "patrol";
        const auto check = store({round});
        const auto found = check->Patrol_Records.first();
        // The database holds the round as open; the fault exists just in this local change, and
        // saving it creates the unsent entry that forwarding must later update.
        found->status = -1;
        db_inter::Save(*found);
        const auto maintenance = std::make_shared<Facility_Pair_Maintenance>();
        maintenance->Facility = check->Facility;
        maintenance->_yyyyMM = DateTime2(DateTime::now());
        maintenance->Maintenance_Records = {std::make_shared<DB_Maintenance_Record>()};
        DB_Maintenance_Record &record = *maintenance->Maintenance_Records.first();
        record.seq = 5;
        record.c_date = DateTime::now();
        Community::store<DB_Maintenance_Record>({record});
        // Set after the record was stored above, so that, as with the patrol, the finding is part
        // of the unsent change alone.
        record.chkstat = "0";
        record.UUID = "maintenance";
        db_inter::Save(record);
        Database &database = *DB_TableBase_rsc::I();
        // Hands both unsent entries to a colleague. This has to come after the two calls of Save()
        // and before the form is opened, since the user signed in above is the one who forwards.
        database.Execute({R"(update "DB_NewData" set "Account" = 'chen.zhihao')"});

        Form::open<ForwardForm>(isPatrol ? Findings(group, QList{check})
                                         : Findings(group, QList{maintenance}));
        pass(0.5);
        QVERIFY(seen("<color=#337ab7><b>林淑芬</b></color> 先生"));
        for (InputField *field : root->componentsBelow<InputField>())
            field->setText("漏水");
        tapText("確認");
        QCOMPARE(database.GetNewDataItems<DB_Rsc_Post_NewPost>().size(), 1);
        // Forwarding has to write the new state into the entry that was already waiting. The field
        // is repair_status for a patrol and repair_state for maintenance, and the account must
        // still be the colleague's.
        const auto entry = database.Find<DB_NewData>("UUID2", isPatrol ? found->UUID : record.UUID);
        QVERIFY2(entry->Content.contains(isPatrol ? R"("repair_status":1)" : R"("repair_state":1)"),
                 qPrintable(entry->Content));
        QCOMPARE(entry->Account, "chen.zhihao");
    }

    // If a plan contains a machine twice, only the ticked row is still ticked after the user returns from the
    // form.
    void onlyWhatWasTickedStaysTicked()
    {
        Community::grant("dorel", {"patrol_check"});
        store({log("first", -1)});
        auto link = *DB_TableBase_rsc::I()->Find<DB_Patrol_Check_Equip_Link>("id", "link");
        // A copy under another id but with the same plan and facility, which puts machine 7 into
        // the plan twice. Each link gets one faulty round.
        link.id = "again";
        Community::store<DB_Patrol_Check_Equip_Link>({link});
        DB_Patrol_Check_Log second = log("second", -1);
        second.patrol_check_equip_record_id = link.id;
        Community::store<DB_Patrol_Check_Log>({second});
        PatrolMode::GOPatrol = true;
        openPage();
        tapText("已巡檢");
        pass(0.5);
        QVERIFY(seen("異常:2"));
        tapText("round");
        pass(0.5);
        const auto *list = root->componentBelow<UIPageLoopMSList>();
        // The top row adds up both faults, while the list keeps one row per link with one fault
        // each. Machine 7 isn't merged into a single row.
        QVERIFY(seen("異常:2", PageBase::Target().Row0->node()) && seen("異常:1", list->node()));
        // Reads the ticks from the data behind the list instead of its cells, so it can be called
        // again once the user is back from the form.
        const auto ticks = [list] {
            QList<bool> ticks;
            for (const auto &row : list->Metadatas())
                ticks.append(row->IsOn);
            return ticks;
        };
        tap(list->BaseCells().at(1)->transform()->componentBelow<TickBox>()->node());
        pass(0.1);
        QCOMPARE(ticks(), QList({false, true}));
        tapText("轉發");
        pass(0.5);
        QVERIFY(seen("新提報"));
        PageBase::MoveBack();
        pass(0.7);
        QCOMPARE(ticks(), QList({false, true}));
    }

    // Each save reloads the home scene, which creates the page anew.
    void oneRoundAfterTheOther()
    {
        Community::grant("dorel", {"equip", "patrol_check"});
        store({log("first", 0), log("second", 0)});
        PatrolMode::GOPatrol = true;
        Database::PreventSyncLoop = true; // otherwise the home scene offers the first download
        OAuthController::LoadSceneAuto();
        pass(0.5);
        // The number of unsent rounds expected after each turn: the first turn saves one round,
        // the second must reach the other one and not save the same again. Since the page is new
        // in each turn, texts are looked up afresh and no node is kept.
        for (const int saved : {1, 2}) {
            tapText("round");
            pass(0.5);
            tapText(rowOfPump);
            pass(0.5);
            tapText("確認");
            TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
            pass(0.5);
            QCOMPARE(DB_TableBase_rsc::I()->GetNewDataItems<DB_Patrol_Check_Log>().size(), saved);
        }
    }

    // The first of two rounds is saved after midnight, when those of the new day are due as well.
    void aNightRoundIsFinishedFirst_data()
    {
        // Each row gives the time of the save, what happens before the user returns to the app,
        // and the day that the page should then list.
        QTest::addColumn<DateTime>("saved");
        QTest::addColumn<std::function<void()>>("later");
        QTest::addColumn<QString>("listed");
        const int year = DateTime::now().year() + 1;
        const DateTime before(year, 5, 31, 23, 58), after(year, 6, 1, 0, 1);
        // The inner function copies year, hour and minute, because it runs in the test, long after
        // this function has returned.
        const auto at = [year](int hour, int minute) {
            return [=] { DeviceClock::set(DateTime(year, 6, 1, hour, minute)); };
        };
        const auto row = [](const char *name, const DateTime &saved, const std::function<void()> &later,
                            const QString &listed) { QTest::newRow(name) << saved << later << listed; };
        // The limit is an hour after the save. Saved at 00:01, a return at 01:00 is 59 minutes
        // later and keeps 05/31; at 01:02 it is 61 minutes and the new day is shown. Saved at
        // 23:58, a return at 00:02 is just 4 minutes later.
        row("within an hour", after, at(1, 0), "05/31");
        row("an hour later", after, at(1, 2), "06/01");
        row("saved just before midnight", before, at(0, 2), "05/31");
        row("next morning", before, at(8, 0), "06/01");
        row(
            "colleagues finish it", after,
            [] {
                DB_Patrol_Check_Log second = log("second", 1);
                // Runs after midnight, so one day back is 05/31. With this round done nothing is
                // left of the old day, and the page moves on without waiting for the hour to end.
                second.date = DateTime::now().date().addDays(-1);
                Community::store<DB_Patrol_Check_Log>({second});
            },
            "06/01");
        row(
            "the user selects the new day", after,
            [] { PatrolMode::PatrolDateSelected.Choose(DateTime::now().date()); }, "06/01");
    }
    void aNightRoundIsFinishedFirst()
    {
        QFETCH(const DateTime, saved);
        QFETCH(const std::function<void()>, later);
        QFETCH(const QString, listed);
        Community::grant("dorel", {"equip", "patrol_check"});
        DeviceClock::set(DateTime(saved.year(), 5, 31, 23, 50));
        // Gives the new day an open round too. After the save each day has one left, so the count
        // is 1 either way and it is the date that tells which day is listed.
        DB_Patrol_Check_Log tomorrow = log("tomorrow", 0);
        tomorrow.date = tomorrow.date.addDays(1);
        store({log("first", 0), log("second", 0), tomorrow});
        PatrolMode::GOPatrol = true;
        Database::PreventSyncLoop = true; // otherwise the home scene offers the first download
        OAuthController::LoadSceneAuto();
        pass(0.5);
        tapText("round");
        pass(0.5);
        tapText(rowOfPump);
        pass(0.5);
        // Set while the form is open, because the saved round must carry the time of the
        // confirmation and not 23:50, when the form was opened.
        DeviceClock::set(saved);
        tapText("確認");
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        pass(0.5);
        const auto round = DB_TableBase_rsc::I()->GetNewDataItems<DB_Patrol_Check_Log>().value(0);
        QCOMPARE(round->plan_time.left(5), saved.toString(u"HH:mm"));
        QCOMPARE(round->updated_at.toString(u"MM-dd HH:mm"), saved.toString(u"MM-dd HH:mm"));
        // Directly after the save the old day is still listed, even if the save happened at 00:01
        // on 06/01.
        QVERIFY(seen("05/31") && seen("待巡檢:1"));
        later();
        resume();
        QVERIFY2(seen(listed) && seen("待巡檢:1"), qPrintable(PatrolMode::PatrolDateSelected.Text()));
    }

    void aFormBelongsToItsDay()
    {
        openFormInMay();
        // Meanwhile, another user has filled in the first round, and a third round was added.
        QList<DB_Patrol_Check_Log> rounds{log("first", -1), log("third", 0)};
        // The clock already stands at 06/01 here, so the rounds are dated back to 05/31, the day
        // of the form.
        for (DB_Patrol_Check_Log &each : rounds)
            each.date = DateTime::now().date().addDays(-1);
        Community::store(rounds);
        // No time passes between the two taps. The first saves "second", the next open round since
        // "first" is taken; the other tap must save nothing.
        tap(seen("確認"));
        tapText("確認"); // a second tap in the same frame doesn't fill in the third round
        const auto saved = DB_TableBase_rsc::I()->GetNewDataItems<DB_Patrol_Check_Log>();
        QCOMPARE(saved.size(), 1);
        QCOMPARE(saved[0]->id, "second");
        // The round keeps the day it was due, although it is confirmed on 06/01.
        QCOMPARE(saved[0]->date.toString(u"MM-dd HH:mm"), "05-31 00:00");
        QVERIFY(saved[0]->cause.isEmpty() && !saved[0]->cause.isNull()); // null texts aren't sent
    }
};

// Supplies main(). The moc file has to be included below because a class with Q_OBJECT is declared
// in this source file and not in a header.
QTEST_MAIN(tst_Patrols)
#include "tst_Patrols.moc"
