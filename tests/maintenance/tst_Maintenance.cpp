/*
 * Creates the maintenance page on a hand-stepped clock and checks what it lists, ticks and saves
 * while data, filters, months and the clock change. A test stores what it needs on top of the data
 * from init() and then calls reload(), which builds a new page from the tables. The choices in
 * MaintenanceMode are static and survive this, so init() clears the filter. Records that come from
 * others go in through Community::store(), while GetNewDataItems() returns what the user has saved
 * in the test. A save can replace the whole scene, after which root, list() and pager() can't be
 * used.
 */
#include "Community.h"
#include "DeviceClock.h"
#include "Seen.h"
#include "TestDevice.h"
#include "core/tools/TaskHost.h"
#include "maintenance/MaintenanceRoom.h"
#include "maintenance/PageMaintenance.h"
#include "maintenance/findings/Causes.h"
#include "maintenance/findings/Findings.h"
#include "maintenance/findings/UIMaintenanceSchedulePanel.h"
#include "maintenance/schedules/MaintenanceMode.h"
#include "maintenance/schedules/RecordForm.h"
#include "maintenance/schedules/ScheduleView.h"
#include "platform/device/Device.h"
#include "platform/tree/Scenes.h"
#include "shell/ShellTypes.h"
#include "shell/forms/StateRows.h"
#include "shell/pages/InfoCtrl.h"
#include "shell/pages/RegionTable.h"
#include "shell/start/WelcomeController.h"
#include "shell/views/Ticks.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/queries/Facility_Pair_Maintenance.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/views/inter_DB_Facility.h"

// The page with due maintenance: 14 pumps on two floors and a lift, each with a monthly schedule.
class tst_Maintenance : public QObject {
    Q_OBJECT

    static constexpr int pumps = 14, lift = 20, monthly = 1, twin = 2;
    // Read once when the object is created, before a test moves the clock. Tests that move it ask
    // DateTime::now() for the shifted time instead.
    const DateTime now = DateTime::now();
    std::optional<Community> community;
    Ref<Node> root; // null after a save has reloaded the home scene

    // Odd numbers are on floor B1 and even ones on B2, so pump 13 is on B1 and the lift, number
    // 20, on B2. The filter test relies on this.
    static DB_Facility facility(int seq, const QString &name, const QString &system)
    {
        DB_Facility facility;
        facility.seq = seq;
        facility.UUID = QString::number(seq);
        facility.comid = 12;
        facility.name = name;
        facility._class = "1";
        facility.sysname = system;
        facility.floor = seq % 2 ? "B1" : "B2";
        facility.is_del = "0";
        return facility;
    }
    static DB_Facility_Maintenance_Link link(int facility, int schedule)
    {
        DB_Facility_Maintenance_Link link;
        // The link is numbered like its facility. A second link for the same facility needs
        // another seq, as in addTwin(); with the same one it takes the place of the first.
        link.seq = facility;
        link.UUID = QString::number(facility);
        link.equip_seq = facility;
        link.maintain_seq = schedule;
        link.is_del = "0";
        return link;
    }
    // Returns a record for the monthly schedule with the state that the page shows as 正常. Tests
    // set chkstat to "0" for 異常 and change maintain for other schedules.
    static DB_Maintenance_Record record(int seq, int facility, const DateTime &date)
    {
        DB_Maintenance_Record record;
        record.seq = seq;
        // Two records of one facility with the same date get the same UUID, so tests that need
        // both have to set it themselves.
        record.UUID = "r" + QString::number(facility) + date.toString();
        record.equip_seq = facility;
        record.maintain = monthly;
        record.c_date = date;
        record.chkstat = "1";
        return record;
    }

