/*
 * Opens a waiting panel on a stage, moves a hand-stepped clock forward and checks what the node
 * tree then shows. The static helpers search the tree again at each call, so a null panel() means
 * that the panel was destroyed. Loading while a panel exists gives that same panel, so cleanup()
 * has to destroy what a test leaves behind, or the next test would get it with its old text.
 */
#include "planned/ui/WaitingPanel.h"

#include "Finger.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"

#include <QtTest>

class tst_WaitingPanel : public QObject {
    Q_OBJECT

    static const Node *panel() { return Stage::root()->child("WaitingPanel"); }
    // Call this only while a panel exists, because panel() is null after its destruction.
    static const QList<Node *> &letters() { return panel()->child("Title")->children(); }
    static double height(int letter) { return letters()[letter]->anchoredPosition().y(); }
    static QStringList infos()
    {
        QStringList texts;
        for (const Node *line : panel()->child("Infos")->child("Content")->children())
            texts << Graphics::text(line->child("Text"));
        return texts;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanup()
    {
        // Load() returns the existing panel here; without the check it would create one just to
        // destroy it.
        if (panel())
            WaitingPanel::Load()->node()->destroyNow();
    }
    void cleanupTestCase() { Stage::close(); }

    void theLettersHopOneAfterAnother_data()
    {
        QTest::addColumn<bool>("late");
        QTest::newRow("opened at once") << false;
        QTest::newRow("opened when the title is there") << true;
    }
    void theLettersHopOneAfterAnother()
    {
        QFETCH(bool, late);
        // Three letters, though seven UTF-16 units: the emoji is two symbols with a joiner between
        // them, and must stay one letter.
        WaitingPanel *waiting = WaitingPanel::Load("等 👩‍🔧");
        waiting->AnimTime = 0.3f;
        // The first row opens the panel here and once more below, which must not disturb the
        // hopping.
        waiting->SetOpen(!late);
        pass(0.05); // the panel creates one letter per frame
        waiting->SetOpen(true);
        QCOMPARE(letters().size(), 3);
        QVERIFY(letters()[1]->width() > 0); // the second letter is the space
        QCOMPARE(letters()[2]->anchoredPosition().x(), letters()[0]->width() + letters()[1]->width());
        // A hop takes AnimTime, so 0.15 s is the middle of a hop and 0.3 s its end. After the
        // third letter, the first one hops again.
        for (const int letter : {0, 1, 2, 0}) {
            pass(0.15);
            for (int i = 0; i < 3; ++i)
                QCOMPARE(height(i) > 40, i == letter);
            pass(0.15);
        }
    }

    void theNewestLineIsOnTop()
    {
        WaitingPanel *waiting = WaitingPanel::Load("Login");
        waiting->SetOpen(true);
        waiting->AddInfo("one");
        waiting->AddInfo("two", Qt::red);
        // The second Load() changes neither the text nor the mode of the existing panel: its lines
        // are still listed below.
        QCOMPARE(WaitingPanel::Load("Logout", WaitingPanel::ModeEnum::Title)->Text(), "Login");
        QCOMPARE(infos(), QStringList({"two", "one"}));
        const Node *line = panel()->child("Infos")->child("Content")->children().first();
        QCOMPARE(Graphics::color(line->child("Text")), QColor(Qt::red));
        QCOMPARE(Graphics::color(line->child("Icon")), QColor(Qt::red));
        waiting->SetText("Logout");
        QCOMPARE(infos(), QStringList());
    }

    void titleModeHidesOtherTexts()
    {
        WaitingPanel *waiting = WaitingPanel::Load("Login", WaitingPanel::ModeEnum::Title);
        waiting->AddInfo("one");
        pass(0.2);
        QCOMPARE(infos(), QStringList());
        QCOMPARE(middleOf(panel()->child("Title")), middleOf(panel()));
    }

    void closingEndsIt()
    {
        WaitingPanel *waiting = WaitingPanel::Load("Login");
        int closed = 0;
        waiting->OnComplete_Close = [&] { ++closed; };
        waiting->SetOpen(true);
        pass(0.1);
        waiting->SetOpen(false);
        pass(0.1);
        waiting->SetOpen(true); // opens the panel again while it is closing
        // Closing takes less than this, so a closing that wasn't cancelled would have destroyed
        // the panel by now.
        pass(0.5);
        QVERIFY(panel() && !closed);
        waiting->SetOpen(false);
        pass(0.3);
        QVERIFY(!panel());
        QCOMPARE(closed, 1);
    }

    void theUserClosesIt()
    {
        WaitingPanel *waiting = WaitingPanel::Load("Login");
        QStringList told;
        waiting->SupportCloseButton([&] { told << "first"; });
        // The first callback stays in place, and this one isn't called.
        waiting->SupportCloseButton([&] { told << "second"; });
        Clock::step();
        const QPointF button = middleOf(panel()->child("Close"));
        tap(button); // ignored, because the panel isn't open yet
        QCOMPARE(told, QStringList());
        waiting->SetOpen(true);
        tap(button);
        QCOMPARE(told, QStringList("first"));
        QVERIFY(!panel());
    }

    void closesAfterADelay()
    {
        WaitingPanel *waiting = WaitingPanel::Load("Login");
        waiting->DestroySelf(0.2f);
        // The later call replaces the delay: the panel outlives 0.2 s and is gone by 0.6 s.
        waiting->DestroySelf(0.5f);
        pass(0.4);
        QVERIFY(panel());
        pass(0.2);
        QVERIFY(!panel());
    }
};

QTEST_MAIN(tst_WaitingPanel)
#include "tst_WaitingPanel.moc"
