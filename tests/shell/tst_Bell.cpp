/*
 * Checks the bell in the user strip and the message panel behind it: the unread count, taps on
 * messages, long lists and pulling to fetch. Before each test, init stores a report and three
 * messages and puts a page with the strip on the stage. The tests then change rows in the store,
 * raise events of the bell or of PushController, and read the result from the tree. The panel is
 * reached through its Instance, which is null while the panel is closed, so the helpers for cells
 * need an open one.
 */
#include "Community.h"
#include "Finger.h"
#include "TestDevice.h"
#include "core/texts/Translator.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/ScrollView.h"
#include "platform/tree/Graphics.h"
#include "shell/ShellTypes.h"
#include "shell/lists/UIMSCell.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBell.h"
#include "shell/messages/UIBellContentPanel.h"
#include "shell/pages/RegionTable.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/LO_Notification.h"
#include "ui/widgets/display/UIUserInfo.h"

#include <QtTest>

class tst_Bell : public QObject {
    Q_OBJECT

    std::unique_ptr<Community> m_community;
    Node *m_page = nullptr;
    UIUserInfo *m_strip = nullptr;
    // Counts the requests to open the repair region, which is how a test sees that a tap on a
    // message had an effect.
    int m_jumps = 0;

    // The key is appended to the body, so a test can recognise a message by the end of its text. A
    // negative daysAgo gives a later date: -1 is tomorrow.
    static LO_Notification message(const QString &pk, const QString &report, bool opened, int daysAgo)
    {
        LO_Notification row;
        row.pk = pk;
        row.subscriber = "lin";
        row.comid = "12";
        row.title = "修繕單有新回覆";
        row.body = "4F 梯廳照明感應失靈" + pk;
        row.id = report;
        row.opened = opened;
        row.createtime = DateTime::now().addDays(-daysAgo);
        return row;
    }
    // Saving a key that exists replaces its row. countsWhatIsUnread uses this to mark messages as
    // opened.
    static void keep(const QString &pk, const QString &report, bool opened, int daysAgo)
    {
        LO_Notification row = message(pk, report, opened, daysAgo);
        db_inter::Save(row);
    }

    // The number is hidden through its alpha and may keep its old text, so the text counts only
    // while the alpha is above 0.
    static QString badge(const UIUserInfo *strip)
    {
        const Node *number = strip->UI_Bell->child("Num");
        return number->component<CanvasGroup>()->alpha() > 0 ? Graphics::text(number->child("Text")) : "";
    }