    // Creates the page again, like a reload of the home scene.
    void reload()
    {
        if (root) {
            // The page state is reset while the old nodes still exist, and they are destroyed at
            // once so that seen() can't find their texts next to the new ones.
            PageBase::Reset();
            root->destroyNow();
        }
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        RegionTable::Open(RegionEnum_all::養護巡檢, root.get());
        pass(0.5);
    }
    // Writes the month without a leading zero, as in "執行月份 2031/5".
    static QString label(const DateTime &month)
    {
        return QString("執行月份 %1/%2").arg(month.year()).arg(month.month());
    }
    QString pager() const
    {
        const auto *bar = root->componentBelow<InfoCtrl>();
        // Without a pager on the page the result is an empty string, which makes a comparison fail
        // instead of crashing the test.
        return bar ? Graphics::text(bar->node()->child("Text")) : QString();
    }
    // Raises the click directly, so it works without a tap at the position of the button.
    void turn(const QString &button) const
    {
        root->componentBelow<InfoCtrl>()->node()->child(button)->component<Button>()->onClick.raise();
        pass(0.5);
    }

    // Locks and unlocks the device with no time in between, which gives the page a reason to look
    // at the calendar and the data again.
    static void resume()
    {
        Device::setPaused(true);
        Device::setPaused(false);
        pass(0.5);
    }

    // Gives the last pump a second schedule with the same texts as the first one.
    static void addTwin()
    {
        // Copies the stored schedule, so the original keeps its number. The schedule and its
        // months must be there already, as they are after init().
        auto schedule = *DB_TableBase_rsc::I()->Find<DB_Maintenance_Schedule>("seq", monthly);
        schedule.seq = twin;
        Community::store<DB_Maintenance_Schedule>({schedule});
        auto months = *DB_TableBase_rsc::I()->Find<DB_Maintenance_Month>("pseq", monthly);
        months.pseq = months.mseq = twin;
        Community::store<DB_Maintenance_Month>({months});
        DB_Facility_Maintenance_Link second = link(pumps, twin);
        // Number 14 belongs to the first link of this pump, which has to stay.
        second.seq = 100;
        Community::store<DB_Facility_Maintenance_Link>({second});
    }
    // Null as long as no item is open, which openParts() uses to see whether it has to tap the
    // pump first.
    UIPageLoopMSList *list() const { return root->componentBelow<UIPageLoopMSList>(); }
    void openParts() const // opens the sheet with the schedules of the last pump
    {
        if (!list()) {
            tapText("pump 14");
            pass(0.5);
        }
        tap(list()->BaseCells().first()->transform());
        pass(0.5);
    }
    // The number is the position in the sheet: 0 for the monthly schedule, 1 for its twin. A
    // second tap on the same part removes the tick.
    static void tickPart(int number)
    {
        const auto parts = Stage::root()->componentsBelow<UISelectorCell>();
        // Both parts must be on screen before one is picked by its position.
        QCOMPARE(parts.size(), 2);
        tap(parts[number]->node()->componentBelow<TickBox>()->node());
        pass(0.1);
    }
    // Returns the numbers of the schedules, since the texts of the twins are equal and wouldn't
    // show which one is ticked.
    QList<int> tickedSchedules() const
    {
        QList<int> schedules;
        for (const auto &item :
             Ticks::Chosen<std::shared_ptr<Facility_Pair_Maintenance>>(list()->Metadatas()))
            schedules.append(item->Maintenance_Schedule->seq);
        return schedules;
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
        // The community has to exist before anything is stored.
        community.emplace();
        QList<DB_Facility> facilities;
        QList<DB_Facility_Maintenance_Link> links;
        // Two digits, as in "pump 01", make the order by name the same as the order by number.
        for (int seq = 1; seq <= pumps; ++seq)
            facilities.append(facility(seq, QString("pump %1").arg(seq, 2, 10, QChar('0')), "2"));
        facilities.append(facility(lift, "lift", "3"));
        for (const DB_Facility &each : facilities)
            links.append(link(each.seq, monthly));
        Community::store(facilities);
        Community::store(links);
        DB_Maintenance_Schedule schedule;
        schedule.seq = monthly;
        schedule.itemname = "oil";
        schedule.m_name = "Yongsheng";
        // The first of the four fields is marked for the monthly schedule. aQuarterOfLastYear()
        // marks the second one.
        schedule.period1 = "V,,,";
        Community::store<DB_Maintenance_Schedule>({schedule});
        DB_Maintenance_Month months;
        months.pseq = months.mseq = monthly;
        // The schedule is due in each of the twelve months, so tests can go to another month and
        // still find the pumps there.
        for (int *month : {&months.m1, &months.m2, &months.m3, &months.m4, &months.m5, &months.m6, &months.m7,
                           &months.m8, &months.m9, &months.m10, &months.m11, &months.m12})
            *month = 1;
        Community::store<DB_Maintenance_Month>({months});
        Database::PreventSyncLoop = true; // otherwise the home scene offers the first download
        PageMaintenance::ClearFilter();
    }
    void cleanup()
    {
        // A confirmation that is still under way would go on with data that is removed below.
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        TaskHost::StopAllTasks();
        Scenes::unload("Home"); // loaded by a save
        Clock::step();
        DeviceClock::reset();
        PageBase::Reset();
        // After a save, root is already null and the page has gone with the home scene. The
        // community is removed last because the page reads its data.
        if (root)
            root->destroyNow();
        community.reset();
    }
    void cleanupTestCase() { Stage::close(); }

