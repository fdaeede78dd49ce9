/*
 * Plays sign-ins, renewals, logouts and synchronisations against a practice company, and checks
 * the stored settings, the open scene, the requests that were sent and the texts for the user. A
 * test usually arranges faults or habits of the company, starts a task or CheckLogin() and lets
 * the event loop run until it ends. OAuthController keeps its state in static members, so all
 * tests share it, and init() logs out and resets the company before each one. Tests that change
 * the clock, the deployment or a timeout that init() doesn't reset have to restore it themselves.
 */
#include "core/signin/OAuthController.h"

#include "DeviceClock.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthListenServer.h"
#include "core/signin/SignInSignals.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Clock.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/web/WebView.h"
#include "practice/PracticeCompany.h"

#include <QKeyEvent>
#include <QProcess>
#include <QQuickWindow>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>
#include <QTcpServer>
#include <QTemporaryDir>
#include <QtTest>

using OAuth = OAuthController;

class tst_OAuthController : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        Debug2::DebugEnabled = false;
        SettingFile::LocalDataPath = m_folder.path();
        registerPlatformTypes();
        // A web view without the browser engine, which would need a display.
        Templates::provide("web/WebView", R"(
            import QtQuick
            import Caretaker
            Node { WebView { page: page } Item { id: page; property url url } })");
        // Empty scenes are enough, because the tests only ask which one is active.
        for (const char *scene : {"Login", "Home", "Home_ast"})
            Templates::provide("scenes/" + QString(scene), "import Caretaker\nNode {}");
        const QString file = m_folder.filePath("deployment.json");
        QVERIFY(WholeFile::write(file, m_company.deployment()));
        QCOMPARE(Deployment::Load(file), QString());
        // Counts for all tests; those that use the count compare it with what it was after init()
        // or set it to 0 themselves.
        SignInSignals::communityChanged.add([this] { ++m_changes; });
    }

    void init()
    {
        OAuth::Logout();
        OAuth::homeType = OAuth::NA;
        m_company.behave();
        m_company.setHabits({});
        // An empty list gives back the rights that an earlier test has withdrawn in the
        // communities 15 and 27.
        for (const int community : {15, 27})
            m_company.withdraw("lin.shufen", community, {});
        // Follows the logout and the resets, so that nothing they cause counts as a request or a
        // change of the next test.
        m_company.forget();
        m_changes = 0;
        OAuth::Patience = 8; // most functions check what the responses have changed
        MainSetting::SilentSeconds = 60;
    }

    void cleanupTestCase() { Stage::close(); }

    void communities()
    {
        UserSetting &setting = OAuth::UserSettingInstance();
        // The two modules have different communities: 12 and 15 for repairs, 7 and the company
        // itself, as 0, for assets.
        setting.RSC_COMs = {{12, "A"}, {15, "B"}};
        setting.AST_COMs = {{0, "Company"}, {7, "C"}};
        setting.User.company_id = 3;
        setting.com_staff_names = {{12, {{"1", "Lin"}}}};

        // Belongs to neither module, so the first COMID() below has to fall back to the first
        // community of the open one, which is 12.
        setting.COMID = 99;
        OAuth::homeType = OAuth::RSC;
        QCOMPARE(OAuth::COMID(), 12);
        QCOMPARE(OAuth::COMID(), 12);
        // The fallback was stored and reported by the first call; the second call finds 12 and
        // reports nothing.
        QCOMPARE(m_changes, 1);
        QCOMPARE(OAuth::astStaffName().size(), 1);
        OAuth::SetCOMID(7); // ignored, because community 7 belongs to the other module
        QCOMPARE(OAuth::COMID(), 12);
        OAuth::SetCOMID(15);
        OAuth::SetCOMID(15);
        QCOMPARE(OAuth::COMID(), 15);
        QCOMPARE(m_changes, 3);
        // The names are stored per community. There are some for 12 only, so the change to 15 must
        // show none instead of the old ones.
        QVERIFY(OAuth::astStaffName().isEmpty() && OAuth::inhabitantsData().isEmpty());

        OAuth::homeType = OAuth::AST;
        // 15 is no community of this module, so the first of its keys is taken, the 0 of the
        // company.
        QCOMPARE(OAuth::COMID(), 0);
        // The id of the company is given only while the company itself is chosen. With community 7
        // below it is 0.
        QCOMPARE(OAuth::AssetCompanyID(), 3);
        OAuth::SetCOMID(7);
        QCOMPARE(OAuth::AssetCompanyID(), 0);
        OAuth::homeType = OAuth::NA;
        // Without an open module there is no current community, whatever is stored.
        QCOMPARE(OAuth::COMID(), 0);
    }

    void rights_data()
    {
        QTest::addColumn<QString>("software");
        QTest::addColumn<QString>("action");
        QTest::addColumn<int>("community");
        QTest::addColumn<bool>("can");
        QTest::addColumn<bool>("can2");
        // For can() it is enough that the granted action begins with the requested one, and upper
        // case doesn't matter: "POST" finds "post.manage". can2() doesn't accept a mere beginning.
        QTest::newRow("beginning") << "rsc"
                                   << "POST" << 5 << true << false;
        QTest::newRow("whole") << "rsc"
                               << "post.manage" << 5 << true << true;
        // The opposite of the first row: the request goes further than the granted "post.manage".
        // can2() accepts this, can() doesn't.
        QTest::newRow("below") << "rsc"
                               << "post.manage/all" << 5 << false << true;
        // The first action that begins with "equip" is "equip.a", which is off, and can() stops
        // there. The entry "equip" itself, further down, is on and satisfies can2().
        QTest::newRow("first one is off") << "rsc"
                                          << "equip" << 5 << false << true;
        // Both "rsc" and "r2" begin with "r". can() stops at "rsc", which has no "site", although
        // "r2" has one.
        QTest::newRow("first software counts") << "r"
                                               << "site" << 5 << false << false;
        // Community 0 is the company, whose rights are in the user's own list of softwares and not
        // in that of a building.
        QTest::newRow("company") << "inventory"
                                 << "site" << 0 << true << true;
        // -1 stands for the current community, which can only be 5, the one entry of RSC_COMs.
        QTest::newRow("current") << "rsc"
                                 << "post" << -1 << true << false;
        QTest::newRow("elsewhere") << "rsc"
                                   << "post" << 6 << false << false;
    }

    void rights()
    {
        QFETCH(QString, software);
        QFETCH(QString, action);
        QFETCH(int, community);
        UserSetting &setting = OAuth::UserSettingInstance();
        // The rows depend on the order of the entries here. The flag "enable" comes as a number
        // and as a text, and both forms have to count.
        setting.User = *J_ServerResponseBase_Convert::ToV2<J_User>(R"({"user_id": 7, "account": "lin",
            "softwares": [{"code": "inventory", "software_functions": [{"action": "site", "enable": 1}]}],
            "buildings": [{"building_id": 0}, {"building_id": 5, "softwares": [
                {"code": "rsc", "software_functions": [{"action": "post.manage", "enable": "1"},
                    {"action": "equip.a", "enable": 0}, {"action": "equip", "enable": 1}]},
                {"code": "r2", "software_functions": [{"action": "site", "enable": 1}]}]}]})");
        setting.RSC_COMs = {{5, "E"}};
        OAuth::homeType = OAuth::RSC;
        QTEST(OAuth::User().can(software, action, community), "can");
        QTEST(OAuth::User().can2(software, action, community), "can2");
    }

    void permissionsOfControllers()
    {
        signIn("chen.zhihao");
        OAuth::homeType = OAuth::RSC;
        // A right belongs to a controller and an action together: "create" is allowed for one
        // controller and not for the other, and it doesn't include the longer "create-by-vendor".
        QVERIFY(OAuth::short_can_rsc(OAuth::Rsc, "create"));
        QVERIFY(!OAuth::short_can_rsc(OAuth::Rsc, "create-by-vendor"));
        QVERIFY(!OAuth::short_can_rsc(OAuth::Def, "create"));
    }

    void aSignInWithACode()
    {
        OAuth::UserSettingInstance().COMID = 15; // the sign-in keeps the last community
        QStringList messages;
        int finished = 0;
        const auto tell = [&](const QString &text, const QColor &) { messages << text; };
        // A success adds 1 and a failure 100, so exactly 1 means one success and no failure.
        const auto finish = [&](bool success) { finished += success ? 1 : 100; };
        OAuth::CheckLogin(m_company.codeFor("lin.shufen"), tell, finish);
        OAuth::CheckLogin("another", tell, finish); // ignored during a sign-in
        QTRY_COMPARE(finished, 1);
        QCOMPARE(messages, QStringList({"交換中", "驗證中"}));
        // The keys aren't sorted by number. Their order matters, because COMID() falls back to the
        // first one, here 27 for repairs.
        QCOMPARE(OAuth::AST_COMs().keys(), QList<int>({0, 27, 15}));
        QCOMPARE(OAuth::RSC_COMs().keys(), QList<int>({27, 15}));
        QCOMPARE(OAuth::Companies().value(3), "青簷物業管理");
        const auto &device = SettingFile::Setting<MainSetting>();
        // The folder is put between other parts of an address, so it needs a slash at its end,
        // none at its start and no backslashes.
        QVERIFY2(device.Remote_Repair_Pic.endsWith('/') && !device.Remote_Repair_Pic.startsWith('/') &&
                     !device.Remote_Repair_Pic.contains('\\'),
                 qPrintable(device.Remote_Repair_Pic));
        // The settings are saved immediately, in case of a crash.
        MainSetting saved;
        // A new object reads the file, so this sees what was saved and not what is in memory.
        QVERIFY(saved.Load() && saved.route_permission_define);

        // Before a synchronisation, only the users and residents of the current community are fetched.
        OAuth::homeType = OAuth::RSC;
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::OfCommunity));
        // The community that was chosen before the sign-in, although 27 comes first in the list.
        QCOMPARE(m_company.requests().at(1).field("comid"), "15");
        QVERIFY(OAuth::userRepositoryData().contains("lin.shufen"));
        QVERIFY(!OAuth::crmRoomUserData().isEmpty() && !OAuth::inhabitantsData().isEmpty());
        run(OAuth::LoginClib());
        QCOMPARE(m_company.paths().last(), "GET clib/v2/login/api-login");
        QCOMPARE(m_company.notes(), QStringList());

        // After a logout and a new sign-in, the stored list of users is still there, because local records
        // refer to them.
        init();
        QVERIFY(OAuth::userRepositoryData().isEmpty());
        OAuth::UserSettingInstance().COMID = 15;
        signIn("lin.shufen");
        OAuth::homeType = OAuth::RSC;
        QVERIFY(OAuth::userRepositoryData().contains("lin.shufen"));
    }

    void codesThatFail()
    {
        // In the first round the portal itself refuses the code, in the second it fails with
        // status 500. Both end the sign-in, but only the refusal counts as an answer.
        for (const bool isAnswered : {true, false}) {
            if (!isAnswered)
                m_company.misbehave({.path = "access_token", .status = 500});
            int failed = 0;
            OAuth::CheckLogin("wrong", {}, [&](bool success) { failed += !success; });
            QTRY_COMPARE(failed, 1);
            // The code is gone after a failure too, so the next attempt can't send it again.
            QCOMPARE(OAuth::OauthCode, "");
            QCOMPARE(OAuth::Token().token_State(), J_Token::empty);
            QCOMPARE(OAuth::Answered, isAnswered);
        }
    }

    // When the user closes the sign-in page, the portal only counts as responding if the last page was
    // loaded.
    void pagesThatFail()
    {
        constexpr int started = 0, succeeded = 2, failed = 3, connection = 2, http = 7;
        // Shortened so that a page counts as silent within the waits of this test. The old value
        // is restored at the end.
        const double patience = std::exchange(WebView::Patience, 0.01);
        // Each entry lists the reports of the web view in their order, the domain and code that go
        // with them, and whether the portal then counts as having answered.
        const struct {
            QList<int> loads;
            int domain, code;
            bool isAnswered;
        } pages[] = {{{started, failed}, connection, -102, false},
                     {{started, failed}, connection, -400, true}, // back to the response to a form
                     {{started, failed}, http, 503, false},
                     {{started, failed}, http, 429, false},
                     {{started}, http, 0, false},
                     {{started, succeeded}, http, 200, true},
                     {{started, succeeded, started}, http, 200, false}}; // no response after the password
        for (const auto &page : pages) {
            int ended = 0;
            OAuth::CheckLogin({}, [&](bool success) { ended += success ? 100 : 1; });
            QTRY_VERIFY(OAuth::WebViewActive);
            // Refers to the view without keeping it alive: it becomes empty when the view is
            // destroyed, which the check below relies on.
            const auto view = Living::all<WebView>().value(0);
            for (const int load : page.loads) {
                view->tellLoading(load, view->address(), page.domain, page.code, {});
                // Lets the event loop run, so that each report is processed before the next one
                // comes.
                QTest::qWait(1);
            }
            QTest::qWait(50);
            // After a failed load the view may have closed already. One that is still open may be
            // silent only if its last load has started and not ended.
            QTRY_VERIFY(!view || view->silent() == (page.loads.last() == started));
            // Plays the user who closes the page. The attempt must then end exactly once and
            // without success.
            OAuth::EndWebView();
            QTRY_COMPARE(ended, 1);
            QCOMPARE(OAuth::Answered, page.isAnswered);
        }
        WebView::Patience = patience;
    }

    // The device is short of memory, and ends the page's process every few minutes.
    void aPageThatCrashes()
    {
        // The pauses below add up to 20 minutes, so the clock is moved by hand. The guard lets it
        // run again even if a check fails and leaves the function early.
        Clock::stepByHand(true);
        const auto realTime = qScopeGuard([] { Clock::stepByHand(false); });
        int ended = 0;
        OAuth::CheckLogin({}, [&](bool) { ++ended; });
        // The clock stands still by itself, so each round of the wait moves it one step before it
        // looks at the condition.
        QTRY_VERIFY((Clock::step(), OAuth::WebViewActive));
        const auto view = Living::all<WebView>().value(0);
        // The crashes come after 0, 700, 950 and 1200 seconds. The view has to survive the first
        // three; the fourth is the third within 500 seconds and ends it.
        for (const int pause : {0, 700, 250, 250}) { // seconds
            // Fails if an earlier crash has already closed the view.
            QVERIFY(view);
            Clock::step(pause);
            view->tellCrashed();
            QTest::qWait(1);
        }
        QVERIFY(!view);
        QTRY_VERIFY((Clock::step(), ended == 1));
        // The reason is shown instead of the given text until an attempt that needs no page has
        // ended, as the one below does.
        QCOMPARE(OAuth::SignInText("again"), "[[此裝置無法顯示這個網頁]]");
        OAuth::CheckLogin("wrong", {}, [&](bool) { ++ended; }); // needs no page
        QTRY_VERIFY((Clock::step(), ended == 2));
        QCOMPARE(OAuth::SignInText("again"), "again");
    }

    // The back ends fail to report the user's communities at a new sign-in. The stored communities are only
    // kept if the user is still the same.
    void nextUserDoesntInheritCommunities()
    {
        signIn("lin.shufen");
        UserSetting &setting = OAuth::UserSettingInstance();
        // Status 403 counts as an answer of the back ends, 500 doesn't. Neither tells the
        // communities, so for both only the stored ones are left.
        for (const int status : {500, 403}) {
            m_company.misbehave({.path = "api-login", .status = status});
            for (const QString account : {"lin.shufen", "wang.meiling"}) {
                // Has to be read before the sign-in, which replaces the stored account.
                const bool isSame = account == OAuth::User().account;
                // Without this the stored user would be signed in again and the code for the other
                // account would go unused.
                setting.Token = {};
                signIn(account);
                // For the same user the two communities stay, and three for assets, where the
                // company counts as one. Another user must start with none.
                QCOMPARE(OAuth::RSC_COMs().size(), isSame ? 2 : 0);
                QCOMPARE(OAuth::AST_COMs().size(), isSame ? 3 : 0);
                QCOMPARE(setting.com_inhabitants.has_value(), isSame);
                QCOMPARE(OAuth::Answered, status == 403);
            }
            init();
            // The inner loop ended with the other user, so the next status needs the first one
            // back, with her communities.
            signIn("lin.shufen");
        }
    }

    // The portal accepts a refresh token only once, so simultaneous renewals share one request.
    void simultaneousRenewalsShareOneRequest()
    {
        signIn("lin.shufen");
        // A reference into the settings and not a copy, so it shows each token that a renewal
        // stores.
        J_Token &token = OAuth::UserSettingInstance().Token;
        const QString first = token.refresh_token;
        // Makes the token two hours older on the device only. Unlike expireTokens(), this tells
        // the company nothing.
        const auto expire = [&] { token.last_mod = token.last_mod.addSeconds(-7200); };
        m_company.forget();
        expire();
        // Still runs when the second renewal starts in the next line, which then has to wait for
        // the same response.
        const TaskHandle a = TaskHost::Instance()->start(OAuth::TryRenew());
        run(OAuth::TryRenew());
        QTRY_VERIFY(!a.running());
        // The two calls together have sent one request.
        QCOMPARE(m_company.paths().size(), 1);
        QCOMPARE(token.token_State(), J_Token::valid);
        QVERIFY(token.refresh_token != first);

        // A portal may keep its refresh token at a renewal. The access token must become valid all
        // the same, and the old refresh token stay in use.
        m_company.setHabits({.keepsRefreshToken = true});
        const QString second = token.refresh_token;
        expire();
        run(OAuth::TryRenew());
        QCOMPARE(token.token_State(), J_Token::valid);
        QCOMPARE(token.refresh_token, second);

        token.refresh_token = first; // the portal refuses a token that was used before
        expire();
        run(OAuth::TryRenew());
        // The refused token isn't deleted but marked, which is different from the empty state
        // after a logout.
        QCOMPARE(token.token_State(), J_Token::renew_required);

        // If the user logs out during a renewal, the new token isn't stored.
        token.refresh_token = second;
        // The delay makes sure that the logout below comes while the response is still on its way.
        m_company.misbehave({.path = "access_token", .delay = 0.1});
        const TaskHandle late = TaskHost::Instance()->start(OAuth::TryRenew());
        OAuth::Logout();
        QTRY_VERIFY(!late.running());
        QCOMPARE(token.token_State(), J_Token::empty);
    }

    void backEndsThatAnswerOddly()
    {
        signIn("lin.shufen");
        // A web page instead of data, an error status and a lost connection: none of them says
        // anything about the user, so the account and the communities have to stay.
        for (const Fault &fault :
             {Fault{.path = "api-login", .page = true}, Fault{.path = "api-login", .status = 500},
              Fault{.path = "api-login", .drop = true}}) {
            m_company.misbehave(fault);
            // Starts as true, so the check below also fails if the callback isn't called at all.
            bool accepted = true;
            std::optional<OAuth::Responses> responses;
            run(keep(OAuth::LoginRSC([&](bool success) { accepted = success; }, OAuth::NoResidents),
                     &responses));
            QVERIFY(!accepted && !responses->ofBackEnds);
            QCOMPARE(OAuth::User().account, "lin.shufen");
            QCOMPARE(OAuth::RSC_COMs().size(), 2);
            QCOMPARE(OAuth::AST_COMs().size(), 3);
            m_company.behave();
        }

        // The session at the back end belongs to another user, so the app signs the user out and opens the
        // login.
        Scenes::load("Home");
        OAuth::homeType = OAuth::RSC;
        // The back end now answers as if each session were that of this other account.
        m_company.setHabits({.takesAllFor = "wang.meiling"});
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        QCOMPARE(OAuth::User().user_State(), J_User::empty);
        QCOMPARE(OAuth::Token().token_State(), J_Token::empty);
        QVERIFY(OAuth::RSC_COMs().isEmpty());
        // The scene changes after the task has ended, so this has to wait.
        QTRY_COMPARE(Scenes::active(), "Login");
    }

    // If one back end doesn't respond, a sign-in still tries the other one, but a synchronisation doesn't.
    void aSilentBackEnd()
    {
        signIn("lin.shufen");
        // The silent back end is given up after this time instead of the 60 seconds that init()
        // sets.
        MainSetting::SilentSeconds = 0.3;
        m_company.misbehave({.path = "inventory/", .silent = true});
        for (const bool signsIn : {true, false}) {
            m_company.forget();
            std::optional<OAuth::Responses> responses;
            // The two kinds of call differ in their second argument: OfAll stands for a sign-in,
            // NoResidents for a synchronisation.
            run(keep(OAuth::LoginRSC({}, signsIn ? OAuth::OfAll : OAuth::NoResidents), &responses));
            QVERIFY(!responses->all);
            // The repair back end is asked after the silent one for assets, so a synchronisation
            // must not get to it.
            QCOMPARE(m_company.paths().filter("rsc/index.php").size(), signsIn ? 1 : 0);
        }
    }

    // If the portal doesn't respond, a user whose data is on this device is signed in without waiting. Late
    // responses are still processed.
    void aStoredUserDoesNotWaitForAnswers()
    {
        signIn("lin.shufen");
        // The longest time that a stored user has to wait. It is far shorter than the silence and
        // the delay below, so a success shows that the sign-in didn't wait for them.
        OAuth::Patience = 0.05;
        MainSetting::SilentSeconds = 1;
        // Starts the app again with the stored user and tells whether the sign-in succeeded before
        // the wait ran out.
        const auto isIn = [] {
            bool success = false;
            OAuth::CheckLogin({}, [&](bool signedIn) { success = signedIn; });
            return QTest::qWaitFor([&] { return success; });
        };
        J_Token &token = OAuth::UserSettingInstance().Token;
        const DateTime came = token.last_mod;
        // The fault hits a single request, so the next attempt meets a portal that responds again.
        m_company.misbehave({.path = "userinfo", .times = 1, .silent = true});
        QVERIFY(isIn());
        m_company.misbehave({.path = "access_token", .times = 1, .silent = true});
        // The token is too old now, so this attempt begins with a renewal, and that is the request
        // without a response.
        token.last_mod = came.addSeconds(-7200);
        QVERIFY(isIn());

        // The token counts as valid again, so the next attempt asks for the user at once.
        token.last_mod = came;
        // Only the response can replace this name. It comes after 0.2 seconds, when the sign-in
        // has long succeeded, so the real name below proves that it was still processed.
        OAuth::UserSettingInstance().User.username = "before";
        m_company.misbehave({.path = "userinfo", .times = 1, .delay = 0.2});
        QVERIFY(isIn());
        QTRY_COMPARE(OAuth::User().username, "林淑芬");
    }

    // A slow sign-in fails after a timeout, but continues in the background: the next attempt needs no
    // password.
    void aFirstSignInThatIsSlow()
    {
        // The guard below restores the value even if a check leaves the function early, because
        // init() doesn't.
        HttpClient::patience = 1;
        const auto restore = qScopeGuard([] { HttpClient::patience = 8; });
        // Collects each result in its order, so a late second call of the first attempt would be
        // seen too.
        QList<bool> ended;
        const auto finish = [&](bool success) { ended << success; };
        m_company.misbehave({.path = "userinfo", .times = 1, .silent = true});
        OAuth::CheckLogin(m_company.codeFor("lin.shufen"), {}, finish);
        QTRY_COMPARE(ended, QList<bool>{false});
        QCOMPARE(OAuth::UserSettingInstance().Token.token_State(), J_Token::empty); // until they get in
        // Without a code and without a page: the attempt goes on with the token that the first one
        // got but hasn't stored yet.
        OAuth::CheckLogin({}, finish);
        QTRY_COMPARE(ended, QList<bool>({false, true}));
        QCOMPARE(OAuth::User().account, "lin.shufen");

        // If one back end doesn't respond, the user can still use the other one.
        init();
        // Only the back end for assets is silent, so the communities for repairs have to arrive.
        m_company.misbehave({.path = "inventory/", .silent = true});
        signIn("lin.shufen");
        QVERIFY(!OAuth::RSC_COMs().isEmpty());

        // The token expires before the back end responds. The next request renews it.
        init();
        // The delay of 1.5 seconds below needs more patience than the one second from above.
        HttpClient::patience = 8;
        // The token lasts one second and the first response of the back end takes 1.5, so it has
        // expired when the next request needs it.
        m_company.setHabits({.tokenSeconds = 1});
        m_company.misbehave({.path = "rsc/", .delay = 1.5});
        signIn("lin.shufen");
    }

    // The portal fails after somebody has signed in. For ten minutes, another attempt needs no password.
    void anotherAttempt_data()
    {
        QTest::addColumn<Fault>("fault");
        QTest::addColumn<int>("pause"); // seconds
        QTest::addColumn<bool>("needsPassword");
        const Fault fails{.path = "userinfo", .times = 1, .status = 500};
        // Nine minutes, just within the ten.
        QTest::newRow("soon") << fails << 540 << false;
        // Eleven minutes, so the kept token is too old and the page has to open.
        QTest::newRow("later") << fails << 660 << true;
        QTest::newRow("later, while the portal still has to respond")
            << Fault{.path = "userinfo", .times = 1, .silent = true} << 660 << true;
        // The age of the token would be negative, which must not pass for less than ten minutes.
        QTest::newRow("after the clock was put back") << fails << -3600 << true;
    }
    void anotherAttempt()
    {
        QFETCH(Fault, fault);
        QFETCH(int, pause);
        QFETCH(bool, needsPassword);
        // Runs even if a check fails, because a shifted clock would disturb the tests that follow.
        const auto restore = qScopeGuard([] {
            HttpClient::patience = 8;
            DeviceClock::reset();
        });
        // Ends the first attempt soon in the row whose request gets no response.
        HttpClient::patience = 1;
        m_company.misbehave(fault);
        QList<bool> ended;
        const auto finish = [&](bool success) { ended << success; };
        OAuth::CheckLogin(m_company.codeFor("lin.shufen"), {}, finish);
        QTRY_COMPARE(ended, QList<bool>{false});
        HttpClient::patience = 8;
        // A request of an attempt in between, for which nobody waits any more. It mustn't close the next
        // page.
        m_company.misbehave({.path = "userinfo", .times = 1, .delay = 0.3});
        const TaskHandle late = TaskHost::Instance()->start(OAuth::RetriveUser(true));
        // Moves the device's clock instead of waiting for minutes.
        DeviceClock::ahead += pause;
        OAuth::CheckLogin({}, finish);
        // Ends with either outcome: the page opens, or the second attempt is over without it.
        QTRY_VERIFY(OAuth::WebViewActive || ended.size() == 2);
        // The old request has to be finished before the check, because its response is what might
        // close the page.
        QTRY_VERIFY(!late.running());
        QCOMPARE(OAuth::WebViewActive, needsPassword);
        // If a page is open, closing it ends the attempt without success. Otherwise the attempt
        // has already succeeded, and the call changes nothing.
        OAuth::EndWebView();
        QTRY_COMPARE(ended, QList<bool>({false, !needsPassword}));
    }

    void failedRequestKeepsTheRights()
    {
        signIn("lin.shufen");
        // The number of softwares in building 15, and 0 if the building or its list is missing.
        const auto rights = [] {
            const auto *building = OAuth::User().building(15);
            return building && building->softwares ? building->softwares->size() : 0;
        };
        const auto all = rights();
        // Without this, the comparisons below would also hold if there had been no rights from the
        // start.
        QVERIFY(all > 0);
        for (const Fault &fault :
             {Fault{.path = "userinfo/15", .drop = true}, Fault{.path = "userinfo/15", .status = 500},
              Fault{.path = "userinfo/15", .page = true},
              Fault{
                  .path = "userinfo/15", .status = 403, .page = true}, // by a program in front of the portal
              Fault{.path = "userinfo/15", .status = 404, .page = true}}) {
            m_company.misbehave(fault);
            run(OAuth::RetriveUser(true));
            QCOMPARE(rights(), all);
            m_company.behave();
        }
        // The user has lost access to building 15.
        m_company.misbehave({.path = "userinfo/15", .status = 403});
        // The same status 403 as in the list above, but without a web page, so it comes from the
        // portal itself and takes the rights away.
        run(OAuth::RetriveUser(true));
        QCOMPARE(rights(), 0);
    }

    // A program in front of the servers refuses all requests with a web page. This says nothing about the
    // user, who can continue to work offline.
    void aRefusalThatIsAPage()
    {
        signIn("lin.shufen");
        J_Token &token = OAuth::UserSettingInstance().Token;
        for (const int status : {400, 401, 403, 404}) {
            // No path is given, so the fault hits each request to the company.
            m_company.misbehave({.status = status, .page = true});
            // With age 0 the token is still valid and the requests for data are refused; with 7200
            // seconds the refusal already meets the renewal.
            for (const int age : {0, 7200}) {
                token.last_mod = DateTime::now().addSeconds(-age);
                std::optional<bool> success;
                OAuth::CheckLogin({}, [&](bool signedIn) { success = signedIn; });
                QTRY_VERIFY(success);
                // The stored user gets in and keeps the rights, and the text below shows that no
                // refusal was recorded.
                QVERIFY(*success && OAuth::User().can(OAuth::CODE_rsc, "post", 15));
                QCOMPARE(OAuth::FailureText("again"), "again");
            }
            m_company.behave();
        }
        // At a first sign-in, the communities are still unknown.
        m_company.misbehave({.path = "api-login", .status = 403, .page = true});
        std::optional<OAuth::Responses> responses;
        run(keep(OAuth::LoginRSC({}, OAuth::NoResidents), &responses));
        // Even a 403 must not count as an answer of the back ends if it comes as a page. Otherwise
        // the missing communities would pass for lost ones.
        QVERIFY(!responses->ofBackEnds);
    }

    // Each synchronisation renews a revoked token once. If the server refuses the new token too, the user has
    // no right.
    void aRevokedToken()
    {
        signIn("lin.shufen");
        std::optional<OAuth::Responses> responses;
        // Does what a synchronisation does: it tries a renewal first, then asks the back ends, and
        // returns whether they accepted the user.
        const auto login = [&] {
            bool accepted = false;
            m_company.forget();
            run(OAuth::TryRenew());
            run(keep(OAuth::LoginRSC([&](bool success) { accepted = success; }, OAuth::NoResidents),
                     &responses));
            return accepted;
        };
        const auto renewals = [this] { return m_company.paths().filter("access_token").size(); };
        // The second round shows that one renewal doesn't use up the chance for a later one.
        for (int i = 0; i < 2; ++i) {
            // Only the company knows of this. The token still looks valid on the device, which
            // learns of it from a refused request.
            m_company.expireTokens();
            QVERIFY(login());
            QCOMPARE(renewals(), 1);
        }
        // Refuses each token, also a renewed one. After a single renewal this has to count as an
        // answer of the back ends and not lead to further attempts.
        m_company.misbehave({.path = "api-login", .status = 401});
        QVERIFY(!login() && responses->ofBackEnds);
        QCOMPARE(renewals(), 1);

        // If the portal refuses to renew the access token, the other requests don't try to renew it again.
        init();
        signIn("lin.shufen");
        m_company.expireTokens();
        m_company.misbehave({.path = "access_token", .status = 400});
        // Both back ends refuse the revoked token, yet only the first refusal leads to a request
        // for a new one.
        QVERIFY(!login());
        QCOMPARE(renewals(), 1);

        // If it refuses the device, each synchronisation asks once more, because the company may have
        // corrected its settings.
        init();
        signIn("lin.shufen");
        m_company.expireTokens();
        m_company.misbehave(
            {.path = "access_token", .early = true, .status = 401, .text = R"({"error": "invalid_client"})"});
        // One request per synchronisation, in both rounds: the refusal isn't asked about twice
        // within a round, but it isn't final either.
        for (int i = 0; i < 2; ++i) {
            QVERIFY(!login());
            QCOMPARE(renewals(), 1);
            QCOMPARE(OAuth::FailureText("again"), OAuth::deviceRefused);
        }
        m_company.behave();
        // The portal accepts the device again, so the renewal succeeds and the message about the
        // refusal disappears.
        QVERIFY(login());
        QCOMPARE(OAuth::FailureText("again"), "again");
    }

    // Some portals answer each refusal with status 500, and only give the reason in a header.
    void refusalsWithAHeader_data()
    {
        QTest::addColumn<QString>("reason");
        QTest::addColumn<QString>("message");
        QTest::addColumn<bool>("isOfDevice");
        // The header speaks of the token, so the user has to sign in again; the next row speaks of
        // the client, so the device itself is refused.
        QTest::newRow("of the user") << "The refresh token is invalid."
                                     << "[[請重新登入]]" << false;
        QTest::newRow("of the device") << "Client authentication failed" << OAuth::deviceRefused << true;
        // The status is the same as above, but this reason is no refusal, so the text stays and
        // another attempt is allowed.
        QTest::newRow("an error") << "The database is locked"
                                  << "again" << false;
    }
    void refusalsWithAHeader()
    {
        QFETCH(QString, reason);
        QFETCH(QString, message);
        signIn("lin.shufen");
        m_company.expireTokens();
        m_company.misbehave(
            {.path = "access_token", .early = true, .status = 500, .reason = reason.toStdString()});
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        QCOMPARE(OAuth::FailureText("again"), message);
        // After a refusal, the second back end doesn't try again.
        QCOMPARE(m_company.paths().filter("access_token").size(), message == "again" ? 2 : 1);

        OAuth::Logout();
        int ended = 0;
        OAuth::CheckLogin(m_company.codeFor("lin.shufen"), {}, [&](bool) { ++ended; });
        QTRY_COMPARE(ended, 1);
        // This attempt sends a code and no refresh token. Only the refusal of the device then
        // counts as an answer.
        QTEST(OAuth::Answered, "isOfDevice");
    }

    // When the sign-in has expired, the sign-in page opens. Users who close it can continue to work offline.
    void aSignInThatRanOut()
    {
        signIn("lin.shufen");
        QCOMPARE(OAuth::FailureText("again"), "again");
        J_Token &token = OAuth::UserSettingInstance().Token;
        token.last_mod = token.last_mod.addSeconds(-7200);
        // Limited to renewals by the form field. The sign-in with a code uses the same address and
        // has to work further down.
        m_company.misbehave(
            {.path = "access_token", .form = {{"grant_type", "refresh_token"}}, .status = 400});
        int ended = 0;
        bool success = false;
        const auto finish = [&](bool signedIn) {
            ++ended;
            success = signedIn;
        };
        OAuth::CheckLogin({}, finish);
        QTRY_VERIFY(OAuth::WebViewActive);
        OAuth::EndWebView();
        QTRY_COMPARE(ended, 1);
        // The page was closed without a sign-in, but the data of the stored user is still there,
        // so the attempt succeeds.
        QVERIFY(success);
        QCOMPARE(OAuth::User().account, "lin.shufen");
        QCOMPARE(OAuth::FailureText("again"), "[[請重新登入]]");

        // Another user tries to sign in, but a request to the portal fails. The first user stays signed in.
        for (const Fault &fault :
             {Fault{.path = "userinfo", .times = 1, .status = 500},
              Fault{.form = {{"grant_type", "authorization_code"}}, .times = 1, .status = 500}}) {
            m_company.misbehave(fault);
            signInOnPage("wang.meiling", finish);
            QTRY_COMPARE(ended, 2);
            QVERIFY(!success);
            QCOMPARE(OAuth::User().account, "lin.shufen");
            // The token of the first user stays in its old state and isn't replaced by that of the
            // failed attempt.
            QCOMPARE(token.token_State(), J_Token::renew_required);
            // The counter goes back to 1, so that each attempt is awaited as the second one.
            ended = 1;
        }
        // The faults of the loop are used up, and the one for renewals doesn't concern a code, so
        // the same steps succeed now.
        signInOnPage("wang.meiling", finish);
        QTRY_COMPARE(ended, 2);
        QVERIFY(success);
        QCOMPARE(OAuth::User().account, "wang.meiling");
        QCOMPARE(OAuth::FailureText("again"), "again");

        // The token expires while the portal is asked for a user who has closed the page.
        m_company.expireTokens();
        OAuth::CheckLogin({}, finish);
        QTRY_VERIFY(OAuth::WebViewActive);
        // Sets the time so that the token lasts one more second. With an expires_in of 3600, for
        // example, it would be 3599 seconds old. The response below takes 1.5 seconds, so the
        // token expires on the way.
        token.last_mod = DateTime::now().addSeconds(1 - token.expires_in);
        m_company.misbehave({.path = "userinfo", .delay = 1.5});
        OAuth::EndWebView();
        QTRY_COMPARE(ended, 3);
        QVERIFY(success);
    }

    // Unexpected responses of the portal don't sign the user out. Only a response with an empty account does.
    void unexpectedResponsesDontSignTheUserOut()
    {
        signIn("lin.shufen");
        // None of these contains an account: an empty object, an error, empty data and a list.
        for (const char *answer : {"{}", R"({"result": "error", "data": null})", R"({"data": {}})", "[]"}) {
            m_company.misbehave({.path = "userinfo", .text = answer});
            run(OAuth::RetriveUser(true));
            QCOMPARE(OAuth::User().account, "lin.shufen");
            QCOMPARE(OAuth::RSC_COMs().size(), 2);
            m_company.behave();
        }
        m_company.misbehave({.path = "userinfo", .text = R"({"data": {"user_id": 0, "account": ""}})"});
        // The round with input has to come first, because the second one signs the user out.
        for (const bool hasInput : {true, false}) {
            OAuth::hasInput = [=] { return hasInput; }; // in a form, while the response is late
            run(OAuth::RetriveUser(true));
            // With input in a form the user stays for now; without it the empty account signs them
            // out.
            QCOMPARE(OAuth::User().user_State(), hasInput ? J_User::valid : J_User::empty);
        }
    }

    void lateResponseDoesntRestoreThePreviousUser()
    {
        signIn("lin.shufen");
        // Delays the response for one community, so that the logout and the next sign-in fit in
        // between.
        m_company.misbehave({.path = "userinfo/27", .times = 1, .delay = 0.3});
        m_company.forget();
        const TaskHandle late = TaskHost::Instance()->start(OAuth::RetriveUser(true));
        // Waits until the request has reached the company. A logout before that could stop the
        // task without any late response.
        QTRY_VERIFY(!m_company.paths().filter("userinfo/27").isEmpty());
        OAuth::Logout();
        signIn("wang.meiling");
        QTRY_VERIFY(!late.running());
        QCOMPARE(OAuth::User().account, "wang.meiling");
    }

    void aCommunityThatIsTakenAway()
    {
        signIn("lin.shufen");
        Scenes::load("Home");
        OAuth::homeType = OAuth::RSC;
        QTRY_COMPARE(Scenes::active(), "Home");
        int loaded = 0;
        const auto listener = SignInSignals::homeLoading.add([&] { ++loaded; });
        UserSetting &setting = OAuth::UserSettingInstance();
        // Exists only in the settings of the device. The next response of the back end doesn't
        // contain it.
        setting.RSC_COMs.insert(99, "Former");
        setting.COMID = 99;
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        // Two synchronisations, but one reload: after the first the current community is a valid
        // one again.
        QCOMPARE(loaded, 1);
        QCOMPARE(OAuth::COMID(), 27);

        // At a start, the login scene opens another community.
        QStringList lost;
        const auto told = SignInSignals::communityLost.add(
            [&](auto module, int community) { lost << OAuth::lostText(module, community); });
        // No module is open, as at a start of the app. The loss must then be told by the other
        // signal and not reload a home scene.
        OAuth::homeType = OAuth::NA;
        setting.RSC_COMs.insert(99, "Former");
        setting.COMID = 99;
        for (int i = 0; i < 2; ++i)
            run(OAuth::LoginRSC({}, OAuth::NoResidents));
        // The name comes from the stored list, although the community has been removed from it,
        // and the second round doesn't repeat the message.
        QCOMPARE(lost, QStringList("您沒有「Former」的權限"));
        QCOMPARE(loaded, 1);
        // Both listeners hold references to local variables, so they have to be gone before the
        // function returns.
        SignInSignals::communityLost.remove(told);
        SignInSignals::homeLoading.remove(listener);
    }

    // The synchronisation also gets the rights in a community that is new for the user. If that fails, the
    // next one tries again. The rights in the others stay until the next start.
    void aNewCommunity_data()
    {
        QTest::addColumn<Fault>("trouble");
        QTest::addColumn<bool>("arrivesAtOnce");
        // Occurs in no address, so this row runs without a fault.
        QTest::newRow("without trouble") << Fault{.path = "nothing"} << true;
        QTest::newRow("an error for the user") << Fault{.path = "userinfo", .status = 500} << false;
        QTest::newRow("an error for the building") << Fault{.path = "userinfo/15", .status = 500} << false;
        QTest::newRow("no response") << Fault{.path = "userinfo", .silent = true} << false;
    }
    void aNewCommunity()
    {
        QFETCH(Fault, trouble);
        QFETCH(bool, arrivesAtOnce);
        const auto mayReport = [](int community) { return OAuth::User().can("rsc", "post", community); };
        const auto asks = [this] { return m_company.paths().filter("userinfo").size(); };
        // Without these three the user has no part in community 15, which makes it a new one
        // later.
        m_company.withdraw("lin.shufen", 15, {"rsc", "dorel", "inventory"});
        signIn("lin.shufen");
        OAuth::homeType = OAuth::RSC;
        QVERIFY(!mayReport(15) && !OAuth::RSC_COMs().contains(15));
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        // No community is new, so a synchronisation doesn't ask the portal for rights.
        QCOMPARE(asks(), 0);

        m_company.withdraw("lin.shufen", 15, {});
        // This right is lost at the same moment as 15 is gained. The check near the end still
        // finds it, because the rights in known communities aren't renewed here.
        m_company.withdraw("lin.shufen", 27, {"dorel"});
        m_company.misbehave(trouble);
        // Shortens the wait for the row whose portal stays silent.
        MainSetting::SilentSeconds = trouble.silent ? 2 : 60;
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        MainSetting::SilentSeconds = 60;
        m_company.behave();
        // The community comes from the back end, so it appears even if the portal fails to give
        // the rights in it.
        QVERIFY(OAuth::RSC_COMs().contains(15));
        QCOMPARE(mayReport(15), arrivesAtOnce);
        // The faults are gone, so this run has to fetch whatever the one before has missed.
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        QVERIFY(mayReport(15));
        QVERIFY(OAuth::User().can("dorel", "equip", 27));
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        // Nothing is missing any more, so the portal is left alone again.
        QCOMPARE(asks(), 0);
    }

    // At the sign-in of somebody who only uses assets, the portal was too busy to return their rights in one
    // of the communities. The next synchronisation fetches them.
    void aMissingCommunityOfAssets_data()
    {
        QTest::addColumn<bool>("hasRight");
        QTest::addColumn<int>("repairStatus");
        QTest::newRow("a user") << true << 200;
        QTest::newRow("a user whom the repair back end refuses") << true << 403;
        QTest::newRow("a user without the right") << false << 200;
    }
    void aMissingCommunityOfAssets()
    {
        QFETCH(bool, hasRight);
        QFETCH(int, repairStatus);
        // Takes the rights for repairs in both communities, so only those for assets remain. The
        // third row also takes the latter in 15.
        m_company.withdraw("lin.shufen", 27, {"rsc", "dorel"});
        m_company.withdraw("lin.shufen", 15, {"rsc", "dorel", hasRight ? "" : "inventory"});
        // Happens once, during the sign-in. The next request for community 15 gets its answer.
        m_company.misbehave({.path = "userinfo/15", .times = 1, .status = 503});
        if (repairStatus != 200)
            m_company.misbehave({.path = "rsc/", .status = repairStatus});
        signIn("lin.shufen");
        OAuth::homeType = OAuth::AST;
        // The list for assets depends on the rights in each community, so 15 is missing until they
        // arrive.
        QCOMPARE(OAuth::AST_COMs().keys(), QList<int>({0, 27}));
        run(OAuth::LoginRSC({}, OAuth::OfCommunity));
        QCOMPARE(OAuth::AST_COMs().contains(15), hasRight);
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::OfCommunity));
        // Also holds for the user without the right: an answer that grants nothing is still an
        // answer and must not be requested again each time.
        QCOMPARE(m_company.paths().filter("userinfo").size(), 0);
    }

    // A back end may offer a community that the portal doesn't list.
    void aCommunityThatThePortalDoesNotKnow()
    {
        signIn("chen.zhihao");
        // Without stored communities the one from the back end counts as new, which makes the app
        // ask the portal about it.
        OAuth::UserSettingInstance().RSC_COMs.clear();
        OAuth::UserSettingInstance().User.buildings.reset();
        m_company.misbehave({.path = "userinfo", .text = R"({"data": {"account": "chen.zhihao"}})"});
        m_company.forget();
        for (int i = 0; i < 2; ++i)
            run(OAuth::LoginRSC({}, OAuth::NoResidents));
        // One request in two runs: the portal has answered without this community, and asking
        // again would not change that.
        QCOMPARE(m_company.paths().filter("userinfo").size(), 1);
    }

    // The user loses the last community of the open module.
    void aModuleThatIsTakenAway_data()
    {
        QTest::addColumn<QString>("account");
        QTest::addColumn<OAuth::HomeType>("module");
        QTest::addColumn<QString>("scene");
        // The user still has the other module, so its home scene opens. In the third row there is
        // no other one, which leaves the login.
        QTest::newRow("repairs") << "lin.shufen" << OAuth::RSC << "Home_ast";
        QTest::newRow("assets") << "lin.shufen" << OAuth::AST << "Home";
        QTest::newRow("the only module") << "chen.zhihao" << OAuth::RSC << "Login";
    }
    void aModuleThatIsTakenAway()
    {
        QFETCH(QString, account);
        QFETCH(OAuth::HomeType, module);
        QFETCH(QString, scene);
        signIn(account);
        OAuth::homeType = module;
        OAuth::LoadSceneAuto();
        QTRY_COMPARE(Scenes::active(), module == OAuth::RSC ? "Home" : "Home_ast");
        // A module for repairs needs a real community, while that for assets may show the company,
        // which is 0.
        QVERIFY(OAuth::COMID() > 0 || module == OAuth::AST);
        m_changes = 0;
        J_User &user = OAuth::UserSettingInstance().User;
        // The communities for assets follow from the user's rights, so these are emptied. Those
        // for repairs come from the back end, so its response is replaced by one that names the
        // account but no community.
        if (module == OAuth::AST) {
            user.softwares.reset();
            user.buildings.reset();
        } else {
            m_company.misbehave({.path = "rsc/", .text = "{\"account\": \"" + account.toStdString() + "\"}"});
        }
        // The scene stays open while a form has unsaved input.
        const int community = OAuth::COMID();
        const QString home = Scenes::active();
        OAuth::hasInput = [] { return true; };
        const TaskHandle first = TaskHost::Instance()->start(OAuth::LoginRSC({}, OAuth::OfCommunity));
        QTRY_VERIFY(!first.running());
        OAuth::hasInput = [] { return false; };
        // Leaves time for a change of scene that would be wrong here. Without it the check could
        // pass too early.
        QTest::qWait(50);
        QCOMPARE(Scenes::active(), home);
        QCOMPARE(OAuth::COMID(), community);

        // The scene closes before the residents are fetched, which may take long.
        m_company.misbehave({.path = "inhabitants", .silent = true});
        // The request for the residents gets no response, so this task is still running when the
        // scene has to change.
        const TaskHandle login = TaskHost::Instance()->start(OAuth::LoginRSC({}, OAuth::OfCommunity));
        QTRY_COMPARE(Scenes::active(), scene);
        QVERIFY(m_changes > 0); // closes the databases, even if both modules have the same community
        m_company.behave();
        QTRY_VERIFY(!login.running());
        // The loss of a module isn't a logout.
        QCOMPARE(OAuth::User().account, account);

        OAuth::homeType = OAuth::NA; // the response was a mistake
        bool success = false;
        OAuth::CheckLogin({}, [&](bool signedIn) { success = signedIn; });
        QTRY_VERIFY(success);
        QVERIFY(!OAuth::RSC_COMs().isEmpty());
    }

    // The token has usually expired at the next start. The user's rights may have changed since, and a
    // request may have been lost at the sign-in.
    void rightsAfterARenewal()
    {
        // The request for the rights in 15 is lost once, so the sign-in succeeds without them.
        m_company.misbehave({.path = "userinfo/15", .times = 1, .drop = true});
        signIn("lin.shufen");
        UserSetting &setting = OAuth::UserSettingInstance();
        const auto mayRepair = [] { return OAuth::User().can(OAuth::CODE_rsc, "post", 15); };
        QVERIFY(!mayRepair());
        setting.RSC_COMs.remove(15); // the community is new
        // Ages the token first, so each start has to go through a renewal.
        const auto start = [&] {
            setting.Token.last_mod = setting.Token.last_mod.addSeconds(-7200);
            bool success = false;
            OAuth::CheckLogin({}, [&](bool signedIn) { success = signedIn; });
            return QTest::qWaitFor([&] { return success; });
        };
        QVERIFY(start());
        // The start has fetched the lost rights and found the community that was removed from the
        // settings above.
        QVERIFY(mayRepair());
        QVERIFY(setting.RSC_COMs.contains(15));

        // If the portal falls silent after the renewal, the known rights stay.
        OAuth::Patience = 0.5;
        m_company.misbehave({.path = "userinfo", .silent = true});
        QVERIFY(start());
        // The renewal itself went through; only the request after it gets no response, and this
        // must not cost the user any rights.
        QTRY_COMPARE(setting.Token.token_State(), J_Token::valid);
        QVERIFY(mayRepair());
    }

    void pagesOfTheCompany()
    {
        // Cuts off the 5 characters of "main/" again, so both pages lie at the same server.
        const QString main = MainSetting::Remote_Server() + "main/", asked = main.chopped(5) + "sign/1";
        // The main page has to be loaded first. The requested one follows only when the main page
        // has arrived without an error.
        OAuth::OpenURL(asked, true);
        const auto view = Living::all<WebView>().value(0);
        QCOMPARE(view->address(), main);
        // The page has loaded but with status 500, so the view must not go on to the requested
        // page.
        finishPage(view, 500);
        QTest::qWait(50);
        QCOMPARE(view->address(), main);
        finishPage(view, 200);
        QTRY_COMPARE(view->address(), asked);

        OAuth::OpenURL(main, true); // loads the page in the web view that is already open
        finishPage(view, 200);
        QTest::qWait(50);
        QCOMPARE(view->address(), main);
        // A page in the view must not open files of the device.
        QVERIFY(!view->mayOpen(QUrl("file:///etc/passwd")));

        // Without a picture, only the end of this patience lets the view go on to the requested
        // page.
        const double patience = std::exchange(WebView::Patience, 0.01);
        OAuth::OpenURL(asked, true);
        view->tellLoading(0, main, 0, 0, {});
        view->tellPainted(main); // a picture of the page never arrives
        QTRY_COMPARE(view->address(), asked);
        WebView::Patience = patience;

        // The back key closes the view, which also ends the state of an open page.
        QKeyEvent back(QEvent::KeyPress, Qt::Key_Back, Qt::NoModifier);
        QCoreApplication::sendEvent(Stage::window(), &back);
        QTRY_VERIFY(!view);
        QVERIFY(!OAuth::WebViewActive);
    }

    void closingAVisiblePageIsReported()
    {
        const QString asked = MainSetting::Remote_Server() + "sign/1";
        int ends = 0;
        // The callback is only called if a page was visible. Without one, the user can't have done anything.
        for (const bool isSeen : {false, true}) {
            OAuth::OpenURL(asked, true, {.OnClosed = [&](bool) { ++ends; }});
            const auto view = Living::all<WebView>().value(0);
            // Finishes the main page only. The requested one starts after it and isn't visible
            // yet.
            finishPage(view, 200);
            QTRY_COMPARE(view->address(), asked);
            // This second call finishes the requested page, and only then may closing be reported.
            if (isSeen)
                finishPage(view, 200);
            QTest::qWait(20);
            OAuth::EndWebView();
            QCOMPARE(ends, int(isSeen));
        }
        // No page is open now, so the callback must not run a second time.
        OAuth::EndWebView();
        QCOMPARE(ends, 1);
    }

    // The first page fails and closes the view. Later, failed requests keep the page.
    void pagesAreKeptAfterErrors()
    {
        constexpr int started = 0, failed = 3, connection = 2, refused = -102;
        const QString asked = MainSetting::Remote_Server() + "sign/1";
        for (const bool isSeen : {false, true}) {
            QStringList errors;
            bool isPending = false;
            OAuth::OpenURL(asked, true,
                           {.OnClosed = [&](bool waits) { isPending = waits; },
                            .OnFailed = [&](const QString &why) { errors << why; }});
            const auto view = Living::all<WebView>().value(0);
            finishPage(view, 200);
            QTRY_COMPARE(view->address(), asked);
            // The failure below can meet two cases: a page that has only started, or one that the
            // user already sees.
            view->tellLoading(started, asked, 0, 0, {});
            if (isSeen) // although a photo is missing
                view->tellPainted(asked);
            view->tellProgress();
            QTest::qWait(1);
            view->tellLoading(failed, asked, connection, refused, {});
            QTRY_COMPARE(errors, QStringList("[[伺服器沒有回應]]"));
            // Something useful is still on the screen only in the second case, so only then does
            // the view stay.
            QCOMPARE(bool(view), isSeen);
            if (!isSeen)
                continue;
            // A further failure is reported as well and doesn't close the page either.
            view->tellLoading(failed, asked, connection, refused, {});
            QTRY_COMPARE(errors.size(), 2);
            view->tellLoading(started, asked, 0, 0, {});
            view->tellPainted(asked);
            // A request has left the visible page and nothing has answered it, so closing has to
            // report that something is still under way.
            view->tellRequested(); // not followed by `started`, as the photo is still missing
            OAuth::EndWebView();
            QVERIFY(isPending);
        }
    }

    void linksOpenPagesAbove()
    {
        constexpr int started = 0, stopped = 1, failed = 3, connection = 2, refused = -102;
        const QString asked = MainSetting::Remote_Server() + "sign/1";
        int errors = 0;
        bool isPending = false;
        OAuth::OpenURL(asked, true,
                       {.OnClosed = [&](bool waits) { isPending = waits; },
                        .OnFailed = [&](const QString &) { ++errors; },
                        .OnUnsent = [] {}});
        const auto view = Living::all<WebView>().value(0);
        // The requested page isn't reached yet, so the link gets the view's own page and no second
        // window.
        const auto *own = view->pageForLink(); // the user may still have to sign in
        QCOMPARE(Living::all<WebView>().size(), 1);
        finishPage(view, 200);
        QTRY_COMPARE(view->address(), asked);
        finishPage(view, 200);

        // True if the link gets a page of its own above the first one and a second link at the
        // same moment gets none.
        const auto open = [&] {
            const auto *page = view->pageForLink();
            return page && page != own && !view->pageForLink(); // the second of two quick taps is ignored
        };
        // The second view in the list is the one above; without one this is empty.
        const auto above = [] { return Living::all<WebView>().value(1); };
        QVERIFY(open());
        // The phone number goes to another app and leaves an empty window, which has to close by
        // itself and isn't an error.
        above()->tellLoading(stopped, QUrl("tel:0227363300"), 0, 0, {});
        QTRY_VERIFY(!above());
        QVERIFY(open());
        above()->endIfEmpty();
        QTRY_VERIFY(!above());
        QCOMPARE(errors, 0);
        QVERIFY(open());
        // A failed first load closes the window above, and the error is reported to the callback
        // of the page below.
        above()->tellLoading(failed, asked, connection, refused, {});
        QTRY_VERIFY(!above());
        QCOMPARE(errors, 1);

        QVERIFY(open());
        above()->load(asked);
        above()->tellLoading(started, asked, 0, 0, {});
        // The text is in the page below, yet the search that follows while the other one is on top
        // has to find it.
        view->tellText(true);
        bool isFound = false; // when the user closes the window
        OAuth::FindText([&] { isFound = OAuth::HasText; });
        QTRY_VERIFY(isFound);
        // Closes only the upper window; the page below is used further.
        above()->onShouldClose.raise();
        QTRY_VERIFY(!above());
        view->tellText(false); // it was sent
        view->onShouldClose.raise();
        QTRY_VERIFY(!view);
        QVERIFY(isPending); // because of what the user has sent with the page above
    }

    // On a busy device, a page may take longer than a second to say whether it has unsent text.
    void aPageThatDoesNotRespond()
    {
        const QString asked = MainSetting::Remote_Server() + "sign/1";
        int questions = 0;
        OAuth::OpenURL(asked, false, {.OnUnsent = [&] { ++questions; }});
        const auto view = Living::all<WebView>().value(0);
        // Marks the view as past the sign-in, as the test reports the requested page directly.
        view->hasSignedIn = true;
        view->tellPainted(asked);
        view->tellText(true);
        view->onShouldClose.raise();
        QTRY_COMPARE(questions, 1);
        // The question is put to the user, so the page with the unsent text has to stay open.
        QVERIFY(view);
        view->tellText(false); // it was sent
        // No text is left, so this time the view closes without another question.
        view->onShouldClose.raise();
        QTRY_VERIFY(!view);
        QCOMPARE(questions, 1);
    }

    // The deployment has an address that redirects to another server, for example because it lacks the "s" of
    // https.
    void aPortalThatHasMoved()
    {
        httplib::Server old;
        const QString portal = MainSetting::Remote_Server();
        old.set_pre_routing_handler([&](const httplib::Request &request, httplib::Response &response) {
            // The target begins with a slash and the portal's address ends with one, so one of
            // them is cut off.
            response.set_redirect(portal.chopped(1).toStdString() + request.target, 301);
            return httplib::Server::HandlerResponse::Handled;
        });
        // Binding comes before the thread, so the port is known and open when the deployment is
        // written.
        const int port = old.bind_to_any_port("127.0.0.1");
        // Listening blocks until stop() is called, so it needs a thread of its own.
        std::thread listener([&] { old.listen_after_bind(); });
        const QString address = QString("http://127.0.0.1:%1/").arg(port),
                      file = m_folder.filePath("old.json");
        QVERIFY(WholeFile::write(
            file, QByteArray(m_company.deployment()).replace(portal.toUtf8(), address.toUtf8())));
        QCOMPARE(Deployment::Load(file), QString());
        int ended = 0;
        OAuth::CheckLogin(m_company.codeFor("lin.shufen"), {}, [&](bool) { ++ended; });
        QTRY_COMPARE(ended, 1);
        const QString text = OAuth::SignInText("again");
        // The message has to name the address from the deployment and end with the one it leads
        // to, which is what the administrator needs for a correction.
        QVERIFY2(text.contains(address) && text.endsWith(portal), qPrintable(text));
        OAuth::CheckLogin({}, [&](bool) { ++ended; });
        QTRY_VERIFY(OAuth::WebViewActive);
        // Closing the page early is another failure with its own text, so the note about the
        // redirection must be gone.
        OAuth::EndWebView(); // before the page has arrived
        QTRY_COMPARE(ended, 2);
        QCOMPARE(OAuth::SignInText("again"), "[[登入失敗]][[（伺服器沒有回應）]]");
        // Comes before the next sign-in, which has to reach the practice company directly again.
        QCOMPARE(Deployment::Load(m_folder.filePath("deployment.json")), QString());
        signIn("lin.shufen");
        QCOMPARE(OAuth::SignInText("again"), "again");
        // Only this lets the thread end, so it has to come before join(). A std::thread that is
        // destroyed without join() ends the program.
        old.stop();
        listener.join();
    }

    // The company has changed its "client_secret", but not on this device.
    void aDeviceThatThePortalRefuses()
    {
        const QString file = m_folder.filePath("refused.json"),
                      text = "[[入口網站不接受此裝置的公司設定檔，請通知管理員]]";
        // Puts a word in front of the secret, so the file stays valid and only the portal can
        // notice the difference.
        QVERIFY(WholeFile::write(
            file, QByteArray(m_company.deployment()).replace("secret\":\"", "secret\":\"another ")));
        signIn("lin.shufen");
        QCOMPARE(Deployment::Load(file), QString());
        J_Token &token = OAuth::UserSettingInstance().Token;
        // The token is too old on the device and revoked at the company, so nothing works without
        // a renewal, and that needs the secret.
        token.last_mod = token.last_mod.addSeconds(-7200);
        m_company.expireTokens();
        int ended = 0;
        bool success = false;
        const auto finish = [&](bool signedIn) {
            ++ended;
            success = signedIn;
        };
        OAuth::CheckLogin({}, finish);
        QTRY_COMPARE(ended, 1); // without the portal's page
        // The stored user gets in without the portal, and the reason is shown as a message.
        QVERIFY(success);
        QCOMPARE(OAuth::FailureText("again"), text);
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        // Once the portal has refused the device, the back ends' refusals don't lead to further
        // requests for a token.
        QVERIFY(m_company.paths().filter("access_token").isEmpty());

        // Nobody gets in by the page: not as a stored user, whose page opens because they have no community,
        // and not as a new one.
        OAuth::forgetCommunities();
        // In the first round the user from above is still stored; the logout at the end of the
        // round makes the second one start without any.
        for (const QString &stored : QStringList{"lin.shufen", ""}) {
            signInOnPage("wang.meiling", finish);
            QTRY_COMPARE(ended, 2);
            QVERIFY(!success);
            QCOMPARE(OAuth::User().account, stored);
            QCOMPARE(OAuth::SignInText("again"), text);
            OAuth::Logout();
            ended = 1;
        }
        // Loads the right file again, because the deployment is shared with the tests that follow.
        QCOMPARE(Deployment::Load(m_folder.filePath("deployment.json")), QString());
        signIn("lin.shufen");
        QCOMPARE(OAuth::FailureText("again"), "again");
        QCOMPARE(OAuth::SignInText("again"), "again");
    }

    void aCertificateOfAnUnknownAuthority()
    {
        const QString key = m_folder.filePath("key.pem"), certificate = m_folder.filePath("certificate.pem");
        // Needs the program openssl on the machine that runs the test. The certificate is signed
        // by itself, so no authority known to the system vouches for it, and the key has no
        // password, as it is read without one below.
        QCOMPARE(
            QProcess::execute("openssl", {"req", "-x509", "-newkey", "rsa:2048", "-nodes", "-batch", "-subj",
                                          "/CN=127.0.0.1", "-keyout", key, "-out", certificate}),
            0);
        QSslServer server;
        QSslConfiguration tls = QSslConfiguration::defaultConfiguration();
        tls.setLocalCertificate(QSslCertificate::fromPath(certificate).value(0));
        QFile keyFile(key);
        QVERIFY(keyFile.open(QFile::ReadOnly));
        tls.setPrivateKey(QSslKey(&keyFile, QSsl::Rsa));
        server.setSslConfiguration(tls);
        QVERIFY(server.listen(QHostAddress::LocalHost));
        const QString file = m_folder.filePath("tls.json");
        const QString address = QString("https://127.0.0.1:%1/").arg(server.serverPort());
        // Only the portal's address changes, so the first request of the sign-in already meets the
        // certificate.
        QVERIFY(
            WholeFile::write(file, QByteArray(m_company.deployment())
                                       .replace(MainSetting::Remote_Server().toUtf8(), address.toUtf8())));
        signIn("lin.shufen");
        QCOMPARE(Deployment::Load(file), QString());
        int ended = 0;
        OAuth::CheckLogin({}, [&](bool) { ++ended; });
        // The connection fails before any page or data, so the attempt ends by itself.
        QTRY_COMPARE(ended, 1);
        // The same cause in three forms: as an addition in brackets, as a whole message and behind
        // the failed sign-in.
        QCOMPARE(OAuth::SilenceText({}), "[[（伺服器憑證無效）]]");
        QCOMPARE(OAuth::FailureText("again"), "[[伺服器憑證無效]]");
        QCOMPARE(OAuth::SignInText("again"), "[[登入失敗]][[（伺服器憑證無效）]]");
        // Loading a deployment also clears the message about the certificate, as the next line
        // shows.
        QCOMPARE(Deployment::Load(m_folder.filePath("deployment.json")), QString());
        QCOMPARE(OAuth::FailureText("again"), "again");
    }

    void codeIsOnlyAcceptedWithItsState()
    {
        OAuth::OpenURL("https://a.example/", false);
        answer("code=stolen&state="); // refused, because no sign-in has been started
        QCOMPARE(OAuth::OauthCode, "");
        OAuth::ShowLoginPage();
        // The app puts a new state into the address of the login page and accepts a code only
        // together with it.
        const QString state =
            QUrlQuery(QUrl(Living::all<WebView>().value(0)->address())).queryItemValue("state");
        QCOMPARE(state.size(), 64);
        // Differs from the right state only in the case of its letters, so the comparison has to
        // be exact.
        answer("code=stolen&state=" + state.toUpper());
        QCOMPARE(OAuth::OauthCode, "");
        QVERIFY(!OAuth::WebViewActive && !Living::all<WebView>().isEmpty()); // the page stays open
        // The %20 has to arrive as a space, as the arguments are decoded.
        answer("code=a%20b&state=" + state);
        QCOMPARE(OAuth::OauthCode, "a b");
        QVERIFY(Living::all<WebView>().isEmpty());
        OAuth::OpenURL("https://a.example/", false);
        // The state was used up by the code before, so it doesn't open the door a second time.
        answer("code=again&state=" + state);
        QCOMPARE(OAuth::OauthCode, "");
    }

    void codesFromABrowser()
    {
        {
            // Lets the system choose a free port. The block ends before StartServer(), because the
            // port must be released first.
            QTcpServer free;
            QVERIFY(free.listen(QHostAddress::LocalHost));
            OAuthListenServer::Port = free.serverPort();
        }
        QStringList codes;
        OAuthListenServer::onCode.add([&](const QString &code) { codes << code; });
        OAuthListenServer::StartServer();
        const QString address = QString("http://127.0.0.1:%1/").arg(OAuthListenServer::Port);
        // Another path gets a page that says so, and its code must not be reported, which the list
        // below confirms.
        QVERIFY(fetch(address + "elsewhere?code=a").contains("沒有可用的資源。"));
        // The code is found although another argument comes first.
        QVERIFY(fetch(address + "return?state=1&code=abc").contains("返回應用程式"));
        QCOMPARE(codes, QStringList("abc"));
        OAuthListenServer::EndServer();
        // Nobody listens any more, so the request fails with an empty body. A request without any
        // end would give "?" instead.
        QCOMPARE(fetch(address), "");
    }

