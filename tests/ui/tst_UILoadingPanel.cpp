#include "ui/widgets/UILoadingPanel.h"

#include "Finger.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "storage/database/Database.h"
#include "ui/UiTypes.h"

#include <QtTest>

using State = DB_TableBase::InfoState;

class tst_UILoadingPanel : public QObject {
    Q_OBJECT

    std::shared_ptr<Database> database;

    static Node *panel() { return Stage::root()->child("LoadingPanel"); }
    static Node *track() { return panel()->child("Pipe")->child("Track"); }
    static QString percent() { return Graphics::text(track()->child("Percent")); }
    static QString banner()
    {
        const Node *host = Stage::root()->child("Notification");
        const auto cells = host ? host->children().first()->child("Content")->children() : QList<Node *>();
        return cells.isEmpty() ? QString() : Graphics::text(cells.first()->child("Text"));
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Templates::provide("scenes/Login", "import Caretaker\nNode { Node { name: 'Page' } }");
        Clock::stepByHand(true);
        Stage::open();
    }

    void init() { database = std::make_shared<Database>(QString(), Database::Schemes()); }

    void cleanup()
    {
        UILoadingPanel::Unfollow();
        UILoadingPanel::KillSelf();
    }
    void cleanupTestCase() { Stage::close(); }

    void showsProgress_data()
    {
        QTest::addColumn<float>("progress");
        QTest::addColumn<QString>("text");
        QTest::addColumn<double>("filled");
        QTest::newRow("one decimal") << 0.123f << "12.3%" << 0.123;
        QTest::newRow("too much") << 1.7f << "100.0%" << 1.0;
        QTest::newRow("less than nothing") << -0.2f << QString("") << 0.0;
    }

    void showsProgress()
    {
        QFETCH(float, progress);
        UILoadingPanel::SetPercent01(progress);
        QTEST(percent(), "text");
        QFETCH(double, filled);
        QVERIFY(std::abs(track()->child("Fill")->width() - filled * track()->width()) < 1);
    }

    void anErrorStaysAfterTheSuccess()
    {
        UILoadingPanel::Follow(*database);
        UILoadingPanel::Follow(*database);
        database->OnSyncProgress.raise(State::Info, "tables", 0.5f);
        QCOMPARE(UILoadingPanel::TextInfo(), "tables");
        database->OnSyncProgress.raise(State::Error, "no answer", 0.6f);
        QCOMPARE(banner(), "no answer");
        database->OnSyncProgress.raise(State::Info, "more tables", 0.8f);
        database->OnSyncProgress.raise(State::Success, "done", 1);
        QCOMPARE(UILoadingPanel::TextInfo(), "no answer");
        QVERIFY(database->OnSyncProgress.empty());
        pass(0.45);
        QVERIFY(panel() && !Stage::root()->child("Page"));
        pass(0.1);
        QVERIFY(!panel());
        QVERIFY(Stage::root()->child("Page")); // the login scene, because nobody is signed in
    }

    void aDatabaseThatIsGoneIsNotFollowed()
    {
        UILoadingPanel::Follow(*database);
        database.reset();
        init(); // the new database probably gets the same address in memory as the old one
        UILoadingPanel::Follow(*database);
        database->OnSyncProgress.raise(State::Info, "the next community", 0.5f);
        QCOMPARE(UILoadingPanel::TextInfo(), "the next community");
    }

    void lastTextStaysUntilItIsTapped()
    {
        int touched = 0;
        UILoadingPanel::SetTextInfo("no rights");
        tap(panel());
        QVERIFY(panel());
        UILoadingPanel::KillWhenTouched([&] { ++touched; });
        pass(60);
        QCOMPARE(UILoadingPanel::TextInfo(), "no rights");
        tap(panel());
        QCOMPARE(touched, 1);
        QVERIFY(!panel());
    }

    void onlyOnePanelIsOpenAtATime()
    {
        const auto panels = [] { return Living::all<UILoadingPanel>().size(); };
        int killed = 0;
        UILoadingPanel::KillSelf(0, [&] { ++killed; });
        QCOMPARE(killed, 0);
        UILoadingPanel::SetTextInfo("<b>text</b>");
        UILoadingPanel::SetTextInfo("<b>其他</b>");
        QCOMPARE(UILoadingPanel::TextInfo(), "<b>其他</b>");
        QCOMPARE(panels(), 1);

        UILoadingPanel::KillSelf(0.5, [&] { ++killed; });
        UILoadingPanel::KillSelf();
        QCOMPARE(panels(), 0);
        UILoadingPanel::SetTextInfo("next"); // opens a new panel, which the delayed KillSelf() must not close
        Clock::step(0.4);
        QCOMPARE(killed, 0);
        Clock::step(0.2);
        QCOMPARE(killed, 1);
        QCOMPARE(UILoadingPanel::TextInfo(), "next");
        QCOMPARE(panels(), 1);
    }
};

QTEST_MAIN(tst_UILoadingPanel)
#include "tst_UILoadingPanel.moc"
