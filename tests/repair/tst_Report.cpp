/*
 * Runs the repair pages on a stage with records from a local store and checks what the user sees
 * after taps, turns of the screen and the passing of time. Before each test, init makes a new
 * Community with one report and its reply, and cleanup drops it. A test stores further rows and
 * grants permissions before it opens a page, because the page is built from them. It then lets the
 * hand-driven clock run with pass() and looks for texts in the tree. The region, the device clock
 * and the orientation are shared by the tests, so a test that changes them has to put them back.
 */
#include "Community.h"
#include "DeviceClock.h"
#include "NewReport.h"
#include "Seen.h"
#include "TestDevice.h"
#include "capture/labels/UIQR.h"
#include "platform/device/Device.h"
#include "repair/RepairRoom.h"
#include "repair/board/UIMessagePanel.h"
#include "shell/ShellTypes.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/lists/UIPageLoopRepair.h"
#include "shell/pages/RegionTable.h"
#include "shell/start/WelcomeController.h"
#include "shell/views/RecordViews.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/display/UIInfo.h"

#include <QQuickWindow>

// Repair reports and their list, without a server.
class tst_Report : public QObject {
    Q_OBJECT

    std::optional<Community> community;

    // A report has its own thread and an empty parent. A reply has an empty thread and names the
    // report's thread as its parent, as the second row in init does with "t1". The text serves as
    // title, name and content, so a test can find the row by it.
    static DB_Rsc_Post post(int id, const QString &thread, const QString &parent, const QString &text)
    {
        DB_Rsc_Post post;
        post.id = id;
        post.UUID = QString::number(id);
        post.comid = 12;
        post.threadid = thread;
        post.parent_id = parent;
        post.f_status = int(DB_Rsc_Post::f_statusEnum::新件);
        post.f_type = 2;
        post.f_title = post.p_name = text;
        post.p_userid = "somebody";
        // The text enters the JSON unescaped, so it must not contain quotes or backslashes. "leak"
        // gives {"f_content":"leak"}.
        post.extra = "{\"f_content\":\"" + text + "\"}";
        return post;
    }

    // Opens the page with 41 reports.
    static void openList()
    {
        J_Agent::ControllerPerms permissions;
        // The key that the view requires and the key granted below are the same text, so change
        // them together.
        permissions.RscController.insert("view", {"post.view"});
        SettingFile::Setting<MainSetting>().route_permission_define = permissions;
        Community::grant("rsc", {"post.view"});
        QList<DB_Rsc_Post> posts;
        // The ids 10 to 49 give 40 reports, and "leak" from init is the 41st. Its reply doesn't
        // count. Rows that a test stores beforehand come on top of these.
        for (int i = 10; i < 50; ++i)
            posts.append(post(i, QString("t%1").arg(i), {}, QString("lamp %1").arg(i)));
        Community::store(posts);
        PageBase::OnRegion = RegionEnum_all::修繕;
        OAuthController::LoadSceneAuto();
        pass(0.7);
        UILoadingPanel::KillSelf();
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        enterRepair();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        // emplace would destroy an earlier Community before it makes the new one, so two never
        // exist at once.
        community.emplace();
        Community::complete(*DB_TableBase_rsc::I());
        J_User &user = OAuthController::UserSettingInstance().User;
        // Other tests rely on these two values: the company is the one in the mapping of
        // takesCollectedFacilities, and the account is the leader of the work orders in
        // workOrdersAreThoseOfTheDay.
        user.company_id = 30;
        user.account = "lin_1";
        Community::store<DB_Rsc_Post>({post(1, "t1", {}, "leak"), post(2, {}, "t1", "seen")});
    }
    void cleanup() { community.reset(); }
    void cleanupTestCase() { Stage::close(); }

