/*
 * Checks what a tapped message opens, what the user is told and whether the message counts as
 * read, for reports that are new, changed or deleted and for several faults of the server. A test
 * prepares rows in m_company, lets the message arrive, sets the fault and taps. Handlers that are
 * registered once write the outcome into members, which init() resets, and the test waits for the
 * loading panel to close before it reads them. The order of these steps decides which version of a
 * report the device knows when the tap comes.
 */
#include "Seen.h"
#include "SharedRows.h"
#include "core/texts/Translator.h"
#include "shell/ShellTypes.h"
#include "shell/lists/UIMSCell.h"
#include "shell/messages/MessageReports.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBellContentPanel.h"
#include "shell/pages/RegionTable.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/notifications/UINotification.h"

// A message arrives while its report can't be downloaded. Then the user taps it.
class tst_MessageReports : public QObject, SharedRows {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerShellTypes();
        listenToSignIn();
        Translator::SetLang("zhtw");
        Stage::open();
        // There is no home scene here, so this handler takes the place of the real selection and
        // counts how often the region of the reports is opened.
        RegionTable::SelectTab = [this](RegionEnum_all region) {
            m_opened += region == RegionEnum_all::修繕;
        };
        // Keeps the function that ends the waiting, so that a test can act as the user who closes
        // the panel.
        LoadingSignals::leavable.add([this](const std::function<void()> &leave) { m_leave = leave; });
        LoadingSignals::failed.add([this](const QString &text) { m_failure = text; });
        LoadingSignals::closed.add([this] { m_isClosed = true; });
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        begin();
        m_opened = 0;
        m_failure.clear();
        m_isClosed = false;
        OAuthController::SetCOMID(27);
        bool areRead = false; // a late request would also mark the message that the test adds
        PushController::MarkAllAsRead([&] { areRead = true; });
        TestDevice::runUntil([&] { return areRead; });
        // Brings the unread count up to date before the test adds its own message.
        check();
    }
    void cleanup()
    {
        // The fault ends first, so that it can't disturb the requests of the steps below or of the
        // next test.
        m_company->behave();
        UIBellContentPanel::FadeOut();
        pass(0.5);
        UINotification::Instance()->Clear();
        OAuthController::Logout();
        OAuthController::homeType = OAuthController::NA; // otherwise the next sign-in loads a scene
        end();
    }

    void aTap_data()
    {
        QTest::addColumn<Report>("report");
        QTest::addColumn<Fault>("fault");
        QTest::addColumn<bool>("leaves");   // the user closes the loading panel
        QTest::addColumn<QString>("title"); // of the report that opens; empty if none does
        QTest::addColumn<QString>("told");
        QTest::addColumn<bool>("isRead");
        // "leaves" is last here because most rows don't need it, but the values must be streamed
        // in the order of the columns.
        const auto row = [](const char *name, Report report, const Fault &fault, const QString &title,
                            const QString &told, bool isRead, bool leaves = false) {
            QTest::newRow(name) << report << fault << leaves << title << told << isRead;
        };
        // The path of "none" matches no request, so everything works. "refuses" answers the
        // download with an error, while "silent" leaves the request before it without an answer.
        const Fault none{.path = "nowhere"}, refuses{.path = "api-download", .status = 500},
            silent{.path = "api-get-synctime", .silent = true};
        const QString failed = "讀取失敗，請重新同步", unanswered = failed + "（伺服器沒有回應）";
        row("new", Report::New, none, "電梯困人", "", true);
        row("new, refused", Report::New, refuses, "", failed, false);
        // The device doesn't have a new report, so nothing can open after a failure and the
        // message stays unread.
        row("new, no response", Report::New, silent, "", unanswered, false);
        row("new, closed", Report::New, silent, "", "", false, true);
        row("changed", Report::Changed, none, "電梯困人", "", true);
        // The device has an older version, which opens under its old title 電梯. The message stays
        // unread, because the user hasn't seen the change.
        row("changed, refused", Report::Changed, refuses, "電梯", failed, false);
        // Only the download of another table fails. The report itself arrives, so it opens with
        // its new title and counts as read, although the failure is still told.
        const Fault others{.path = "api-download", .form = {{"table", "RscWorks"}}, .status = 500};
        row("changed, another table refused", Report::Changed, others, "電梯困人", failed, true);
        row("changed, closed", Report::Changed, silent, "電梯", "", false, true);
        // Only a successful download proves that the report is gone. Without an answer, as in the
        // next row, the user is told about the server instead and the message stays unread.
        row("deleted", Report::Deleted, none, "", "這筆資料已被刪除", true);
        row("deleted, no response", Report::Deleted, silent, "", unanswered, false);
    }
    void aTap()
    {
        QFETCH(Report, report);
        QFETCH(Fault, fault);
        QFETCH(bool, leaves);
        QFETCH(QString, title);
        QFETCH(QString, told);
        QFETCH(bool, isRead);
        DB_Rsc_Post row = newRow("電梯");
        // A changed report has to be there before the synchronisation, so that the device gets the
        // old title. A new one is added after it and is unknown to the device.
        if (report == Report::Changed)
            row.id = add(row).id;
        TestDevice::synchronise();
        if (report == Report::Changed)
            change<DB_Rsc_Post>(row.id, [](DB_Rsc_Post &changed) { changed.f_title = "電梯困人"; });
        else if (report == Report::New)
            row.id = add(newRow("電梯困人")).id;
        else
            row.id = 900'001;
        // Before the fault is set, so the message itself always gets through.
        arrive(row.id);
        DB_Rsc_Works works; // another table that must be downloaded
        works.comid = 27;
        add(works);

        m_company->misbehave(fault);
        tapMessage();
        // The tap has started the loading, which has handed over m_leave.
        if (leaves)
            m_leave();
        TestDevice::runUntil([&] { return m_isClosed; });
        pass(0.5);
        const auto here = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("id", row.id);
        // Compares a count, so a report that opens twice fails as well.
        QCOMPARE(m_opened, int(!title.isEmpty()));
        // "here" is empty for a report that isn't on the device, so it is only read if one was
        // opened.
        QCOMPARE(m_opened ? here->f_title : QString(), title);
        if (told.isEmpty())
            QVERIFY(m_failure.isEmpty() && !seen("這筆資料已被刪除"));
        else
            QVERIFY2(m_failure == told || seen(told), qPrintable(m_failure));
        m_company->behave();
        // The download can go on after the user has closed the panel. It has to end before the
        // unread messages are counted.
        TestDevice::runUntil([&] { return !DB_TableBase_rsc::I()->isBusy(); });
        // The server may still list a message as unread that was just opened.
        const auto isKnown = [&] {
            check();
            return PushController::GetUnreadCount() == int(!isRead);
        };
        QVERIFY(QTest::qWaitFor(isKnown));
    }

    // Only the user starts it.
    void beforeTheFirstDownload()
    {
        arrive(add(newRow("電梯困人")).id);
        // Clears the recorded requests, so that the list of paths below contains only what the tap
        // causes.
        m_company->forget();
        tapMessage();
        pass(0.5);
        QVERIFY(seen("資料尚未下載，請同步"));
        QCOMPARE(m_company->paths().filter("rsc/"), QStringList());
        check();
        QCOMPARE(PushController::GetUnreadCount(), 1);
    }

    // The next look for messages downloads the report, although the message isn't new any more. A message
    // that arrives during a download needs another one.
    void theNextLook()
    {
        TestDevice::synchronise();
        const int first = add(newRow("電梯困人")).id;
        arrive(first);
        const auto database = DB_TableBase_rsc::I();
        // Runs while the first report is being downloaded and registers another one, as a message
        // would that arrives at that moment.
        const auto listener = database->OnSyncProgress.add(
            [&](auto, const QString &, float) { MessageReports::expect(*database, "another"); });
        check();
        // Otherwise the next download would register "another" again, and there would never be an
        // end.
        database->OnSyncProgress.remove(listener);
        QVERIFY(inter_DB_Rsc_Post::Get_Repair_Record(QString::number(first)));
        // The first report is there, but the one that was registered too late is still due. The
        // second look fetches it, and the third must not request anything from rsc/.
        QVERIFY(MessageReports::areDue(*database));
        check();
        QVERIFY(!MessageReports::areDue(*database));
        m_company->forget();
        check();
        QCOMPARE(m_company->paths().filter("rsc/"), QStringList());
    }