    void showsWhatIsDue()
    {
        // The lift is done this month, which leaves 14 of the 15 facilities for the first tab and
        // one for the second.
        Community::store<DB_Maintenance_Record>({record(1, lift, now)});
        reload();
        QVERIFY(seen("pump 14") && seen("待養護:1") && !seen("lift") && !seen("待巡檢"));
        QCOMPARE(pager(), "第 1 – 12 筆，共 14 筆");
        tapText("已養護");
        pass(0.5);
        QVERIFY(seen("lift") && seen("正常:1") && seen("異常") && !seen("pump 14"));
        tapText("lift");
        pass(0.5);
        QVERIFY(seen("已養護項目") && seen("轉發"));
    }

    void otherTabIsShownIfTheFirstIsEmpty()
    {
        Community::complete(*DB_TableBase_rsc::I());
        // The keyword leaves only the lift, which is done. The tab 待養護 is therefore empty and the
        // page has to open with the other one.
        MaintenanceMode::FData.Filter_Keyword = "lift";
        Community::store<DB_Maintenance_Record>({record(1, lift, now)});
        reload();
        QVERIFY(seen("lift") && seen("正常:1"));
        tapText("待養護"); // an empty tab can still be selected
        pass(0.5);
        QVERIFY(seen("無資料") && !seen("lift"));
        QCOMPARE(pager(), "沒有結果");
    }

    // One user has found a problem with the lift. Another user, who doesn't know of the problem, has saved
    // 正常 (normal) later. The list still shows the problem.
    void aLaterNormalHidesNoFinding()
    {
        DB_Maintenance_Record finding = record(1, lift, now), later = record(2, lift, now);
        finding.chkstat = "0";
        finding.cause = "漏洩";
        // The date and the facility are the same, so record() has given both records the same
        // UUID.
        later.UUID = "later";
        Community::store<DB_Maintenance_Record>({finding, later});
        reload();
        tapText("已養護");
        pass(0.5);
        QVERIFY(seen("異常:1") && !seen("正常:1"));
        tapText("lift");
        pass(0.5);
        // The strip above the list and the list itself count separately, and both must show the
        // problem.
        QVERIFY(seen("異常:1", PageBase::Target().Row0->node()) && seen("異常:1", list()->node()));
        QCOMPARE(list()->Metadatas().first()->Childs.first()->Text,
                 "<b><color=#ff8c00>未修繕</color></b>oil(<color=#ff0000>異常</color>)");
        tap(PageBase::Target().Row0->node()->componentBelow<TickBox>()->node());
        pass(0.5);
        tapText("轉發");
        pass(0.5);
        const auto item = inter_DB_Facility::GetById(lift, DateTime2(now))->Maintenance().first();
        const Findings findings(DB_Facility_Group("lift", "1", "3"), QList{item});
        // Only record 1 is to be forwarded, not the later normal one with the number 2.
        QCOMPARE(findings.records, QList<int>{1});
        QVERIFY(seen("新提報"));
        ScheduleView::open("養護排程", item, {});
        pass(0.5);
        QVERIFY(seen("漏洩") && seen("<color=#ff3b30>異常</color>"));

        finding.is_del = "1"; // simulates that another user deletes the record
        Community::store<DB_Maintenance_Record>({finding});
        // The findings were collected before the deletion. StillOpen() has to compare them with
        // the current tables and drop the record.
        QVERIFY(findings.StillOpen().records.isEmpty());
    }