    // Opens a report from a list that belongs to another region's page, visits its tabs and goes
    // back. Afterwards the title "pumps" and the list must be visible again, and the callback must
    // have run exactly once.
    void opensAboveAnotherRegion()
    {
        DB_Rsc_Post report = post(1, "t1", {}, "leak");
        report.c_date = DateTime(2026, 3, 4, 5, 6);
        // All four dates are one day after the creation date, 2026-03-05 05:06. The panel must
        // show 2026-03-04 05:06, so it can't pass with one of the others.
        report.e_date = report.scheduled_completion_date = report.real_completion_date = report.sync_time =
            report.c_date.addDays(1);
        report.p_name = "Lin";
        // The content differs from the title "leak", so the check below can tell the two apart.
        report.extra = R"({"f_content":"water"})";
        Community::store<DB_Rsc_Post>({report});
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::資產設備);
        const PageBase::UIViewGroup &views = PageBase::Target();
        views.StatusGroup->AddTitle("pumps");
        auto *list = UIPageLoopRepair::Load();
        views.PageGroup->AddChild(list);
        PageBase::FillNullItem();
        int backs = 0;
        RecordViews::Reports({inter_DB_Rsc_Post::Get_Repair_Record("1")}, list, [&] { ++backs; });
        pass(0.5);
        tapText("leak");
        pass(0.5);
        QVERIFY(seen("提報內容"));
        QCOMPARE(Stage::root()->componentBelow<UIInfo>()->Text(UIInfo::R4), "2026-03-04 05:06");
        // The page that was opened last is the last child of the group. The search is limited to
        // it because the list in the same group has a card with "leak" too.
        const Node *page = views.PageGroup->node()->children().last();
        QVERIFY(seen("leak", page) && seen("water", seen("提報內容", page)->parentNode()));
        const auto opens = [](const QString &tab, const QString &text) {
            tapText(tab);
            pass(0.5);
            return seen(text) != nullptr;
        };
        QVERIFY(opens("留言板", "seen"));
        QVERIFY(opens("流程", "開啟修繕平台"));
        // No facility was added to this report, so its tab has only the text for an empty list.
        QVERIFY(opens("設備", "無資料"));