    static QList<UIMSCell *> cells()
    {
        return UIBellContentPanel::Instance->node()->componentsBelow<UIMSCell>();
    }
    // The number must be below cells().size(), because value() returns a null pointer beyond the
    // end.
    static Node *cell(int number) { return cells().value(number)->node(); }
    static QString body(int number)
    {
        // The body is the second child of the rows, so this index depends on their order.
        return Graphics::text(cell(number)->child("Rows")->children()[1]->child("Left"));
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        // Added once for the whole run and before the first strip is loaded. In init it would be
        // added again for each test, and a bell would get several UIBell components.
        UIUserInfo::BellMade.add([](Node *bell) { bell->add<UIBell>(); });
        // Replaces the real change of region, so the tests stay on their own page. The comparison
        // adds 1 for the repair region and 0 for others.
        RegionTable::SelectTab = [this](RegionEnum_all region) { m_jumps += region == RegionEnum_all::修繕; };
        Translator::SetLang("zhtw");
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        m_community = std::make_unique<Community>();
        OAuthController::UserSettingInstance().User.account = "lin";
        DB_Rsc_Post report;
        report.id = 5;
        report.comid = 12;
        report.threadid = "t5";
        Community::store<DB_Rsc_Post>({report});
        // From newest to oldest, these become cells 0, 1 and 2. "a" names the stored report 5, "b"
        // names report 6, which doesn't exist, and "c" names none. Only "a" and "b" are unread, so
        // the badge starts at 2.
        keep("a", "5", false, 1);
        keep("b", "6", false, 2);
        keep("c", "", true, 3);
        m_jumps = 0;
        m_page = Node::create("Page");
        m_page->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        m_page->add<CanvasGroup>();
        m_page->setParentNode(Stage::root());
        m_strip = UIUserInfo::Load("工務組", "晴川大樓");
        m_strip->node()->setParentNode(m_page);
        m_strip->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {0, -200}, {0, 255});
        pass(0.4);
    }
    void cleanup()
    {
        // The store is dropped last, since the panel is still on the stage while it fades out.
        m_page->destroyNow();
        UIBellContentPanel::FadeOut();
        pass(0.4);
        m_community.reset();
    }
    void cleanupTestCase() { Stage::close(); }

    void countsWhatIsUnread()
    {
        QCOMPARE(badge(m_strip), "2");
        // The icon is tilted while the bell rings and must be at rest 2.3 seconds later. The
        // tolerance allows for a rounding remainder of the animation.
        QVERIFY(m_strip->UI_Bell->child("Icon")->angle() != 0);
        pass(2.3);
        QVERIFY(qAbs(m_strip->UI_Bell->child("Icon")->angle()) < 1e-6);
        keep("a", "5", true, 1);
        keep("b", "6", true, 2);
        // Saving rows doesn't update the badge, so the bell is told to count again.
        UIBell::Dingdong();
        pass(0.4);
        QCOMPARE(badge(m_strip), "");
    }

    void opensTheMessages()
    {
        tap(m_strip->UI_Bell);
        pass(0.4);
        QVERIFY(UIBellContentPanel::Instance);
        QCOMPARE(cell(0)->height(), 375.0);
        QVERIFY(cell(0)->child("Head")->child("Dot")->active());
        QVERIFY(!cell(2)->child("Head")->child("Dot")->active());
        tap(cell(2)); // a message without a report
        tap(cell(1)); // a message whose report was deleted
        pass(4);      // waits until the banner about the deleted report is gone
        QCOMPARE(m_jumps, 0);
        QVERIFY(UIBellContentPanel::Instance);
        // The page is faded out while the panel is open and must be fully visible again after the
        // jump.
        QCOMPARE(m_page->component<CanvasGroup>()->alpha(), 0.0);
        tap(cell(0));
        pass(0.4);
        QCOMPARE(m_jumps, 1);
        QVERIFY(!UIBellContentPanel::Instance);
        QCOMPARE(m_page->component<CanvasGroup>()->alpha(), 1.0);
    }

    void opensThousandsAtOnce()
    {
        // With the three from init there are 5004 messages. The one that is 29 days old is older
        // than all others, so it has to be the last.
        QList<LO_Notification> rows;
        for (int i = 0; i < 5000; ++i)
            rows << message(QString::number(i), "", i % 2, 4);
        rows << message("oldest", "", true, 29);
        Community::store(rows);
        tap(m_strip->UI_Bell);
        pass(0.4);
        // Few cells serve all messages and are filled again while the list scrolls, which the
        // clock step after the change of offset allows for.
        QVERIFY(cells().size() < 10);
        auto *view = UIBellContentPanel::Instance->node()->componentBelow<ScrollView>();
        view->setOffset(view->furthest());
        Clock::step();
        // Some cells may be unused, so only the visible ones count. With 7 visible, the last
        // message is in cell 6.
        const auto shown =
            std::ranges::count_if(cells(), [](const UIMSCell *cell) { return cell->Visible(); });
        QVERIFY(body(int(shown) - 1).endsWith("oldest"));
    }

    void messagesAreDimmedWhileTheyIgnoreTaps()
    {
        tap(m_strip->UI_Bell);
        pass(0.4);
        const Node *panel = UIBellContentPanel::Instance->node();
        const auto alpha = [&] {
            return panel->findChild<Node *>("Viewport")->component<CanvasGroup>()->alpha();
        };
        QCOMPARE(alpha(), 1.0);
        tap(panel->findChild<Node *>("CheckAll"));
        pass(0.3);
        QCOMPARE(alpha(), 0.6);
        // This message names an existing report, so the tap would raise the count if it weren't
        // ignored.
        tap(cell(0));
        QCOMPARE(m_jumps, 0);
        PushController::MessagesCame.raise();
        pass(0.3);
        QCOMPARE(alpha(), 1.0);
    }

    void pullFetchesTheMessages()
    {
        tap(m_strip->UI_Bell);
        pass(0.4);
        keep("new", "", false, 0);
        // No event was raised after saving, so the open panel still shows the three messages from
        // init.
        QCOMPARE(cells().size(), 3);
        // Drags the finger down by 1500 in steps of 100, so the list receives a movement and not
        // one jump.
        const auto pull = [] {
            Hand finger(0);
            finger.press({500, 500});
            for (int y = 500; y <= 2000; y += 100)
                finger.move({500, double(y)});
            finger.release({500, 2000});
        };
        pull();
        const auto *area = UIBellContentPanel::Instance->node()->findChild<Node *>("List");
        // The list ignores input while it refreshes, so the tests use this flag to see when a
        // refresh ends.
        QVERIFY(!area->component<CanvasGroup>()->interactable());
        // The refresh ends, although there is no server.
        TestDevice::runUntil([&] { return area->component<CanvasGroup>()->interactable(); });
        pass(0.1);
        QCOMPARE(cells().size(), 4);
        QVERIFY(body(0).endsWith("new"));

        // Keeps the pointers, so the comparison below finds out whether cells were replaced, not
        // only whether their number changed.
        const auto rows = cells();
        DB_TableBase_rsc::I()->Execute({"update \"LO_Notification\" set \"body\" = 'changed'"});
        PushController::SyncComplete.raise(false);
        Clock::step();
        QCOMPARE(cells(), rows); // the cells remain, as a finger may be on one of them
        QVERIFY(body(0).endsWith("changed"));

        pass(1); // waits until the list has stopped scrolling
        Hand finger(0);
        const QPointF first = middleOf(cell(0));
        finger.press(first);
        // One message goes and one comes, so there are still four. "newest" is dated tomorrow and
        // takes the place under the finger. It names report 5, so a release that counted as a tap
        // would raise m_jumps to 1.
        DB_TableBase_rsc::I()->Execute({"delete from \"LO_Notification\" where \"pk\" = 'c'"});
        keep("newest", "5", false, -1);
        PushController::SyncComplete.raise(false);
        Clock::step();
        finger.release(first);
        // The release doesn't count as a tap, because another message is now under the finger.
        QCOMPARE(m_jumps, 0);

        DB_TableBase_rsc::I()->Execute({"delete from \"LO_Notification\""});
        pull();
        TestDevice::runUntil([&] { return area->component<CanvasGroup>()->interactable(); });
        pass(0.1);
        QVERIFY(cells().isEmpty());
        QVERIFY(UIBellContentPanel::Instance->node()->findChild<Node *>("NoData"));

        pass(1);
        pull();
        QVERIFY(!area->component<CanvasGroup>()->interactable());
        PushController::MessagesCame.raise(); // ends the refresh, although the reports may still be loading
        QVERIFY(area->component<CanvasGroup>()->interactable());
    }
};

QTEST_MAIN(tst_Bell)
#include "tst_Bell.moc"
