/*
 * Signs in to the running app against a practice portal whose requests can be dropped, delayed or
 * refused, and checks the message, the sign-in panel, the requests sent and what is stored. One
 * app and one server serve all tests, and init resets only the server, so each test takes over the
 * app as the last one left it. The tests therefore depend on their order: signingIn leaves a user
 * signed in, whom withoutASignal needs after its restart and then signs out. The search for
 * secrets comes last, when the other tests have filled the output and the folder.
 */
#include "DeviceClock.h"
#include "RunningApp.h"
#include "core/settings/UserSetting.h"
#include "practice/PracticeCompany.h"

#include <QDirIterator>
#include <QtTest>

class tst_SignIn : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_company = std::make_unique<PracticeCompany>();
        m_app = std::make_unique<RunningApp>();
        m_app->start(m_company->deployment());
    }

    // Qt calls this before each test and before each row of a data-driven test, so no fault
    // outlives the row that set it.
    void init()
    {
        m_company->behave();
        m_company->forget();
        m_company->setHabits({});
    }

    void withoutThePortal()
    {
        m_company->misbehave({.path = "authorize.php", .drop = true});
        m_app->swipeUp();
        QVERIFY(panelIsBack(noServer));

        // Faults add up until they are cleared, so the dropped connection must go before the
        // silent one is tried.
        m_company->behave();
        // A silent server keeps the connection open, so the page has to report it, and the user
        // closes the page by hand.
        m_company->misbehave({.path = "authorize.php", .silent = true});
        m_app->swipeUp();
        QVERIFY(m_app->shows("伺服器沒有回應"));
        m_app->shot("silent");
        QVERIFY(closePage(noServer));
    }

    void closingThePage()
    {
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        QVERIFY(closePage());
    }

    void aForeignState()
    {
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        // The portal's page itself leads to the address that brings a code back to the app, but
        // with an empty state instead of the one that the app sent.
        m_app->web("location = 'caretaker://sign-in?code=abc&state='");
        QVERIFY(m_app->shows("請重新登入"));
        QVERIFY(m_app->asksForPassword()); // the portal's page stays open
        QVERIFY(closePage());
        // The foreign code must not have been exchanged for a token.
        QVERIFY(m_company->paths().filter("access_token").isEmpty());
    }

    // After a refusal, the portal asks for the account again. Whoever doesn't get in for another reason can
    // try again without it, but only for ten minutes, and not after the next start.
    void whoeverDoesNotGetIn_data()
    {
        QTest::addColumn<Fault>("fault");
        QTest::addColumn<QString>("message");
        // Tells whether the failure counts as a refusal, after which the next swipe has to ask for
        // the password. The other rows go through the ten minutes of grace as well.
        QTest::addColumn<bool>("isRefused");
        QTest::newRow("the device is refused")
            << Fault{.path = "access_token", .status = 401, .text = R"({"error": "invalid_client"})"}
            << "入口網站不接受此裝置的公司設定檔，請通知管理員" << true;
        // Status 500 alone would be a passing failure, as in the row without a user. The reason
        // phrase makes it a refusal.
        QTest::newRow("the device is refused with a header")
            << Fault{.path = "access_token", .status = 500, .reason = "Client authentication failed"}
            << "入口網站不接受此裝置的公司設定檔，請通知管理員" << true;
        // The user reads the same message as without a response, but is still asked for the
        // account again.
        QTest::newRow("the portal's address is wrong")
            << Fault{.path = "access_token", .status = 404, .page = true} << noServer << true;
        QTest::newRow("the user is refused")
            << Fault{.path = "userinfo", .status = 403} << "請重新登入" << true;
        // This response carries no error status in its fault; the empty account alone must be
        // enough for a refusal.
        QTest::newRow("the user is unknown")
            << Fault{.path = "userinfo", .text = R"({"data": {"account": ""}})"} << "請重新登入" << true;
        // From here on the failures may pass, so the app keeps what the portal has already granted
        // and tries again with it.
        QTest::newRow("no response") << Fault{.path = "access_token", .drop = true} << noServer << false;
        QTest::newRow("the portal is busy")
            << Fault{.path = "access_token", .status = 503} << noServer << false;
        QTest::newRow("too many requests") << Fault{.path = "userinfo", .status = 429} << noServer << false;
        QTest::newRow("no user") << Fault{.path = "userinfo", .status = 500} << noServer << false;
        QTest::newRow("no communities") << Fault{.path = "api-login", .status = 500} << noServer << false;
    }
    void whoeverDoesNotGetIn()
    {
        QFETCH(Fault, fault);
        QFETCH(QString, message);
        QFETCH(bool, isRefused);
        m_company->misbehave(fault);
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        m_app->signIn("lin.shufen");
        QVERIFY(panelIsBack(message));
        if (!isRefused) {
            // The same failure appears again without a password, which shows that the app repeated
            // the request instead of opening the portal's page.
            m_app->swipeUp();
            QVERIFY(panelIsBack(message));
            // 660 seconds are eleven minutes, just past the ten in which a swipe is enough.
            DeviceClock::ahead += 660;
            m_app->swipeUp();
            QVERIFY(m_app->asksForPassword());
            // Signing in begins another ten minutes, so that the following start has something to
            // forget.
            m_app->signIn("lin.shufen");
            QVERIFY(panelIsBack(message));
            m_app->quit();
            m_app->start(m_company->deployment());
        }
        // With the server working again, only the refusal or the restart can be the reason for the
        // password page.
        m_company->behave();
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        QVERIFY(closePage());
    }

    // The first password is wrong. With the right one, a back end fails until the user swipes again.
    void signingIn()
    {
        // Set before the first attempt, but it takes effect only when the right password leads as
        // far as the back end.
        m_company->misbehave({.path = "api-login", .status = 500});
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        m_app->signIn("lin.shufen", "1234");
        // After a wrong password the portal's page stays open, so the text is read from the page
        // and not from the app.
        QTRY_VERIFY_WITH_TIMEOUT(
            m_app->web("document.body.innerText").toString().contains("帳號或密碼不正確"),
            RunningApp::patience);
        // The delays keep both steps on the screen long enough to be seen.
        m_company->misbehave({.path = "access_token", .delay = 0.3});
        m_company->misbehave({.path = "userinfo", .delay = 0.1});
        m_app->signIn("lin.shufen");
        QVERIFY(m_app->shows("交換中"));
        QVERIFY(m_app->shows("驗證中"));
        QVERIFY(panelIsBack(noServer));

        m_company->behave();
        // Only the requests after the second swipe are compared. They begin with the user, because
        // the token from the first attempt is used again.
        m_company->forget();
        m_app->swipeUp();
        QVERIFY(m_app->isIn("Home"));
        QVERIFY(m_app->shows("林淑芬"));
        QVERIFY(m_app->shows("翠堤天廈"));
        QStringList paths = m_company->paths().mid(0, 7);
        // The end is exclusive, so this sorts only the entries 1 and 2, whose order may change
        // from run to run. The other entries must arrive in the expected order.
        std::sort(&paths[1], &paths[3]); // sent at the same time
        QCOMPARE(
            paths,
            QStringList({"GET building/api/v2/userinfo", "GET building/api/v2/userinfo/15",
                         "GET building/api/v2/userinfo/27", "GET inventory/index.php?r=v1/login/api-login",
                         "POST rsc/index.php?r=v1/login/api-login", "GET laravel-push/api/inhabitants/member",
                         "GET laravel-push/api/inhabitants/member"}));
        QVERIFY(m_app->downloads());
    }

    void withoutASignal()
    {
        m_app->quit();
        // Every request is dropped, so the user can get in only with what signingIn has left in
        // the folder. The delay keeps the message visible.
        m_company->misbehave({.path = "/", .delay = 0.2, .drop = true});
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->shows("重新驗證中"));
        QVERIFY(m_app->isIn("Home"));

        QVERIFY(m_app->rests(1)); // waits for the end of the bell's animation
        leave();
    }

    void aTokenThatExpires()
    {
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        // At first, the portal is too busy to return the rights on which the user's only community depends.
        m_company->misbehave({.path = "userinfo/15", .times = 1, .status = 503});
        m_app->signIn("wang.meiling");
        // The fault lasts for one request, so the next swipe succeeds without a password.
        QVERIFY(panelIsBack(noServer));
        m_app->swipeUp();
        QVERIFY(m_app->isIn("Home_ast"));
        QVERIFY(m_app->shows("松濤苑"));
        QVERIFY(m_app->downloads());

        m_app->quit();
        // Lets this process read and write the settings of the app with the app's own class. The
        // app must have quit before, or it could overwrite the change.
        SettingFile::LocalDataPath = m_app->folder();
        UserSetting stored; // simulates that an hour has passed
        QVERIFY(stored.Load());
        // Ages the stored token instead of moving the clock, so nothing else grows older with it.
        stored.Token.last_mod = stored.Token.last_mod.addSeconds(-3600);
        QVERIFY(stored.Save());
        m_company->misbehave({.path = "/", .delay = 0.2, .drop = true});
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->shows("更新認證中"));
        // The user gets in although the renewal fails for want of a connection.
        QVERIFY(m_app->isIn("Home_ast"));

        // Web pages still know the user after another start, and so does the portal's sign-in page, even if
        // the portal is busy for longer than others could try again without a password.
        m_app->quit();
        // Loaded again, because the app may have saved its settings since. Saving the older copy
        // would undo that.
        QVERIFY(stored.Load());
        // Without a token the app must turn to the portal. The stored user remains.
        stored.Token = {};
        QVERIFY(stored.Save());
        m_company->behave();
        m_company->misbehave({.path = "access_token", .times = 1, .status = 503});
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(panelIsBack(noServer));
        // Eleven minutes would end the grace of somebody who never got in. This user has been in
        // before, and needs no password.
        DeviceClock::ahead += 660;
        m_app->swipeUp();
        QVERIFY(m_app->isIn("Home_ast"));

        // An earlier version has left the token and the cookies of somebody who was refused.
        m_app->quit();
        QVERIFY(stored.Load());
        // Only the user is removed. A token without a user must not let anybody in.
        stored.User = {};
        QVERIFY(stored.Save());
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        QVERIFY(closePage());
    }

    // The sign-in has expired after months. The message asks the user to sign in, because another
    // synchronisation would fail too.
    void aSignInThatRanOut()
    {
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        m_app->signIn("lin.shufen");
        QVERIFY(m_app->isIn("Home"));
        QVERIFY(m_app->downloads());
        m_company->expireTokens();
        m_company->expireSessions();
        // The condition on the form limits the refusal to renewals, so a new sign-in with a
        // password still gets its token.
        m_company->misbehave(
            {.path = "access_token", .form = {{"grant_type", "refresh_token"}}, .status = 400});
        QVERIFY(m_app->choose("同步"));
        QVERIFY(m_app->shows("請重新登入"));
        m_app->shot("ranOut");
        QVERIFY(m_app->isGone("LoadingPanel"));

        // A colleague tries in vain, which must not let the next one in either.
        const auto signInAfterStart = [this](const QString &account) {
            // The restart discards what only the running process remembers, so just the stored
            // state decides whether the password is asked for.
            m_app->quit();
            m_app->start(m_company->deployment());
            m_app->swipeUp();
            const bool isAsked = m_app->asksForPassword();
            m_app->signIn(account);
            return isAsked;
        };
        // The portal accepts the colleague's password, but the exchange that follows is cut off,
        // so she is known to the portal without being in the app.
        m_company->misbehave({.path = "access_token", .drop = true});
        QVERIFY(signInAfterStart("wang.meiling") && panelIsBack(noServer));
        // Past the ten minutes, her second attempt needs the password again.
        DeviceClock::ahead += 660;
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        m_app->signIn("wang.meiling");
        QVERIFY(panelIsBack(noServer));
        m_company->behave();
        QVERIFY(signInAfterStart("lin.shufen"));
        // Home is the page of lin.shufen, while wang.meiling would arrive at Home_ast. So the
        // colleague's attempts have left nothing behind that is mistaken for the next user.
        QVERIFY(m_app->isIn("Home"));
        // The synchronisation that failed above must work with the new sign-in.
        QVERIFY(m_app->choose("同步"));
        QVERIFY(m_app->shows("完成同步!", 60));
        QVERIFY(m_app->isGone("LoadingPanel"));
        leave();
    }

    // After a restart and after a refusal, the portal asks for the account again.
    void anAccountWithoutRights()
    {
        m_app->quit();
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        m_app->signIn("wu.jiawei");
        const QString refusal = "登入權限限制\n請重新登入";
        QVERIFY(m_app->shows(refusal));
        m_app->shot("refused");
        // Closing the message returns the panel, but the refused account must not be reused by the
        // next swipe.
        QVERIFY(panelIsBack(refusal));
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
    }

    void secretsStayInTheirPlace()
    {
        // Ends the app, so that its output and its files are complete before they are searched.
        m_app->quit();
        QCOMPARE(m_company->notes(), QStringList());
        // Besides fixed texts, this finds four digits that begin with 09 before a hyphen, and an @
        // that is followed by a word and a dot.
        const QRegularExpression secret("eyJraW5k|qingyan\\b|09\\d\\d-|@\\w+\\.");
        const QString output = QString::fromUtf8(m_app->output());
        // Proves that the output was captured at all, since an empty one would pass the next
        // check.
        QVERIFY(output.contains("User Get on RSC"));
        QVERIFY2(!output.contains(secret), qPrintable(secret.match(output).captured()));
        QDirIterator files(m_app->folder(), QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            QFile file(files.next());
            QVERIFY(file.open(QFile::ReadOnly));
            const QByteArray content = file.readAll();
            for (const char *kind : {"access", "refresh_token", "code", "person"}) {
                // Base64 turns three bytes into four characters, and the last group depends on
                // what follows, so it is cut off. With "code" the text has 13 bytes and 20
                // characters, of which the first 16 stand for 12 whole bytes. These appear in
                // every token that begins with this text.
                const QByteArray token = QByteArray("{\"kind\":\"").append(kind).toBase64().chopped(4);
                QVERIFY2(!content.contains(token), qPrintable(file.fileName()));
            }
        }
    }

