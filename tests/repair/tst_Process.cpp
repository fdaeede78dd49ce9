/*
 * Walks through the steps of a repair report with a local database and no server. Most tests store
 * records, call open() to fill the page and the head with report 1, then tap and compare the
 * screen, the report in memory and the data that waits to be sent. Some tests change the database
 * behind an open dialog, to see that a step based on old data is refused. The page root is shared
 * by all tests, so those that open further pages end with PageBase::Reset().
 */
#include "Community.h"
#include "Seen.h"
#include "TestDevice.h"
#include "platform/input/InputField.h"
#include "repair/process/Acceptances.h"
#include "repair/process/Journals.h"
#include "repair/process/Offers.h"
#include "repair/process/Process.h"
#include "repair/process/WorkOrderView.h"
#include "shell/ShellTypes.h"
#include "shell/pages/PageBase.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/views/inter_DB_Rsc_Journal.h"
#include "ui/notifications/UINotification.h"

#include <QtTest>

// The steps of a vendor who works on a repair report, without a server.
class tst_Process : public QObject {
    Q_OBJECT

    std::optional<Community> community;
    TessaroUI::UIPage *page = nullptr;
    UIInfo *head = nullptr;
    // Counts the calls of OnChanged. A refused step must leave it at 0.
    int changes = 0;

    // A request for acceptance of report 1. It belongs to either a company, as with "30", or a
    // user, as with "lin_1".
    static DB_Rsc_Validate request(int id, const QString &belong)
    {
        DB_Rsc_Validate request;
        request.id = id;
        request.rsc_id = 1;
        request.belong = belong;
        return request;
    }

    // Stores report 1 with its assignment to company 30, the user's own, and shows it. Other
    // records that a test needs on the page have to be stored before this call.
    std::shared_ptr<inter_DB_Rsc_Post> open(int f_status, int progress,
                                            OverviewState side = OverviewState::UserView)
    {
        DB_Rsc_Post report;
        report.id = 1;
        report.threadid = "t1";
        report.f_status = f_status;
        report.UUID = "r";
        DB_Rsc_Vendor_Mapping mapping;
        mapping.id = mapping.rsc_id = 1;
        mapping.assigned_company_id = 30;
        mapping.progress = progress;
        mapping.UUID = "m";
        Community::store<DB_Rsc_Post>({report});
        Community::store<DB_Rsc_Vendor_Mapping>({mapping});
        // Read after both records are stored. The page works on this same object, so tests can see
        // in it what a step has changed.
        const auto R = inter_DB_Rsc_Post::Get_Repair_Record("1");
        Process::fill(
            {.Page = page, .Info = head, .R = R, .Overview = side, .OnChanged = [this] { ++changes; }});
        pass(0.1);
        return R;
    }

    // Confirms the step, and waits until the text is visible. The text appears after the synchronisation has
    // failed, because there is no server.
    static void confirmUntil(const QString &text)
    {
        tapText("確定");
        TestDevice::runUntil([&] { return seen(text) != nullptr; });
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
        Templates::load("_tessaroui/PageRoot")->setParentNode(Stage::root());
    }

    void init()
    {
        community.emplace();
        J_User &user = OAuthController::UserSettingInstance().User;
        user.company_id = 30;
        user.account = "lin_1";
        page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(Stage::root());
        // Created apart from the page, which is why cleanup() destroys both.
        head = UIInfo::Load({});
        changes = 0;
    }

    void cleanup()
    {
        page->node()->destroyNow();
        head->node()->destroyNow();
        community.reset();
    }
    void cleanupTestCase() { Stage::close(); }

    void requestsAcceptanceAgain_data()
    {
        QTest::addColumn<int>("before");
        QTest::addColumn<int>("after");
        QTest::newRow("at work") << 4 << 5;
        // A report that is already closed must not go back to waiting for acceptance, although the
        // request itself is saved.
        QTest::newRow("closed meanwhile") << 6 << 6;
    }
    void requestsAcceptanceAgain()
    {
        QFETCH(int, before);
        DB_Agent self, other;
        self.ausername = "lin_1";
        other.ausername = "wu";
        Community::store<DB_Agent>({self, other});
        // The first belongs to the user's company and the second to their account, which makes
        // two.
        Community::store<DB_Rsc_Validate>({request(1, "30"), request(2, "lin_1"), request(3, "wu")});
        const auto R = open(before, 10);
        const Node *label = seen("施工驗收");
        // The third request is for another user, and isn't counted.
        QVERIFY(label && seen("2"));
        tap(label->parentNode()->child("Button0"));
        pass(0.4);
        // The count on the page includes the new request at once, even though it hasn't been sent.
        confirmUntil("3");
        const auto waiting = DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Validate>();
        QCOMPARE(waiting.size(), 1);
        // Two earlier requests count for this user, so the new one is number 3.
        QCOMPARE(waiting[0]->v_count, 3);
        QTEST(R->Rsc_Post->f_status, "after");
        // The vendor's own progress moves from 10 to 20 in both cases, also where the status of
        // the report stays the same.
        QCOMPARE(R->Vendor_Mapping()->progress, 20);
        QCOMPARE(changes, 1);
    }

