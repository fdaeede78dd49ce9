/*
 * Runs the download of push messages, the registration of the device and the read marks against a
 * practice server. init() builds a folder, a server and a device for each test and signs a user
 * in, and cleanup() takes the device and the server down again. The tests write messages to the
 * server, start a download with check() and compare the local table, the shown list, the unread
 * count and the requests that the server saw. Results of downloads that the app starts by itself
 * are collected in m_completed through SyncComplete.
 */
#include "TestDevice.h"

#include "platform/device/PushService.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "shell/messages/DeviceNotify.h"
#include "shell/messages/PushController.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Facility.h"

class tst_PushController : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
        PushController::Listen();
        // The handler is added once for the whole run. Added in init(), it would append each
        // result once more per test.
        PushController::SyncComplete.add([this](bool isNew) { m_completed << isNew; });
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        // The old folder is replaced only here, after cleanup() has destroyed the device that was
        // built on it.
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        // Drops the requests of the sign-in, so that paths() and pagesAsked() hold only what the
        // test itself causes.
        m_company->forget();
        m_completed.clear();
    }
    void cleanup()
    {
        QCOMPARE(m_company->notes(), QStringList());
        OAuthController::Logout();
        m_device.reset();
        m_company.reset();
    }

    // Three sign-ins must send nothing: one without a DeviceNotify node, one before any device ID
    // was reported and one after an ID from a source other than "fcm". The fourth sends the
    // device, and the ID must arrive unchanged, with its space, slash and umlaut.
    void registersAtTheSignIn()
    {
        const auto sentDevices = [this] { return m_company->paths().filter("client-tokens").size(); };
        const auto signInAgain = [this] { TestDevice::signIn(renewedCode()); };
        signInAgain();
        Node *node = Node::create("DeviceNotify");
        node->add<DeviceNotify>();
        signInAgain(); // the push service hasn't reported a device ID yet
        PushService::onRegistered().raise("elsewhere", "id-0");
        signInAgain();
        QCOMPARE(sentDevices(), 0);

        PushService::onRegistered().raise("fcm", "id 1/ü");
        signInAgain();
        TestDevice::runUntil([&] { return sentDevices() == 1; });
        QCOMPARE(m_company->push().devicesOf("lin.shufen"), QStringList("FCM id 1/ü"));

        // A received push must lead to SyncComplete without a call to CheckoutMessages() by the
        // test.
        PushService::onReceived().raise("您有新訊息");
        TestDevice::runUntil([&] { return !m_completed.isEmpty(); });
        node->destroyNow();
    }

    void fetchesThirtyDays()
    {
        QVERIFY(check());
        // The server sends 50 messages a page. With 120 messages spread over 40 days, page 1
        // reaches back about 17 days and page 2 about 33, so page 3 could only bring messages that
        // are too old.
        QCOMPARE(pagesAsked(), QStringList({"1", "2"}));
        const auto rows = DB_TableBase_rsc::I()->GetItems<LO_Notification>();
        // The server has 120 messages from the last 40 days. The app only keeps 30 days.
        QVERIFY(rows.size() > 80 && rows.size() < 100);
        const auto listed = PushController::GetMessages();
        // The table holds more than the list shows. The loop requires community 27 and strictly
        // falling times, so two equal times would fail too.
        QVERIFY(listed.size() > 50 && listed.size() < rows.size());
        for (int i = 1; i < listed.size(); ++i)
            QVERIFY(listed[i]->comid == "27" && listed[i]->createtime < listed[i - 1]->createtime);
        // At UTC+8 an unconverted time would look eight hours old and break the limit of one hour.
        const double age = double(DateTime::now().ticks() - listed[0]->createtime.ticks());
        QVERIFY(age > 0 &&
                age < 3600.0 * DateTime::ticksPerSecond); // the server's UTC time was converted to local time
        QVERIFY(PushController::GetUnreadCount() > 0);
        QCOMPARE(PushService::badge(), PushController::GetUnreadCount());
        QVERIFY(!check()); // the messages aren't new any more

        write({{"title", "夜間漏水"}, {"extra", {{"id", 5}, {"comid", "27"}}}});
        // Emptied before the event is raised, so that the wait can't end on the result of an
        // earlier download.
        m_completed.clear();
        TaskHost::Instance()->_Pause.raise(false);
        TestDevice::runUntil([&] { return !m_completed.isEmpty(); });
        QCOMPARE(m_completed, QList<bool>{true});
        QCOMPARE(PushController::GetMessages()[0]->title, "夜間漏水");
        QCOMPARE(PushController::GetMessages()[0]->id, "5");
    }

    // Old messages only end the download if newer ones can't follow.
    void twoPagesOfOldMessagesComeFirst()
    {
        // Writes 100 messages beyond the 30 days, which fill pages 1 and 2. The two pages that are
        // asked for without them follow as pages 3 and 4.
        for (int daysAgo = 31; daysAgo <= 130; ++daysAgo)
            write(nullptr, daysAgo);
        QVERIFY(check());
        QCOMPARE(pagesAsked(), QStringList({"1", "2", "3", "4"}));
        QVERIFY(PushController::GetUnreadCount() > 0);
    }

    void messagesOfTheLastUserAreHidden()
    {
        check();
        OAuthController::Logout();
        QVERIFY(TestDevice::signIn(m_company->codeFor("chen.zhihao")));
        // The table still has rows after the change of user, so the zeros below come from the
        // selection and not from an emptied table.
        QVERIFY(DB_TableBase_rsc::I()->GetItemsExecuteScalar<LO_Notification>() > 0);
        QCOMPARE(PushController::GetMessages().size(), 0);
        QCOMPARE(PushController::GetUnreadCount(), 0);
    }

    // New messages start a synchronisation of reports, but only after the user has started the first
    // download, and only in the module for repairs.
    void aNewMessageBringsItsReport()
    {
        // Counts the logins to the report service, as each synchronisation of reports shows up
        // there.
        const auto downloads = [this] {
            return m_company->paths().filter("rsc/index.php?r=v1/login").size();
        };
        QVERIFY(check());
        QCOMPARE(downloads(), 0);
        TestDevice::synchronise();
        write(nullptr);
        // Drops the login of synchronise() itself, so that the next count starts at zero.
        m_company->forget();
        QVERIFY(check());
        QCOMPARE(downloads(), 1);
        write(nullptr);
        OAuthController::homeType = OAuthController::AST;
        QVERIFY(check());
        QCOMPARE(downloads(), 1);
    }

    void messagesThatLackParts()
    {
        // With this habit the download stops after page 1, although the server has more than 120
        // messages.
        m_company->setHabits({.countsPages = false});
        write(nullptr);
        write({{"title", "公告"}}, 11);
        write({{"title", "舊聞"}}, 31);
        QVERIFY(check());
        QCOMPARE(pagesAsked(), QStringList("1"));
        const auto unnamed = DB_TableBase_rsc::I()->GetItems<LO_Notification>(
            {R"(select * from "LO_Notification" where ifnull("comid", '') = '' order by "createtime" desc)"});
        // Two of the three written messages are stored, as the one of 31 days ago is too old. The
        // one without a payload is the newest and comes first, with empty texts.
        QCOMPARE(unnamed.size(), 2);
        QVERIFY(unnamed[0]->title.isEmpty() && unnamed[0]->body.isEmpty() && unnamed[0]->id.isEmpty());
        QCOMPARE(unnamed[1]->title, "公告");
    }

    // The first check() makes the server's own messages known. After that, a message of 11 days
    // ago doesn't count as new but one of 9 days ago does.
    void onlyRecentOnesAreNew()
    {
        check();
        write({{"title", "公告"}}, 11);
        QVERIFY(!check());
        write({{"title", "公告"}}, 9);
        QVERIFY(check());
    }

    void emptyPageEndsTheDownload()
    {
        m_company->misbehave({.path = "&page=2", .text = "[]"});
        // True although page 2 is empty, because page 1 has already brought new messages.
        QVERIFY(check());
        QCOMPARE(pagesAsked(), QStringList({"1", "2"}));
    }

    void failedPageKeepsTheEarlierMessages()
    {
        m_company->misbehave({.path = "&page=2", .status = 500});
        QVERIFY(check());
        QCOMPARE(pagesAsked(), QStringList({"1", "2"}));
        // These are the 50 messages of page 1. The failed page is neither repeated nor followed by
        // page 3.
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<LO_Notification>(), 50);
    }

    void readMarksComeFromTheServer()
    {
        check();
        const int unread = PushController::GetUnreadCount();
        PushController::MarkAsRead(PushController::GetMessages()[0]->pk);
        // Marking a message doesn't change the local count at once. It falls only when the
        // download that follows has completed.
        QCOMPARE(PushController::GetUnreadCount(), unread);
        m_completed.clear();
        TestDevice::runUntil([&] { return !m_completed.isEmpty(); });
        QCOMPARE(PushController::GetUnreadCount(), unread - 1);

        m_company->forget();
        int told = 0;
        PushController::MarkAllAsRead([&] { ++told; });
        // The second call comes before the first is answered. Both callbacks must run, but the
        // server may see only one PATCH.
        PushController::MarkAllAsRead([&] { ++told; });
        TestDevice::runUntil([&] { return told == 2; });
        QCOMPARE(m_company->paths(), QStringList("PATCH push/v1/messages"));
        QCOMPARE(m_company->push().unread("lin.shufen"), 0);
        check();
        QCOMPARE(PushService::badge(), 0);
    }

    void endsWithItsCommunityOrUser()
    {
        // The logout has to be the second round, as the first one needs a signed-in user.
        for (const bool leaves : {false, true}) {
            m_company->forget();
            // Delays the answer, so that the community or the user changes while the request is
            // under way.
            m_company->misbehave({.path = "&page=1", .times = 1, .delay = 0.1});
            bool told = false;
            PushController::CheckoutMessages([&](bool) { told = true; });
            leaves ? OAuthController::Logout() : OAuthController::SetCOMID(15);
            const int community = OAuthController::UserSettingInstance().COMID;
            // The abandoned download doesn't call back, so a timer adds the entry that ends the
            // wait.
            QTimer::singleShot(300, this, [this] { m_completed << false; });
            TestDevice::runUntil([&] { return !m_completed.isEmpty(); });
            m_completed.clear();
            QVERIFY(!told);
            QCOMPARE(pagesAsked(), QStringList("1"));
            QCOMPARE(OAuthController::UserSettingInstance().COMID, community);
        }
        m_company->forget();
        PushController::CheckoutMessages(); // sends no request, as no user is signed in
        QCOMPARE(m_company->paths(), QStringList());
    }

