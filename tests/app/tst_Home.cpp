/*
 * Signs in on an empty device and checks what the app offers and shows while downloads are
 * interrupted, refused, cut off or slow. The practice company answers, misbehaves on request and
 * records what it was asked, while the app can be killed and started again with the data it has
 * kept. init() resets only the company, so each slot begins on the page, in the community and in
 * the language where the last one ended. That is why the final slot looks for English texts.
 */
#include "RunningApp.h"
#include "TestDevice.h"
#include "practice/model/Buildings.h"

#include <QtTest>

// The first downloads on a new device.
class tst_Home : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        m_company = std::make_unique<PracticeCompany>();
        // Creates the model in advance, because this takes longer than the app's timeout in sanitised builds.
        m_company->changeBuildings([](Buildings &buildings) { buildings.model(); });
        m_app = std::make_unique<RunningApp>();
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->asksForPassword());
        m_app->signIn("lin.shufen");
        QVERIFY(m_app->isIn("Home"));
    }

    void init()
    {
        m_company->behave();
        m_company->forget();
    }

    // The app is killed during the first download: the facilities are complete, but not all related tables.
    // The download is offered again after the restart.
    void killedHalfWay()
    {
        const QString next = "equip\\EquipMaintainRecord";
        m_company->misbehave({.form = {{"table", next.toStdString()}}, .early = true, .silent = true});
        QVERIFY(m_app->shows("資料下載"));
        QVERIFY(m_app->tap("確定"));
        // Once this request has arrived, the download is under way and can't finish, because the
        // table is never answered. Killing the app earlier might hit it before anything was
        // stored.
        QTRY_VERIFY_WITH_TIMEOUT(asked("table", next), RunningApp::patience);
        m_app->kill();

        m_company->behave();
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->isIn("Home"));
        QVERIFY(m_app->downloads());

        // The app must have let go of its folder before TestDevice opens the same data. The block
        // closes the device again before the next start.
        m_app->quit();
        {
            const TestDevice device(m_app->folder(), m_company->deployment());
            OAuthController::homeType = OAuthController::RSC;
            QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_rsc::I()), QStringList());
        }
        m_app->start(m_company->deployment());
        m_app->swipeUp();
        QVERIFY(m_app->isIn("Home"));
        // This waits in vain if all is well, so the time is kept short.
        QVERIFY(!m_app->shows("資料下載", 1));
    }

    void nothingIsOfferedIfTheSizeIsUnknown()
    {
        m_company->misbehave({.path = "api-get-synctime", .status = 500});
        QVERIFY(m_app->choose("資產管理"));
        QVERIFY(m_app->isIn("Home_ast"));
        QVERIFY(m_app->shows("讀取失敗，請重新同步"));
        QVERIFY(m_app->isGone("LoadingPanel"));
        // Checked after the error has appeared and the panel has gone, when an offer would already
        // have been made.
        QVERIFY(!m_app->shows("資料下載", 1));
        QVERIFY(m_app->shows("耗材盤點"));
    }

    // Lists don't claim to be empty before their tables were downloaded.
    void listsReportAFailureBeforeTheFirstDownload()
    {
        m_company->misbehave({.path = "/", .drop = true});
        // The names stay plain C strings because QVERIFY2 also takes them as its message, which
        // then tells the region that failed.
        for (const char *region : {"財產盤點", "耗材", "耗材盤點", "財產"})
            QVERIFY2(tellsFailure(region), region);
        QVERIFY(m_app->choose("修繕售服") && m_app->isIn("Home") && m_app->choose("松濤苑"));
        QVERIFY(m_app->isGone("LoadingPanel"));
        for (const char *region : {"養護巡檢", "盤點", "資產設備"})
            QVERIFY2(tellsFailure(region), region);
        // Synchronising doesn't help here. With the connection back, a tap on the tab tries again.
        QVERIFY(tellsFailure("BIM", "下載3D圖資需要網路連線，請連線後再試一次"));
        m_company->behave();
        // The page for BIM is already open and its title has the same text, so tap() could hit the
        // title.
        tapTab("BIM");
        QVERIFY(m_app->shows("尚無3D圖資"));
        m_app->shot("BIM again");
        m_company->misbehave({.path = "/", .drop = true});
        QVERIFY(tellsFailure("修繕"));
        m_app->openMessages();
        QVERIFY(m_app->texts("MessagePanel").contains("讀取失敗，請重新同步"));
        m_app->closeMessages();
        // Returns to the first community and to 資產管理, where the next slot starts.
        QVERIFY(m_app->choose("翠堤天廈") && m_app->isGone("LoadingPanel"));
        QVERIFY(m_app->choose("資產管理") && m_app->isIn("Home_ast"));
        QVERIFY(m_app->isGone("LoadingPanel"));
    }

    // The first download of another community takes so long that the loading panel closes before the end. The
    // records are shown when they arrive.
    void slowDownloadEndsInTheBackground()
    {
        // Only the first matching request is delayed, by 11 times the slowness: 22 if that is 2.
        m_company->misbehave({.path = "api-download", .times = 1, .delay = 11.0 * slowness});
        QVERIFY(m_app->choose("松濤苑") && m_app->shows("資料下載") && m_app->tap("確定"));
        const auto isComing = [this] { return m_app->texts("Home/Page").contains("正在同步資料"); };
        const auto isListed = [this] { return !m_app->seen("UIMSCell").isEmpty(); };
        // The order matters: the panel has to be gone while the page still says that data is
        // coming, and only then may the records appear.
        QVERIFY(m_app->isGone("LoadingPanel") && QTest::qWaitFor(isComing, RunningApp::patience));
        QVERIFY(QTest::qWaitFor(isListed, RunningApp::patience));
        QVERIFY(m_app->choose("English"));
        QVERIFY(m_app->shows("Supplies"));
        // The name of the community stays as it is when the language changes.
        QVERIFY(m_app->shows("松濤苑"));
    }

    void synchronisesWithoutASignal()
    {
        m_company->misbehave({.path = "/", .drop = true});
        QVERIFY(m_app->choose("Sync"));
        QVERIFY(m_app->isGone("LoadingPanel"));
        QVERIFY(m_app->shows("Supplies"));
    }

    void cleanupTestCase()
    {
        m_app->quit();
        QCOMPARE(m_company->notes(), QStringList());
    }