    // Items with pending records in the outbox count as done.
    void unsentRecordsCountAsDone()
    {
        DB_Maintenance_Record unsent = record(0, lift, now);
        unsent.UUID.clear();
        // Goes through db_inter like input on this device. Community::store() would not leave the
        // record waiting in the outbox.
        db_inter::Save(unsent);
        reload();
        QVERIFY(seen("pump 14") && !seen("lift"));
        tapText("已養護");
        pass(0.5);
        QVERIFY(seen("lift") && seen("正常:1"));
        tapText("lift");
        pass(0.5);
        // An opened item must find the unsent record too, or it would be listed as done but look
        // empty inside.
        QVERIFY(seen("已養護項目") && !seen("無資料"));
    }

    void choicesOutliveAReload()
    {
        reload();
        // The list starts with the highest pump. Reversed, the first page of 12 holds the lift and
        // pumps 01 to 11, so pump 14 moves to the second page.
        tapText("設備名稱"); // reverses the order of the list
        pass(0.5);
        QVERIFY(seen("lift") && seen("pump 01") && !seen("pump 14"));
        // Turns on the one floor and turns off all other cells. Together with the keyword, this
        // leaves the seven pumps with odd numbers.
        for (const auto &[title, cells] : MaintenanceMode::FData.Filter) {
            for (const auto &cell : cells)
                cell->IsOn = cell->Name == "B1";
        }
        MaintenanceMode::FData.Filter_Keyword = "pump";
        // The change of language must not lose the filter, whose titles and cells are shown
        // translated.
        for (const QString language : {"en", "zhtw"}) {
            Translator::SetLang(language);
            reload();
            QVERIFY(seen("pump 01") && seen("pump 13") && !seen("pump 02") && !seen("lift"));
            // Pump 01 is still ahead of pump 03, so the reversed order has outlived the reload as
            // well.
            QVERIFY(seen("pump 01")->mapToScene({0, 0}).y() < seen("pump 03")->mapToScene({0, 0}).y());
            QVERIFY(MaintenanceMode::FData.RedDot());
        }
        PageMaintenance::ClearFilter();
        reload();
        QVERIFY(seen("pump 14") && !MaintenanceMode::FData.RedDot());
    }

    void causesAreReadInTheUsersLanguage()
    {
        // Matches any character of the Chinese script, so a single word without a translation is
        // enough to fail.
        static const QRegularExpression chinese("\\p{Han}");
        for (const QString &cause : Causes::all + QStringList{"其他", "無異狀"}) {
            Translator::SetLang("en");
            // Names the cause in the output, because the loop alone wouldn't tell which one has
            // failed.
            QVERIFY2(!StateRows::Shown(cause).contains(chinese), qPrintable(cause));
            Translator::SetLang("zhtw");
            QCOMPARE(StateRows::Shown(cause), cause);
        }
    }