    void tapOnTheRowRequestsTheFirstAcceptance()
    {
        // No request is stored here, so the row itself opens the dialog. The test above uses the
        // button of the row.
        open(4, 10);
        tapText("施工驗收");
        pass(0.4);
        QVERIFY(seen("通知社區驗收"));
        // Closes the dialog without saving, so that it doesn't lie over the next test.
        tapText("取消");
        pass(0.4);
    }

    void withoutDocuments()
    {
        const auto R = open(4, 10);
        // Pretends that the documents were fetched and that there are none, which must show an
        // empty page and not an error.
        R->onlineData.signSuccess = true;
        PageBase::FocusOn(RegionEnum_all::修繕);
        const auto *row = Offers::signRow(R, {});
        page->AddChild(row);
        pass(0.1);
        tap(row->node());
        pass(0.5);
        // Searches only the opened pages, so that the same text elsewhere on the stage doesn't
        // count.
        QVERIFY(seen("無資料", PageBase::Target().PageGroup->node()));
        PageBase::Reset();
    }

    void eachVendorHasItsOwnState()
    {
        DB_Rsc_Vendor_Mapping second;
        second.id = 2;
        second.rsc_id = 1;
        // Progress 30 is shown as accepted, while the mapping that open() adds has 10 and is shown
        // as in progress. Both belong to report 1.
        second.progress = 30;
        Community::store<DB_Rsc_Vendor_Mapping>({second});
        const auto R = open(4, 10);
        PageBase::FocusOn(RegionEnum_all::修繕);
        Offers::openVendors(*R);
        pass(0.5);
        QVERIFY(seen("<color=#337ab7>處理中</color>") && seen("<color=#3c763d>驗收通過</color>"));
        PageBase::Reset();
    }

    // A colleague's changes are downloaded while the list of days is open. The day before has a journal, too.
    void aJournalIsReadAgainWhenItOpens()
    {
        DB_Rsc_Works works;
        DB_Rsc_Works_Date slot;
        DB_Rsc_Works_Report journal;
        // All ids and references start at 1, so the journals and the days belong to the same work
        // order of report 1.
        works.id = works.rsc_id = slot.rsc_id = slot.wid = journal.wid = 1;
        Community::store<DB_Rsc_Works>({works});
        const DateTime today = DateTime::now().date();
        for (const DateTime &day : {today.addDays(-1), today}) {
            // Yesterday becomes number 1 and today number 2. After the loop both variables still
            // hold today, and the changes below are therefore made to today's journal.
            ++slot.id;
            ++journal.id;
            slot.date = journal.date = day;
            // The start follows from the id: today's slot has 2, so it begins at 02:00, which
            // gives the 02:00-09:00 expected below.
            slot.start_time = day.addSeconds(slot.id * 3600);
            slot.end_time = day.addSeconds(9 * 3600);
            journal.log = "the day before";
            Community::store<DB_Rsc_Works_Date>({slot});
            Community::store<DB_Rsc_Works_Report>({journal});
        }
        const auto R = open(4, 10);
        page->node()->setActive(false); // it would cover the views
        PageBase::FocusOn(RegionEnum_all::修繕);
        PageBase::Target().PageGroup->AddChild(TessaroUI::UIPage::Load());
        // Looked up at each call, because the page on top changes when a journal opens.
        const auto view = [] { return PageBase::Target().PageGroup->node()->children().last(); };
        // The overview shows the journal as plain text, and the vendor gets a field to edit it.
        for (const OverviewState side : {OverviewState::Overview, OverviewState::UserView}) {
            journal.log = "before";
            Community::store<DB_Rsc_Works_Report>({journal});
            WorkOrderView::open(R, inter_DB_Rsc_Journal::GetById(1), side);
            pass(0.5);
            // Changed after the list has been built. A journal taken from the list's old data
            // would still show "before".
            journal.log = "after";
            Community::store<DB_Rsc_Works_Report>({journal});
            // The last entry of the list is today's.
            tap(view()->componentsBelow<UITextTextIcon>().last()->node());
            pass(0.5);
            const auto *field = view()->componentBelow<InputField>();
            QCOMPARE(field != nullptr, side == OverviewState::UserView);
            QVERIFY(field ? field->text() == "after" : seen("after", view()) != nullptr);
            QVERIFY(seen("02:00-09:00", view()) && !seen("the day before", view()));
        }
        PageBase::Reset();
    }