private:
    void tapTab(const QString &region) // the page's title has the same text
    {
        // Collects the nodes with exactly this text and taps the lowest: of a title at height 40
        // and a tab at 1200, the tab is chosen. At least one node must match, because the result
        // of max_element() is used unchecked.
        QList<QJsonObject> named = m_app->seen();
        named.removeIf([&](const QJsonObject &node) { return node["text"] != region; });
        const auto top = [](const QJsonObject &node) { return node["rect"][1].toDouble(); };
        const QJsonValue tab = (*std::ranges::max_element(named, {}, top))["rect"];
        m_app->ask({{"do", "tap"}, {"at", QJsonArray{tab[0].toDouble() + 5, tab[1].toDouble() + 5}}});
    }
    // Opens the region and waits until its page shows the failure and none of the texts for an
    // empty list. The screenshot is taken before returning, so it exists for a failed check too.
    bool tellsFailure(const QString &region, const QString &failure = "讀取失敗，請重新同步")
    {
        // Each attempt taps again and gives the page two seconds to show the region's name, until
        // the patience runs out.
        const auto opens = [&] { // the scene may still be reloading
            return m_app->tap(region) && m_app->isGone("LoadingPanel") &&
                   QTest::qWaitFor([&] { return m_app->texts("Home/Page").contains(region); }, 2000);
        };
        const auto tells = [&] {
            // All conditions look at one reading of the page, so they can't mix texts from before
            // and after a change.
            const QStringList texts = m_app->texts("Home/Page");
            return texts.contains(failure) && !texts.contains("無資料") && !texts.contains("沒有結果") &&
                   !texts.contains("尚無3D圖資");
        };
        const bool told =
            QTest::qWaitFor(opens, RunningApp::patience) && QTest::qWaitFor(tells, RunningApp::patience);
        m_app->shot(region);
        return told;
    }
    // Tells whether a download with this value in the form field has reached the company since its
    // records were last cleared.
    bool asked(const QString &field, const QString &value) const
    {
        return std::ranges::any_of(m_company->requests(), [&](const SeenRequest &request) {
            return request.path.contains("api-download") && request.field(field) == value;
        });
    }

    // Declared first and therefore destroyed last, after the app that uses it.
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<RunningApp> m_app;
};

QTEST_MAIN(tst_Home)
#include "tst_Home.moc"