    void pagerLeavesAPageThatNoLongerExists()
    {
        reload();
        turn("Right");
        QCOMPARE(pager(), "第 13 – 15 筆，共 15 筆");
        QList<DB_Maintenance_Record> done;
        // Ten of the 15 facilities are done in the previous month. Five remain there, which fit on
        // one page, while the pager still stands on the second.
        for (int seq = 1; seq <= 10; ++seq)
            done.append(record(seq, seq, now.addMonths(-1)));
        Community::store(done);
        const DateTime before = now.addMonths(-1);
        MaintenanceMode::Period.Choose(before.year(), before.month());
        reload();
        // The pager must go back to the first page instead of showing an empty second one.
        QCOMPARE(pager(), "第 1 – 5 筆，共 5 筆");
        QVERIFY(seen(QString("執行月份 %1/%2").arg(before.year()).arg(before.month())));
    }

    void aQuarterOfLastYear()
    {
        DB_Maintenance_Schedule quarterly;
        quarterly.seq = 3;
        quarterly.UUID = "quarterly";
        quarterly.period1 = ",V,,";
        Community::store<DB_Maintenance_Schedule>({quarterly});
        DB_Facility_Maintenance_Link due = link(lift, quarterly.seq);
        // Keeps the monthly link of the lift, which has the number 20.
        due.seq = 100;
        Community::store<DB_Facility_Maintenance_Link>({due});
        const int year = now.year() - 1;
        // 5 November lies in the fourth quarter, which is picked below.
        DB_Maintenance_Record done = record(1, lift, DateTime(year, 11, 5));
        done.maintain = quarterly.seq;
        Community::store<DB_Maintenance_Record>({done});
        // Sets the fields of the picker directly: the kind of period, the year and the number of
        // the quarter.
        auto &picked = MaintenanceMode::Period.DateTimePicker;
        picked.ViewMode = UIMonthPicker::ViewModeEnum::每季;
        picked.Data1.YYYY = year;
        picked.Data1.Num = 4;
        reload();
        QVERIFY(seen(QString("第四季 (%1)").arg(year)) && MaintenanceMode::Period.RedDot());
        // The pumps only have the monthly schedule and don't appear among the quarterly work. The
        // lift is done, so the page shows the tab with finished items.
        QVERIFY(seen("lift") && seen("正常:1") && !seen("pump 14"));
    }

    // An open page changes to the new month, unless the user has selected a month or has opened an item.
    void followsTheCalendarWhileNothingIsOpen()
    {
        const DateTime before = now.addMonths(-1);
        MaintenanceMode::Period.Choose(before.year(), before.month());
        reload();
        // Removes the selection while the page still shows the previous month. That is the state
        // of a page which was open when the month changed.
        MaintenanceMode::Period.Reset();
        tapText("pump 14");
        pass(0.5);
        resume();
        // An open item keeps the page from changing. Going back to the list is what brings the
        // current month.
        QVERIFY(seen("待養護項目"));
        tap(PageBase::Target().StatusGroup->node()->child("Back"));
        pass(0.5);
        QVERIFY(seen(label(now)) && seen("pump 14"));

        MaintenanceMode::Period.Choose(before.year(), before.month());
        reload();
        QVERIFY(seen(label(before)));
        resume();
        QVERIFY(seen(label(before))); // the user has selected this month
        MaintenanceMode::Period.Reset();
        resume();
        QVERIFY(seen(label(now)));

        MaintenanceMode::Period.Choose(before.year(), before.month());
        reload();
        // The selection is removed while another region is in front, so here the change has to
        // happen on the way back, without a resume.
        PageBase::FocusOn(RegionEnum_all::盤點);
        MaintenanceMode::Period.Reset();
        PageBase::FocusOn(RegionEnum_all::養護巡檢);
        pass(0.5);
        QVERIFY(seen(label(now)) && seen("pump 14"));
    }

