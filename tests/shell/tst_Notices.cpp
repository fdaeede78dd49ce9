/*
 * Checks how records that can't be sent are reported: as cards beside the menu button and as
 * entries of a sheet that can delete them. init() gives each test a new Community and a page tree;
 * writeReply() then saves a record that stays blocked, and tryAgain() repeats what a
 * synchronisation does with it. Cards are updated when Database::Synchronised is raised, so
 * changes to the stored reasons have to come before that signal. cards() tells what the user sees,
 * while replies() tells what is really still stored.
 */
#include "Community.h"
#include "Seen.h"
#include "core/texts/Translator.h"
#include "platform/input/ScrollView.h"
#include "platform/tree/Living.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "shell/ShellTypes.h"
#include "shell/home/Notices.h"
#include "shell/home/UIBlockedPanel.h"
#include "shell/pages/CameBack.h"
#include "shell/pages/PageBase.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Sending.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

// The cards and the sheet about work that can't be sent.
class tst_Notices : public QObject {
    Q_OBJECT

    std::unique_ptr<Community> m_community;
    // Becomes empty if a test loads another scene, which destroys the page tree. cleanup() has to
    // ask before it destroys the node itself.
    Ref<Node> m_pages;

    // A reply to a report that others have deleted.
    static void writeReply(const QString &text)
    {
        DB_Rsc_Post_NewPost reply;
        reply.reply_to = "6";
        reply.f_content = text;
        db_inter::Save(reply);
        tryAgain();
    }
    static void tryAgain() // like a synchronisation
    {
        Outbox outbox(*DB_TableBase_rsc::I());
        const auto &type = recordType<DB_Rsc_Post_NewPost>();
        // block() is called for whatever is due and looks at the current state. Once report 6
        // exists again, the same call no longer puts the reply on the sheet.
        for (const QString &UUID : Sending(*DB_TableBase_rsc::I()).due(type))
            BlockedWork(*DB_TableBase_rsc::I()).block(type, *outbox.find(UUID));
        Database::Synchronised.raise();
        pass(0.5);
    }
    static int replies() { return DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(); }