private:
    // Runs one download to its end and returns whether it found new messages. The optional keeps
    // "no answer yet" apart from "nothing new". The callback writes to a local variable, so the
    // method has to wait for it.
    static bool check()
    {
        std::optional<bool> isNew;
        PushController::CheckoutMessages([&](bool found) { isNew = found; });
        TestDevice::runUntil([&] { return isNew.has_value(); });
        return *isNew;
    }

    // Empties the stored token before it fetches a code, so a sign-in with this code starts
    // without the old token.
    QString renewedCode()
    {
        OAuthController::UserSettingInstance().Token = {};
        return m_company->codeFor("lin.shufen");
    }

    // Writes a message dated the given number of days before now, in UTC. The pause object is held
    // until the method ends and so spans the whole write.
    void write(const boost::json::value &payload, int daysAgo = 0)
    {
        const auto pause = m_company->pause();
        m_company->push().write("lin.shufen", payload, DateTime::utcNow().addDays(-daysAgo));
    }

    // Lists the page numbers in the order in which the server saw the requests. The method is
    // compared as well, because MarkAllAsRead() sends its PATCH to the same path.
    QStringList pagesAsked() const
    {
        QStringList pages;
        for (const SeenRequest &request : m_company->requests()) {
            if (request.method == "GET" && request.path == "push/v1/messages")
                pages << request.field("page");
        }
        return pages;
    }

    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
    QList<bool> m_completed;
};

QTEST_MAIN(tst_PushController)
#include "tst_PushController.moc"