    // Picking the month that is current anyway must not count as a selection, or the page would
    // stay in May when June begins.
    void theCurrentMonthIsFollowedAfterItWasSelected()
    {
        // A fixed day in the next year, so the test doesn't depend on the date on which it runs.
        const DateTime lastMinute(now.year() + 1, 5, 31, 23, 59);
        DeviceClock::set(lastMinute);
        reload();
        tapText(label(lastMinute));
        pass(0.5);
        tapText("5月");
        pass(0.5);
        // One minute after 23:59 on 31 May it is 1 June.
        DeviceClock::ahead += 60;
        resume();
        // Compares with the moved clock, because the member now still holds the real date.
        QVERIFY(seen(label(DateTime::now())) && !MaintenanceMode::Period.RedDot());
    }

    // The month of a jump is left together with its facility, unless the user has selected the month.
    void isAimedAtAFacility_data()
    {
        QTest::addColumn<bool>("isDone");
        QTest::addColumn<bool>("picksMonth");
        QTest::newRow("done") << true << false;
        QTest::newRow("the user removes the keyword") << false << false;
        QTest::newRow("the user has selected the month") << true << true;
    }
    void isAimedAtAFacility()
    {
        QFETCH(const bool, isDone);
        QFETCH(const bool, picksMonth);
        DB_Maintenance_Month months; // due in one month only, two months ago
        const DateTime due = now.addMonths(-2);
        months.pseq = months.mseq = 2;
        const auto flags = {
            &DB_Maintenance_Month::m1,  &DB_Maintenance_Month::m2,  &DB_Maintenance_Month::m3,
            &DB_Maintenance_Month::m4,  &DB_Maintenance_Month::m5,  &DB_Maintenance_Month::m6,
            &DB_Maintenance_Month::m7,  &DB_Maintenance_Month::m8,  &DB_Maintenance_Month::m9,
            &DB_Maintenance_Month::m10, &DB_Maintenance_Month::m11, &DB_Maintenance_Month::m12};
        // Picks the field by the number of the month: for March, the index is 2 and the field is
        // m3. The other months stay unmarked, so the schedule is due once a year.
        months.*std::data(flags)[due.month() - 1] = 1;
        Community::store<DB_Maintenance_Month>({months});
        DB_Maintenance_Schedule schedule;
        schedule.seq = 2;
        schedule.itemname = "yearly";
        Community::store<DB_Maintenance_Schedule>({schedule});
        // Has the same number as the monthly link of the lift and replaces it. The lift is then
        // due in this one month and nothing is left for it in the current one.
        Community::store<DB_Facility_Maintenance_Link>({link(lift, 2)});
        // Set before the page is created, which then has to find the month in which the lift is
        // due, two months back.
        RegionTable::Entries[RegionEnum_all::養護巡檢].Aim(PageMaintenance::養護, lift);
        reload();
        QVERIFY(seen("lift") && !seen("pump 14"));
        QVERIFY(seen(label(due)));

        if (picksMonth)
            MaintenanceMode::Period.Choose(due.year(), due.month());
        DB_Maintenance_Record done = record(1, lift, due);
        done.maintain = schedule.seq;
        if (isDone)
            Community::store<DB_Maintenance_Record>({done});
        else
            MaintenanceMode::FData.Filter_Keyword.clear();
        reload();
        QVERIFY(seen(label(picksMonth ? due : now)));
        QVERIFY(!seen("lift") && seen("pump 14")); // the pumps are still due
        // No keyword may remain from the jump, or the filter would still be marked as active.
        QVERIFY(!MaintenanceMode::FData.RedDot());
    }