        tap(views.StatusGroup->node()->child("Back"));
        pass(0.5);
        QCOMPARE(backs, 1);
        QVERIFY(seen("pumps") && seen("leak") && !seen("留言板"));
        PageBase::Reset();
        root->destroyNow();
    }

    void aReplyNeedsMoreThanBlanks()
    {
        UIMessagePanel::Load(nullptr, *inter_DB_Rsc_Post::Get_Repair_Record("1"), {}, true);
        pass(0.5);
        // The input field is found through its caption: both are below the same parent.
        auto *content = seen(ChoiceRow::label("[[內容]]", true))->parentNode()->componentBelow<InputField>();
        const auto *send = seen("送出")->componentAbove<Button>();
        // The first element is written as std::pair so that the list's type can be deduced; the
        // second can then be plain braces. A space with a line break keeps the button disabled,
        // while "seen" enables it.
        for (const auto &[text, canSend] : {std::pair(" \n", false), {"seen", true}}) {
            content->setText(text);
            QCOMPARE(send->interactable(), canSend);
        }
        // A reply that is hidden from residents isn't sent at once: a question comes first. The
        // test cancels it, which leaves the reply panel open, so the panel is destroyed by hand.
        tapText("對住戶隱藏");
        tapText("送出");
        pass(0.5);
        QVERIFY(seen("此留言不對住戶顯示\n是否送出留言？"));
        tapText("取消");
        pass(0.5);
        Stage::root()->child("ReplyPanel")->destroyNow();
    }

    // The user opens the app again on the next day, and then selects the day after it.
    void workOrdersAreThoseOfTheDay()
    {
        J_Agent::ControllerPerms permissions;
        permissions.RscController.insert("view-task", {"post.work"});
        SettingFile::Setting<MainSetting>().route_permission_define = permissions;
        Community::grant("rsc", {"post.work"});
        // On 31 May the next day is also in another month. DateTime::now() follows this clock, so
        // the slots made below are on 1 June of the same year.
        DeviceClock::set(DateTime(DateTime::now().year() + 1, 5, 31, 17, 0));
        QList<DB_Rsc_Works> orders(2);
        orders[0].id = 31;
        orders[1].id = 32;
        orders[0].leader = orders[1].leader = "lin_1";
        QList<DB_Rsc_Works_Date> days(20);
        // Twenty slots get the ids 1 to 20, all for order 31 on 1 June. The last one is then moved
        // to order 32 on 2 June, which leaves 19 on 1 June, a list long enough to be scrolled by
        // 500.
        for (DB_Rsc_Works_Date &slot : days) {
            // The index comes from the distance between addresses, which works because a QList
            // stores its elements contiguously. The first slot gets 0 + 1 = 1.
            slot.id = int(&slot - days.data()) + 1;
            slot.UUID = QString::number(slot.id);
            slot.wid = orders[0].id;
            slot.rsc_id = 1;
            slot.date = DateTime::now().date().addDays(1);
        }
        // This is a reference into the list, so the changes have to be made before the list is
        // stored.
        DB_Rsc_Works_Date &last = days.last();
        last.wid = orders[1].id;
        last.date = last.date.addDays(1);
        // The date stands for midnight, so 8 * 3600 seconds later is 08:00. The page must show
        // "08:00-09:00" for this slot.
        last.start_time = last.date.addSeconds(8 * 3600);
        last.end_time = last.date.addSeconds(9 * 3600);
        Community::store(orders);
        Community::store(days);
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        RegionTable::Open(RegionEnum_all::修繕, root);
        pass(0.5);
        tapText("派工單列表");
        pass(0.5);
        // There is no slot on 31 May, so there is no button for a QR code either.
        QVERIFY(seen("05/31") && !seen("顯示QR"));
        // 15 hours after 17:00 on 31 May is 08:00 on 1 June.
        DeviceClock::ahead += 15 * 3600;
        // The page moves on to the new day when the app resumes, so the device is paused and then
        // continued.
        const auto resume = [] {
            Device::setPaused(true);
            Device::setPaused(false);
            pass(0.5);
        };
        resume();
        QVERIFY(seen("06/01") && seen("顯示QR"));
        auto *list = seen("顯示QR")->componentAbove<ScrollView>();
        list->setOffset({0, 500});
        resume();
        QCOMPARE(list->offset().y(), 500.0); // the user continues where they were
        tapText("06/01");
        pass(0.5);
        const Node *day = seen("2")->parentNode();
        // The calendar marks the day because order 32 has a slot on it.
        QVERIFY(day->child("Mark")->active());
        tap(day);
        pass(0.5);
        QVERIFY(seen("06/02") && seen(last.date.toString(u"yyyy-MM-dd")) && seen("08:00-09:00"));
        // The panel is removed after the picture is taken, so the next picture shows only the code
        // that is loaded next.
        const auto shownCode = [] {
            pass(0.5);
            const QImage screen = Stage::window()->grabWindow();
            Stage::root()->componentBelow<UIQR>()->node()->destroyNow();
            return screen;
        };
        tapText("顯示QR");
        const QImage code = shownCode();
        // The code must hold the id of the order, 32, and not that of the slot, 20. In Base64 "32"
        // is "MzI=", so the text is "rsc_work:MzI=". Both pictures show the same page behind the
        // panel, so equal pictures mean equal codes.
        UIQR::Load("rsc_work:" + QByteArray("32").toBase64());
        QVERIFY(code == shownCode());
        // The clock would otherwise stay ahead in the tests that follow.
        DeviceClock::reset();
        PageBase::Reset();
        root->destroyNow();
    }

    // Facilities that were collected in other regions are added to the open report. IDs of unknown facilities
    // are ignored.
    void takesCollectedFacilities()
    {
        DB_Rsc_Vendor_Mapping ofUser;
        // Ties report 1 to company 30, which is the user's company in init.
        ofUser.id = ofUser.rsc_id = 1;
        ofUser.assigned_company_id = 30;
        ofUser.UUID = "m";
        Community::store<DB_Rsc_Vendor_Mapping>({ofUser});
        QList<DB_Facility> facilities(2);
        for (int i = 0; i < 2; ++i) {
            facilities[i].seq = 7 + i;
            facilities[i].is_del = "0";
            facilities[i].UUID = facilities[i].name = QString("pump %1").arg(7 + i);
        }
        Community::store<DB_Facility>(facilities);
        WelcomeController::INIT = true;
        Database::PreventSyncLoop = true; // doesn't offer the first download
        OAuthController::LoadSceneAuto();
        pass(0.1);

        // "7" and "8" are the seq values of the stored facilities. "9" and "nothing" match no row,
        // so the report ends up with two facilities.
        for (const QString id : {"7", "8", "9", "nothing"})
            HomeControllerRsc::Collection(id);
        RegionTable::JumpTo(RegionEnum_all::修繕, 0, 1);
        pass(0.5);
        // The button depends on the open tab as well as on the collection: it is disabled before
        // the facilities tab is open, enabled on that tab, and disabled again once the collected
        // ids have been taken.
        const auto *add = HomeControllerRsc::ToolRepair()->GetButton(0);
        QVERIFY(!add->Interactable());
        tapText("設備");
        pass(0.5);
        QVERIFY(add->Interactable());
        tapText("加入");
        // No time passes after the tap, so the collection has to be emptied at once and not only
        // after the synchronisation.
        QCOMPARE(HomeControllerRsc::ToolRepair()->GetIDs(), QStringList());
        QVERIFY(!add->Interactable());
        // The report shows the facilities after the synchronisation has failed, because there is no server.
        TestDevice::runUntil([] { return seen("pump 8") != nullptr; });
        QVERIFY(seen("pump 7") && seen("pump 8"));
        QCOMPARE(inter_DB_Rsc_Post::Get_Repair_Record("1")->Facilities().size(), 2);
    }

    // The number of reports on a page depends on the screen. Turning it there and back changes nothing, also
    // while a report is open.
    void aTurnedListShowsTheSameReports()
    {
        openList();
        auto *list = Stage::root()->componentBelow<UIPageLoopRepair>();
        const auto turn = [](OrientationEnum orientation) {
            IOSDevices::SetOrientation(orientation);
            IOSDevices::Redraw();
            pass(0.7);
        };
        const auto firstCard = [&] { return list->Metadatas().value(list->First())->Title; };
        const auto range = [&](int first, int last) {
            return seen(QString("第 %1 – %2 筆，共 41 筆").arg(first).arg(last)) != nullptr;
        };
        // The size of a page in portrait is taken before the first turn, and the ranges below are
        // derived from it. If 10 reports fit, the second page shows 11 to 20. That page has to be
        // full, so with 41 reports at most 20 may fit.
        const int onPage = int(list->Metadatas().size());
        tap(InfoCtrl::Of(list->node()->parentNode())->node()->child("Right"));
        pass(0.7);
        QVERIFY(range(onPage + 1, 2 * onPage));
        // The offset ends a quarter into the second row, so a list that only returns to the start
        // of a row fails. With cells 400 high it is 500.
        const QPointF place(0, list->CellHeight() * 1.25);
        list->SR()->setOffset(place);
        const QString first = firstCard();
        // The first round turns the screen while the list is in front, the second while another
        // page is above it.
        for (const bool isOpen : {false, true}) {
            if (isOpen) {
                PageBase::MoveNext("a lamp");
                PageBase::FillNullItem();
                pass(0.5);
            }
            turn(OrientationEnum::LandscapeLeft);
            // Goes back before the screen is turned again, so the list is also checked in
            // landscape after it was covered during the turn.
            if (isOpen) {
                PageBase::MoveBack();
                pass(0.7);
            }
            // If the turn left the number of reports unchanged, the checks after it would prove
            // nothing.
            QVERIFY(list->Metadatas().size() != onPage);
            QCOMPARE(firstCard(), first);
            QVERIFY(seen(first));
            turn(OrientationEnum::Portrait);
            QVERIFY(range(onPage + 1, 2 * onPage));
            QCOMPARE(firstCard(), first);
            QCOMPARE(list->SR()->offset(), place);
        }
    }

    // Each key puts another report first, below the unsent ones. A second tap reverses the order.
    void theListIsSorted()
    {
        // The ids continue after the 49 that openList uses last, so these rows stay separate from
        // the lamps.
        DB_Rsc_Post newest = post(50, "t50", {}, "a"), byBuilder = post(51, "t51", {}, "b"),
                    byZoe = post(52, "t52", {}, "c");
        // The other rows get no creation date, so this report is the first of the sent ones before
        // a key is tapped.
        newest.c_date = DateTime::now();
        newest.f_type = 5;
        newest.extra = R"({"f_pics":["first.jpg","second.jpg"]})";
        byBuilder.f_type = 22;
        byZoe.p_name = "zoe";
        Community::store<DB_Rsc_Post>({newest, byBuilder, byZoe});
        // The unsent report and the newest one each have two pictures, and both cards must show
        // the first.
        auto unsent = newReport("unsent", {"/first.jpg", "/second.jpg"});
        db_inter::Save(unsent);
        openList();
        // This refers to the list's own rows, so it shows the new order after each tap.
        const auto &cards = Stage::root()->componentBelow<UIPageLoopRepair>()->Metadatas();
        QVERIFY(cards[0]->URL.endsWith("/first.jpg") && cards[1]->URL.endsWith("/first.jpg"));
        QVERIFY(seen("日期: " + newest.c_date.toString(u"yyyy-MM-dd HH:mm")));
        QCOMPARE(cards[1]->Title, "a");
        QCOMPARE(cards[1]->Source, "*住戶私領域*");
        // The first tap on a key puts the largest value first: "zoe" among the names, and "leak"
        // among the titles, as it sorts after "lamp". The second tap on the title reverses this
        // and brings "a" to the front. "b" leads by source because of its different type.
        for (const auto &[key, first] :
             {std::pair("來源", "b"), {"提報人員", "c"}, {"提報主題", "leak"}, {"提報主題", "a"}}) {
            tapText(key);
            QCOMPARE(cards[0]->Title, "unsent");
            QCOMPARE(cards[1]->Title, first);
        }
    }

    // A list keeps its position when the user returns to it, but a newly sorted one begins at the top.
    void anotherListBeginsAtItsTop()
    {
        openList();
        ScrollView *list = Stage::root()->componentBelow<UIPageLoopRepair>()->SR();
        const QPointF end = list->furthest();
        // In a list that can't scroll, the end would equal the top and the comparisons below would
        // always pass.
        QVERIFY(end.y() > 0);
        list->setOffset(end);
        PageBase::MoveNext("a lamp", 0, 0, 0);
        PageBase::FillNullItem();
        pass(0.5);
        PageBase::MoveBack();
        pass(0.7);
        QCOMPARE(list->offset(), end);
        PageBase::FocusOn(RegionEnum_all::盤點);
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft); // as the 3D viewer does
        IOSDevices::Redraw();
        pass(0.7);
        // The screen is back in portrait before the list returns, so the same offset is its end
        // again.
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
        IOSDevices::Redraw();
        pass(0.7);
        PageBase::FocusOn(RegionEnum_all::修繕);
        pass(0.7);
        QCOMPARE(list->offset(), end);
        // The offset is compared without passing time, so the jump to the top must happen with the
        // tap.
        tapText("提報主題");
        QCOMPARE(list->offset(), QPointF());
    }
};

QTEST_MAIN(tst_Report)
#include "tst_Report.moc"