private:
    enum class Report { New, Changed, Deleted };

    static DB_Rsc_Post newRow(const QString &title)
    {
        DB_Rsc_Post report;
        report.comid = 27;
        report.company_id = 3;
        report.threadid = title;
        report.f_title = title;
        return report;
    }
    // The message arrives while the other module is open.
    void arrive(int report)
    {
        {
            // The server is paused while its data is written and continues at the end of this
            // block, before check() needs an answer.
            const auto pause = m_company->pause();
            m_company->push().write(
                "lin.shufen",
                {{"title", "電梯困人"}, {"extra", {{"id", std::to_string(report)}, {"comid", "27"}}}});
        }
        // Looking for messages in the open module would download the report at once. With the
        // other module open, the message is known but its report isn't, and the tap has to fetch
        // it.
        OAuthController::homeType = OAuthController::AST;
        check();
        OAuthController::homeType = OAuthController::RSC;
    }
    static void check()
    {
        bool isDone = false;
        PushController::CheckoutMessages([&](bool) { isDone = true; });
        // Waits until the look has ended, whatever its result, so that callers can rely on the
        // count.
        TestDevice::runUntil([&] { return isDone; });
    }
    static void tapMessage() // the newest one
    {
        UIBellContentPanel::Load(nullptr);
        pass(0.5);
        tap(UIBellContentPanel::Instance->node()->componentsBelow<UIMSCell>()[0]->node());
        Clock::step();
    }

    int m_opened = 0;
    // Belongs to the latest loading and isn't reset by init(), so it may only be called after a
    // tap has started one.
    std::function<void()> m_leave;
    QString m_failure;
    bool m_isClosed = false;
};

QTEST_MAIN(tst_MessageReports)
#include "tst_MessageReports.moc"