    void everyItemGetsTheSameRecord()
    {
        // Builds the facility anew for the current month and returns its due items, one for each
        // pump here.
        const auto pumpsDue = [this](int seq) {
            return inter_DB_Facility(inter_DB_Facility::GetById(seq)->Facility, DateTime2(now)).Maintenance();
        };
        // The function is called for the record of each item, so both get the same state, cause
        // and photos.
        RecordForm::Save(pumpsDue(1) + pumpsDue(2), now, [](DB_Maintenance_Record &record) {
            record.chkstat = "0";
            record.cause = "漏洩";
            record.SetPics({{"before", ""}, {"after", "/a.jpg"}});
        });
        const auto saved = DB_TableBase_rsc::I()->GetNewDataItems<DB_Maintenance_Record>();
        QCOMPARE(saved.size(), 2);
        for (int i = 0; i < 2; ++i) {
            // The records come in the order of the items: pump 1, then pump 2.
            QCOMPARE(saved[i]->equip_seq, i + 1);
            QCOMPARE(saved[i]->maintain, monthly);
            QCOMPARE(saved[i]->chkstat + saved[i]->cause, "0漏洩");
            // The function above sets no remark, and none may be made up.
            QVERIFY(saved[i]->remark.isNull());
            // The photo without a file name is left out, and only the one with "/a.jpg" is
            // written.
            QCOMPARE(saved[i]->pics, R"([{"remark":"after","name":"/a.jpg"}])");
        }
    }

    void workOfTheLastDayKeepsItsDate_data()
    {
        QTest::addColumn<bool>("isOpen");
        QTest::newRow("the form was open") << true;
        QTest::newRow("the list was open") << false;
    }
    void workOfTheLastDayKeepsItsDate()
    {
        QFETCH(const bool, isOpen);
        // Three minutes after 23:59 it is 00:02 on 1 January. The page gets no pause or resume and
        // so no hint of the new day.
        const auto passMidnight = [] { DeviceClock::ahead += 180; };
        DeviceClock::set(DateTime(now.year() + 1, 12, 31, 23, 59));
        reload();
        tapText("pump 14");
        pass(0.5);
        tap(PageBase::Target().Row0->node()->componentBelow<TickBox>()->node());
        pass(0.5);
        // Here the form only opens after midnight, yet the record must carry the date of the
        // evening. In the other case midnight passes between opening and confirming.
        if (!isOpen)
            passMidnight();
        tapText("送出");
        pass(0.5);
        if (isOpen)
            passMidnight();
        tapText("確認");
        const auto saved = DB_TableBase_rsc::I()->GetNewDataItems<DB_Maintenance_Record>();
        QCOMPARE(saved.size(), 1);
        QCOMPARE(saved[0]->c_date.toString(u"MM-dd HH:mm"), "12-31 23:59");
    }

    // If a machine has two schedules with the same texts, only the ticked one is still ticked after the user
    // returns from the form.
    void onlyWhatWasTickedStaysTicked()
    {
        addTwin();
        reload();
        openParts();
        // Position 1 is the twin, so the loop expects its number and not that of the monthly
        // schedule.
        tickPart(1);
        UIMaintenanceSchedulePanel::Close();
        pass(0.5);
        // Goes to the form and back twice, because the ticks must also survive when they have
        // already been restored once.
        for (int time = 0; time < 2; ++time) {
            QCOMPARE(tickedSchedules(), {twin});
            tapText("送出");
            pass(0.5);
            QVERIFY(seen("養護作業"));
            PageBase::MoveBack();
            pass(0.7);
        }
    }

