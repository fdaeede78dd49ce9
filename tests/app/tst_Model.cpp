#include "Line.h"
#include "Pages.h"
#include "practice/PracticeCompany.h"
#include "practice/model/Buildings.h"

#include <QDir>
#include <QtTest>

// Downloading, keeping and deleting the building's model with the menu.
class tst_Model : public QObject {
    Q_OBJECT

    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<Line> m_line;
    std::unique_ptr<RunningApp> m_app;
    std::unique_ptr<Pages> m_pages;

    // Scrolls down to the buttons at the end of the menu, and taps one. Tries repeatedly, because the menu
    // closes when the home scene is reloaded.
    bool chooseLast(const QString &option)
    {
        const auto isReached = [&] {
            m_app->ask({{"do", "drag"},
                        {"from", QJsonArray{450, 2000}},
                        {"to", QJsonArray{450, 700}},
                        {"seconds", 0.2}});
            return m_app->texts("Menu").contains(option);
        };
        const auto chosen = [&] {
            m_app->openMenu();
            return QTest::qWaitFor(isReached, 5000 * slowness) && m_app->tap(option, 2000 * slowness);
        };
        return QTest::qWaitFor(chosen, RunningApp::patience);
    }
    bool isStored() const { return QFile::exists(m_app->folder() + "/C27/CompDef/model.sqlite"); }
    bool downloads(const QString &home)
    {
        return chooseLast("下載圖資") && m_app->shows("資料下載") && m_app->tap("確定") &&
               m_app->shows("下載完成!(BIM)", 120) && m_app->isGone("LoadingPanel") && m_app->isIn(home);
    }

private slots:
    void initTestCase()
    {
        m_company = std::make_unique<PracticeCompany>();
        // Creates the model in advance, because this takes longer than the app's timeout in sanitised builds.
        m_company->changeBuildings([](Buildings &buildings) { buildings.model(); });
        m_app = std::make_unique<RunningApp>();
        m_pages = std::make_unique<Pages>(*m_app);
        m_line = std::make_unique<Line>(m_company->address());
        QVERIFY(m_app->enter(m_line->through(m_company->deployment()), "lin.shufen"));
    }
    void init() { m_company->behave(); }

    // The region BIM starts the download of the model's index, and the menu that of the whole model. Both
    // downloads continue in the background, even after the connection was lost for two seconds.
    void downloadedBesideOtherWork()
    {
        const auto leave = [this] {
            return m_app->shows("資料下載", 60) && m_app->tap("確定") && m_app->tap("關閉") &&
                   m_app->isGone("LoadingPanel");
        };
        // Tries repeatedly, because the app stops waiting for the model's size if the connection is too busy.
        const auto isOffered = [this] {
            const auto isAsked = [this] { return !m_app->node("Dialog").isEmpty(); };
            const auto hasEnded = [&] { return isAsked() || m_app->node("LoadingPanel").isEmpty(); };
            return chooseLast("下載圖資") && QTest::qWaitFor(hasEnded, RunningApp::patience) && isAsked();
        };
        m_line->bytesPerSecond = 700'000;
        QVERIFY(m_app->tap("BIM") && leave());
        QVERIFY(m_app->tap("修繕") && QTest::qWaitFor(isOffered, 120'000) && leave());
        m_line->isCut = true;
        QTest::qWait(2000);
        m_line->isCut = false;
        QVERIFY(m_app->shows("下載完成!(BIM)", 120));
        // The whole model is downloaded. The message may still be that of the index.
        QTRY_VERIFY_WITH_TIMEOUT(!m_company->paths().filter("clib/v2/meshes").isEmpty(), 60'000);
        m_line->bytesPerSecond = 10'000'000;
    }

    void downloadedFromBothModules()
    {
        QVERIFY(downloads("Home"));
        QVERIFY(isStored());
        QVERIFY(m_app->choose("資產管理"));
        QVERIFY(m_app->isIn("Home_ast"));
        QVERIFY(m_app->downloads());
        QVERIFY(downloads("Home_ast"));
        QVERIFY(m_app->choose("修繕售服"));
        QVERIFY(m_app->isIn("Home"));
    }

    // An unfinished report stays open in its region. It is still there after the next tests.
    void downloadedBesideAForm()
    {
        QVERIFY(m_pages->tap("新提報") && m_pages->fill("修繕標題", "樓梯間燈不亮"));
        QVERIFY(m_app->tap("資產設備") && m_app->isAt("資產設備"));
        QVERIFY(downloads("Home"));
        QVERIFY(m_app->tap("修繕") && m_pages->shows("樓梯間燈不亮"));
        QVERIFY(m_app->tap("資產設備"));
    }

    void withoutAnAnswer()
    {
        m_company->misbehave({.path = "/clib/", .drop = true});
        QVERIFY(chooseLast("下載圖資"));
        QVERIFY(m_app->shows("下載3D圖資需要網路連線，請連線後再試一次"));
        QVERIFY(m_app->isGone("LoadingPanel"));
        QVERIFY(!m_app->shows("資料下載", 1));
    }

    void cleared()
    {
        QVERIFY(m_app->tap("清空圖資")); // the menu is still open
        QVERIFY(m_app->shows("是否確認清除圖資?"));
        QVERIFY(m_app->tap("確定"));
        QVERIFY(m_app->shows("圖資已清空"));
        QVERIFY(!isStored());
        QVERIFY(m_app->tap("修繕") && m_pages->shows("樓梯間燈不亮"));
        QVERIFY(m_pages->tap("Back") && m_pages->accept("放棄已填寫的內容？"));
    }

    void aCommunityWithoutAModel()
    {
        QVERIFY(m_app->isIn("Home"));
        QVERIFY(m_app->choose("松濤苑"));
        QVERIFY(m_app->downloads());
        QVERIFY(chooseLast("下載圖資"));
        QVERIFY(m_app->shows("尚無3D圖資"));
        QVERIFY(m_app->isGone("LoadingPanel"));
        QVERIFY(!m_app->shows("資料下載", 1));
    }

    void cleanupTestCase()
    {
        m_app->quit();
        QCOMPARE(m_company->notes(), QStringList());
    }
};

QTEST_MAIN(tst_Model)
#include "tst_Model.moc"