private:
    static QString fetch(const QString &address)
    {
        // Waits until the reply has left its running state. The "?" keeps a timeout apart from a
        // reply that is empty.
        const HttpReplyPtr reply = HttpClient::send({.url = address});
        const bool answered = QTest::qWaitFor([&] { return reply->state() > HttpReply::Running; });
        return answered ? reply->body() : "?";
    }

    // Stores the result of a task, because run() takes only tasks without one. The target has to
    // live until the task has ended, so the callers wait for it with run().
    template<class T> static Task keep(TaskOf<T> task, std::optional<T> *answer)
    {
        *answer = co_await std::move(task);
    }
    void run(Task task)
    {
        // The handle is kept only to see when the task ends; the wait lets the event loop run
        // meanwhile.
        const TaskHandle running = TaskHost::Instance()->start(std::move(task));
        QTRY_VERIFY(!running.running());
    }

    void signIn(const QString &account)
    {
        bool success = false;
        // With a token still stored, that user would be signed in instead, so a test that changes
        // the user clears the token or logs out first.
        OAuth::CheckLogin(m_company.codeFor(account), {}, [&](bool signedIn) { success = signedIn; });
        QTRY_VERIFY(success);
    }

    void signInOnPage(const QString &account, const OAuth::Finish &finish)
    {
        OAuth::CheckLogin({}, finish);
        QTRY_VERIFY(OAuth::WebViewActive);
        // The state has to come from the page that has just opened, since an answer with any other
        // one is refused.
        const QUrlQuery asked(QUrl(Living::all<WebView>().value(0)->address()));
        answer("code=" + m_company.codeFor(account) + "&state=" + asked.queryItemValue("state"));
    }

    static void finishPage(const Ref<WebView> &view, int status)
    {
        constexpr int succeeded = 2, httpDomain = 7;
        // Reports that the page was loaded. The HTTP status is separate from that, so even a page
        // with status 500 arrives as a succeeded load.
        view->tellLoading(succeeded, view->address(), httpDomain, status, {});
    }

    static void answer(const QString &arguments)
    {
        // The portal returns its answer by sending the page to the redirect address. The app reads
        // the code when the view asks whether it may open that address.
        Living::all<WebView>().value(0)->mayOpen(Deployment::current().redirect_uri + '?' + arguments);
        QTest::qWait(1);
    }

    QTemporaryDir m_folder;
    PracticeCompany m_company;
    int m_changes = 0;
};

QTEST_MAIN(tst_OAuthController)
#include "tst_OAuthController.moc"