    void ticksCountAfterTheDeviceWasLocked_data()
    {
        QTest::addColumn<bool>("isDone");
        QTest::newRow("what is due") << false;
        QTest::newRow("findings to forward") << true;
    }
    void ticksCountAfterTheDeviceWasLocked()
    {
        QFETCH(const bool, isDone);
        addTwin();
        QList<DB_Maintenance_Record> findings;
        for (const int schedule : {monthly, twin}) {
            findings.append(record(schedule, pumps, now));
            // Both records have the same pump and date, so they need UUIDs of their own.
            findings.last().UUID = QString::number(schedule);
            findings.last().maintain = schedule;
            findings.last().chkstat = "0";
        }
        if (isDone)
            Community::store(findings);
        reload();
        if (isDone)
            tapText("已養護");
        pass(0.5);
        openParts();
        tickPart(0);
        // The first part must still be ticked after this. The next tap then removes its tick, and
        // only the twin remains. If the resume lost the tick, that tap would set it and the result
        // would contain both.
        resume();
        tickPart(0);
        tickPart(1);
        resume();
        UIMaintenanceSchedulePanel::Close();
        pass(1);
        QCOMPARE(tickedSchedules(), {twin});

        if (isDone)
            return;
        // While this sheet is open, the list doesn't show changes by others.
        openParts();
        // Somebody else finishes the monthly schedule while its part is on screen. The resume must
        // not take it away from under the user's finger.
        Community::store<DB_Maintenance_Record>({findings.first()});
        resume();
        QCOMPARE(list()->Metadatas().first()->Childs.size(), 2);
        UIMaintenanceSchedulePanel::Close();
        pass(1);
        // Closing the sheet lets the list catch up: one part is left, and its tick is the one set
        // before.
        QCOMPARE(list()->Metadatas().first()->Childs.size(), 1);
        QCOMPARE(tickedSchedules(), {twin});
    }

    // Changes by others are downloaded while a group is open. Its last facility has another schedule.
    void whatColleaguesDidMeanwhile()
    {
        QList<DB_Facility> twins;
        // Replaces pumps 1 to 3 by facilities with the same name and system, which the page lists
        // as one group.
        for (const int seq : {1, 2, 3}) {
            twins.append(facility(seq, "twin", "2"));
            twins.last().floor = "B" + QString::number(seq);
        }
        Community::store(twins);
        addTwin();
        // Takes the place of the monthly link of facility 3, so its only schedule is the twin.
        Community::store<DB_Facility_Maintenance_Link>({link(3, twin)});
        reload();
        tapText("twin");
        pass(0.5);
        QVERIFY(seen("待養護:3"));
        DB_Maintenance_Record abnormal = record(1, 1, now);
        abnormal.chkstat = "0";
        // Facility 1 is done by somebody else, but the open group still shows three items when all
        // of them are ticked.
        Community::store<DB_Maintenance_Record>({abnormal});
        const Node *strip = PageBase::Target().Row0->node();
        const auto *all = strip->componentBelow<TickBox>();
        tap(all->node());
        pass(0.5);
        tapText("送出");
        pass(0.5);
        QVERIFY(seen("養護作業"));
        tap(PageBase::Target().StatusGroup->node()->child("Back"));
        pass(0.7);
        // After the return, facilities 2 and 3 are left. The strip is still the node from before,
        // so it has to be updated in place.
        QVERIFY(seen("待養護:2", strip));
        QVERIFY(all->isOn()); // the remaining two facilities are still ticked

        tapText("送出");
        pass(0.5);
        DB_Maintenance_Record done = record(2, 3, now);
        // Facility 3 only has the twin, so a record for the monthly schedule wouldn't count as its
        // work.
        done.maintain = twin;
        // Arrives while the form is open with facilities 2 and 3. Saving therefore has to check
        // once more what is still due.
        Community::store<DB_Maintenance_Record>({abnormal, done});
        QStringList told;
        // The handler writes to a local variable and has to be removed before the function ends.
        // This happens ahead of the checks, which return early if they fail.
        const auto id = WorkMessages::arrived.add([&](const QString &text) { told << text; });
        tapText("確認");
        Clock::step();
        WorkMessages::arrived.remove(id);
        QCOMPARE(told, QStringList("「twin 3」已有人處理，您的「養護」未送出"));
        const auto saved = DB_TableBase_rsc::I()->GetNewDataItems<DB_Maintenance_Record>();
        QCOMPARE(saved.size(), 1);
        // Facility 2 is the only one that nobody else has handled.
        QCOMPARE(saved[0]->equip_seq, 2);
    }
};

QTEST_MAIN(tst_Maintenance)
#include "tst_Maintenance.moc"
