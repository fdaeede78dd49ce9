#include "ui/viewerkit/UINotification.h"

#include "Finger.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"

#include <QtTest>

class tst_UINotification : public QObject {
    Q_OBJECT

    static QStringList shown()
    {
        QStringList texts;
        const Node *banner = Stage::root()->child("Notification");
        for (const Node *cell : banner->children().first()->child("Content")->children())
            texts << Graphics::text(cell->child("Text"));
        return texts;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Templates::provide("scenes/Next", "import Caretaker\nNode { Node { name: 'Page' } }");
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase() { Stage::close(); }

    void theLastMessageOutlivesItsScene()
    {
        UINotification::Show("first");
        UINotification::Show("second");
        QCOMPARE(shown(), QStringList("second"));
        Scenes::load("Next");
        pass(3.1);
        QVERIFY(Stage::root()->child("Page"));
        QCOMPARE(shown(), QStringList("second"));
        pass(0.15);
        QCOMPARE(shown(), QStringList());
    }

    void aTapClosesItOnceItIsThere()
    {
        UINotification::Show("message");
        Clock::step();
        const QPointF place(500, 180);
        tap(place);
        pass(0.3);
        QCOMPARE(shown(), QStringList("message"));
        tap(place);
        pass(0.25);
        QCOMPARE(shown(), QStringList());
    }
};

QTEST_MAIN(tst_UINotification)
#include "tst_UINotification.moc"