private:
    static inline const QString noServer = "登入失敗（伺服器沒有回應）";

    void leave()
    {
        // Faults are cleared first, so that signing out doesn't fail because of one.
        m_company->behave();
        QVERIFY(m_app->choose("登出") && m_app->isIn("Login"));
    }

    // Closes the portal's page with its button. If there is no such button, the answer is empty
    // and the result is false without any wait.
    bool closePage(const QString &lastWord = "請重新登入")
    {
        return !m_app->ask({{"do", "tap"}, {"text", "Close"}}).isEmpty() && panelIsBack(lastWord);
    }

    // Closes the message, and checks that the sign-in panel has returned to its original position.
    bool panelIsBack(const QString &lastWord = "請重新登入")
    {
        // The message has to be there before the tap, which would otherwise miss it.
        if (!m_app->shows(lastWord))
            return false;
        m_app->ask({{"do", "tap"}, {"at", QJsonArray{560, 1400}}});
        return QTest::qWaitFor(
            [&] {
                // The panel moves back gradually, so its upper edge is read until it reaches 1941,
                // its place at rest, and no loading panel is left.
                const QJsonObject panel = m_app->node("Login/Panel");
                return m_app->node("LoadingPanel").isEmpty() && panel["rect"][1] == 1941;
            },
            RunningApp::patience);
    }

    // Declared before the app and so destroyed after it: the server outlives its client.
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<RunningApp> m_app;
};

QTEST_GUILESS_MAIN(tst_SignIn)
#include "tst_SignIn.moc"