    static QStringList cards() // the visible ones
    {
        QStringList texts;
        for (const NotificationItem *card :
             UINotification::Instance()->node()->componentsBelow<NotificationItem>()) {
            if (card->node()->active())
                texts << card->Notify();
        }
        return texts;
    }
    // Needs at least one card. If there are several, this is the position of the first.
    static QPointF card()
    {
        return middleOf(
            UINotification::Instance()->node()->componentBelow<NotificationItem>()->node()->child("Content"));
    }
    static void answer(const QString &text)
    {
        pass(0.7); // a question that deletes something ignores earlier taps
        tapText(text);
        pass(0.5);
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Translator::SetLang("zhtw");
        Clock::stepByHand(true);
        Stage::open();
        Templates::provide("scenes/Next", "import Caretaker\nNode { Node { name: 'Page' } }");
        // Connected once for all tests, since a second connection would show messages twice.
        WorkMessages::arrived.add(UINotification::Keep);
        Notices::Listen();
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        m_community = std::make_unique<Community>();
        OAuthController::UserSettingInstance().User.account = "lin";
        DB_Rsc_Post other;
        // Report 5 exists and 6 doesn't, so a reply to 6 has lost its report.
        other.id = 5;
        Community::store<DB_Rsc_Post>({other});
        m_pages = Templates::load("_tessaroui/PageRoot");
        m_pages->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::修繕);
    }
    void cleanup()
    {
        OAuthController::Logout();
        if (m_pages)
            m_pages->destroyNow();
        pass(0.5);
        // Goes last, so that whatever still runs during pass() finds its database.
        m_community.reset();
    }

    void aSwipeHidesTheCardUntilItIsRepeated()
    {
        const QString reminder = "您有{0}筆紀錄未送出，點選查看";
        writeReply("明天到場");
        QCOMPARE(cards(), QStringList(QString(reminder).replace("{0}", "1")));
        drag(card(), {300, 0});
        pass(0.5);
        QCOMPARE(cards(), QStringList());
        // The swipe must last through another synchronisation, although the reply is still
        // waiting. Repeat() ends this, so the following attempt shows the card again.
        tryAgain();
        QCOMPARE(cards(), QStringList());
        QCOMPARE(replies(), 1);
        Notices::Repeat();
        tryAgain();
        QCOMPARE(cards().size(), 1);
        // The single card counts the waiting records, so its text changes from 1 to 2 and no
        // second card appears.
        writeReply("改後天");
        QCOMPARE(cards(), QStringList(QString(reminder).replace("{0}", "2")));
    }

    void theCardOnlyAppearsBesideTheMenuButton()
    {
        writeReply("明天到場");
        // In a view the reminder is hidden, but a message about new trouble still appears there.
        // After the way back the reminder returns without another synchronisation.
        PageBase::MoveNext("view", 0, 0, 0);
        pass(0.5);
        QCOMPARE(cards(), QStringList());
        WorkMessages::show("照片已滿");
        pass(0.5);
        QCOMPARE(cards(), QStringList("照片已滿"));
        tap(card());
        PageBase::MoveBack();
        pass(0.5);
        QCOMPARE(cards().size(), 1);
        QVERIFY(cards()[0].contains("未送出"));
    }

    // The user doesn't touch the card that they saw first.
    void aLostRight()
    {
        const QString lost = "您沒有「A 修繕售服」的權限";
        DB_Rsc_Post_NewPost report;
        report.f_title = "漏水";
        db_inter::Save(report);
        const IntMap<QString> before = OAuthController::RSC_COMs();
        OAuthController::UserSettingInstance().AST_COMs = before;
        // Replaces the communities of one module while none is open, then enters the other one.
        // With {{15, "B"}} the right to community A is lost; with "before" it is back.
        const auto start = [](const IntMap<QString> &communities) {
            OAuthController::homeType = OAuthController::NA;
            OAuthController::changeCommunities(OAuthController::RSC, communities);
            OAuthController::homeType = OAuthController::AST; // in the same community
            Database::Synchronised.raise();
            pass(0.5);
        };
        start({{15, "B"}});
        QCOMPARE(cards(), QStringList(lost));
        // The card goes away by itself once the right has returned.
        start(before);
        QCOMPARE(cards(), QStringList());

        start({{15, "B"}});
        // The refusal now belongs to a waiting record, so the card counts records and the reason
        // moves to the sheet.
        BlockedWork(*DB_TableBase_rsc::I()).refuse(lost);
        pass(0.5);
        QCOMPARE(cards(), QStringList("您有1筆紀錄未送出，點選查看"));
        tap(card());
        pass(0.5);
        QVERIFY(seen(lost) && seen("漏水") && seen("恢復權限後，點「同步」即可送出"));
    }

    // A card about photos without a free place, while there are more of them, and after they were sent.
    void anOutdatedReason()
    {
        DB_Rsc_Post_NewPost report;
        db_inter::Save(report);
        for (const char *reason : {"一號機的照片已滿", "一號機、二號機的照片已滿"}) {
            // The second reason replaces the first for the same record. The card with the old text
            // must disappear at the signal, so exactly one remains.
            DB_TableBase_rsc::I()->Reasons[report.UUID] = reason;
            WorkMessages::show(reason);
            Database::Synchronised.raise();
            pass(0.5);
            QCOMPARE(cards(), QStringList(reason));
        }
        DB_TableBase_rsc::I()->Reasons.clear();
        Database::Synchronised.raise();
        pass(0.5);
        QCOMPARE(cards(), QStringList());
    }

    void theSheetDeletesWhatTheUserConfirms()
    {
        for (const char *text : {"第一則", "第二則", "第三則"})
            writeReply(text);
        tap(card());
        pass(0.5);
        // The sheet has to survive a change of the scene, although the pages below it are
        // destroyed.
        Scenes::load("Next"); // as after a synchronisation
        pass(0.5);
        QVERIFY(seen("第一則") && seen("第三則") && cards().isEmpty());
        // The first tap only asks. Cancelling keeps three replies, while confirming deletes the
        // first entry and leaves two.
        answer("刪除");
        answer("取消");
        QCOMPARE(replies(), 3);
        answer("刪除");
        answer("確定");
        QVERIFY(!seen("第一則") && seen("第二則"));
        QCOMPARE(replies(), 2);

        // While the user is asked, the report is there again, so that the reply can be sent.
        answer("刪除");
        DB_Rsc_Post report;
        report.id = 6;
        Community::store<DB_Rsc_Post>({report});
        // The entry leaves the sheet while its question is still open. The confirmation then comes
        // too late and must not delete a reply that can be sent, so two remain.
        tryAgain();
        QVERIFY(seen("無資料") && !seen("第二則"));
        answer("確定");
        QCOMPARE(replies(), 2);
    }

    void theSheetShowsWhyTheServerRefusesARecord()
    {
        DB_Rsc_Post_NewPost report;
        report.f_title = "漏水";
        db_inter::Save(report);
        // The text of the server must appear as it is, including the double brackets.
        BlockedWork(*DB_TableBase_rsc::I()).blockRefused(report.UUID, "請按[[提交]]");
        pass(0.5);
        tap(card());
        pass(0.5);
        QVERIFY(seen("伺服器不接受這筆紀錄") && seen("請按[[提交]]") && seen("漏水"));
    }

    // Lists show records that the server refuses.
    void listsAreReadAgainAfterADeletion()
    {
        writeReply("明天到場");
        Node *list = Node::create("list");
        list->setParentNode(m_pages.get());
        int read = 0;
        CameBack::tell(list, [&] { ++read; });
        tap(card());
        pass(0.5);
        // Taken after the sheet has opened, so that only the deletion counts, and it must cause
        // exactly one reading.
        const int before = read;
        answer("刪除");
        answer("確定");
        pass(0.5);
        QCOMPARE(read, before + 1);
    }

    void aSecondTapOnDeleteDoesNotConfirm()
    {
        // Enough entries to make the list scroll.
        constexpr int count = 12;
        for (int i = 0; i < count; ++i)
            writeReply(QString("第%1則").arg(i));
        tap(card());
        pass(0.5);
        answer("刪除");
        // Opens the question once only to learn where its button appears.
        const QPointF confirm = middleOf(seen("確定"));
        answer("取消");

        // Scroll until a button 刪除 is where 確定 will appear.
        auto *list = Living::all<UIBlockedPanel>()[0]->node()->componentBelow<ScrollView>();
        const auto buttons = list->node()->componentsBelow<TessaroUI::UIButton>();
        const auto below = std::ranges::find_if(
            buttons, [&](const auto *button) { return middleOf(button->node()).y() > confirm.y(); });
        QVERIFY(below != buttons.end());
        // Scrolling by this distance moves the button of the entry exactly there. If it were at
        // 900 and the other at 700, the offset would be 200.
        const double offset = middleOf((*below)->node()).y() - confirm.y();
        list->setOffset({0, offset});
        pass(0.5);
        tap(confirm);
        pass(0.3);
        // Meets the button that confirms, but comes only 0.3 seconds after the question appeared.
        // It must be ignored, so the question stays and nothing is deleted.
        tap(confirm);
        pass(0.5);
        QVERIFY(seen("確定"));
        QCOMPARE(replies(), count);

        answer("確定");
        QCOMPARE(replies(), count - 1);
        // Deleting an entry must not make the list jump back to its start.
        QCOMPARE(list->offset().y(), offset);
    }

    void oneCardListsAllLostPhotos()
    {
        const QString lost = "照片遺失，未能送出，請重新拍攝";
        const auto &type = recordType<DB_Rsc_Post_NewPost>();
        Outbox outbox(*DB_TableBase_rsc::I());
        QString expected = lost;
        for (const char *title : {"漏水", "異音"}) {
            DB_Rsc_Post_NewPost report;
            report.f_title = title;
            db_inter::Save(report);
            BlockedWork(*DB_TableBase_rsc::I()).tellLostPhoto(type, *outbox.find(report.UUID));
            pass(0.5);
            // The card grows by one line for each report: first the text with 漏水, then the same
            // text with 漏水 and 異音. Two separate cards would fail the comparison.
            expected += '\n' + QString(title);
            QCOMPARE(cards(), QStringList(expected));
        }
        tap(card());
        pass(0.5);
        QCOMPARE(cards(), QStringList());
        // The tap also removes the stored notices, so the card can't return later.
        QCOMPARE(BlockedWork(*DB_TableBase_rsc::I()).notices().size(), 0);
    }

    void aLogoutRemovesEverything()
    {
        writeReply("明天到場");
        tap(card());
        WorkMessages::show("照片已滿");
        pass(0.5);
        QVERIFY(seen("明天到場") && cards().isEmpty()); // cards wait until the sheet is closed
        // Arrives just before the logout, with no time to be shown. It must disappear as well and
        // not wait for the next user.
        WorkMessages::show("照片仍滿");
        OAuthController::Logout();
        OAuthController::UserSettingInstance().User.account = "chen";
        pass(0.5);
        QVERIFY(!seen("明天到場"));
        // Counts hidden cards too, because one of them could appear later for the other account.
        QCOMPARE(UINotification::Instance()->Content()->children().size(), 0);
        // Only the display is cleared. The reply itself stays stored.
        QCOMPARE(replies(), 1);
    }
};

QTEST_MAIN(tst_Notices)
#include "tst_Notices.moc"