    void whoHasANumberCanBeCalled()
    {
        DB_Rsc_Works works;
        works.leader = "wu";
        works.version = 2;
        // Nobody called "wu" is known yet, so there is no row at all.
        QVERIFY(!Journals::leader(works));
        auto &people = OAuthController::UserSettingInstance().com_UserRepository.emplace();
        // Builds a new row each time, since the button is set up from the data at that moment. The
        // rows go away with the page.
        const auto canBeCalled = [&] {
            const auto *row = Journals::leader(works);
            page->AddChild(row);
            return row->node()->child("Button0")->active();
        };
        people[12].data["wu"].username = "Wu";
        // The name is enough for a row, but without a number its button stays hidden.
        QVERIFY(!canBeCalled());
        people[12].data["wu"].phone = "0912-406-718";
        QVERIFY(canBeCalled());
    }

    // While the dialog is open, another user does the same step, or the report is assigned to another
    // company. The step is then not saved, and the user is told.
    void stepIsntSavedAfterAChangeByOthers_data()
    {
        // Both vendor cases start with 4, and the manager's with 1. The colleague's change reaches
        // 4 there, so one check of the status fits all three.
        QTest::addColumn<int>("status");
        QTest::addColumn<OverviewState>("side");
        QTest::addColumn<QString>("meanwhile");
        QTest::addColumn<QString>("state");
        QTest::newRow("vendor, a colleague")
            << 4 << OverviewState::UserView << "update DB_Rsc_Vendor_Mapping set progress = 20"
            << "申請驗收";
        QTest::newRow("vendor, another company")
            << 4 << OverviewState::UserView << "delete from DB_Rsc_Vendor_Mapping"
            << "執行";
        QTest::newRow("manager") << 1 << OverviewState::Overview << "update DB_Rsc_Post set f_status = 4"
                                 << "執行";
    }
    void stepIsntSavedAfterAChangeByOthers()
    {
        QFETCH(int, status);
        QFETCH(OverviewState, side);
        QFETCH(QString, meanwhile);
        QStringList told;
        const auto id = WorkMessages::arrived.add([&](const QString &text) { told << text; });
        const auto R = open(status, 0, side);
        tapText("修繕工作確認");
        pass(0.4);
        // Goes straight to the database, so the open dialog and the report in memory know nothing
        // of it until the user confirms.
        DB_TableBase_rsc::I()->Execute({meanwhile});
        tapText("確定");
        pass(0.1);
        // The handler writes to a local list and has to be removed before the test ends.
        WorkMessages::arrived.remove(id);
        QCOMPARE(changes, 0);
        // For the manager this also shows that the report in memory has taken over the other
        // user's change from 1 to 4.
        QCOMPARE(R->Rsc_Post->f_status, 4);
        QVERIFY(!seen("修繕工作確認"));
        QTEST(head->Text(UIInfo::R2), "state");
        QCOMPARE(told.size(), 1);
        // Nothing was put aside for sending.
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(), 0);
        if (side == OverviewState::Overview) {
            // Without a server, the manager's page can't get its documents, and its message would cover the
            // next test.
            TestDevice::runUntil([] { return seen(" 簽呈取得失敗") != nullptr; });
            UINotification::CloseMessage();
            pass(0.5);
        }
    }

    // Others delete the report. The step isn't saved, and the pages don't show its result.
    void aDeletedReport_data()
    {
        QTest::addColumn<int>("status");
        QTest::addColumn<OverviewState>("side");
        QTest::newRow("manager") << 1 << OverviewState::Overview;
        QTest::newRow("vendor") << 4 << OverviewState::UserView;
    }
    void aDeletedReport()
    {
        QFETCH(int, status);
        QFETCH(OverviewState, side);
        const auto R = open(status, 0, side);
        tapText("修繕工作確認");
        pass(0.4);
        // The record stays in the table and is only marked as deleted, so it can still be read
        // when the user confirms.
        DB_TableBase_rsc::I()->Execute({"update DB_Rsc_Post set is_del = 1"});
        confirmUntil("這筆資料已被刪除");
        QVERIFY(!seen("修繕工作確認") && !seen("開啟修繕平台"));
        QCOMPARE(head->Text(UIInfo::R2), "已刪除");
        // The step must not leave its new status in memory either.
        QCOMPARE(R->Rsc_Post->f_status, status);
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(), 0);
    }
};

QTEST_MAIN(tst_Process)
#include "tst_Process.moc"
