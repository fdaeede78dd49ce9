/*
 * Checks how scenes replace one another. A request takes effect at the next step of the clock,
 * which the tests advance by hand, and the later of two requests wins. The tests share one stage
 * and build on each other: the second one expects scene B, which the first one has left open.
 */
#include "platform/Types.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QtTest>

class tst_Scenes : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Clock::stepByHand(true);
        for (const char *name : {"A", "B", "C"}) {
            Templates::provide(QString("scenes/%1").arg(name),
                               QString("import Caretaker\nNode { Node { name: '%1' } }").arg(name).toUtf8());
        }
    }

    void lastRequestedSceneIsOpened()
    {
        Scenes::load("A");
        Scenes::load("B");
        QVERIFY(!shown("B"));
        Clock::step();
        QVERIFY(shown("B") && !shown("A"));
        QCOMPARE(Scenes::active(), "B");
    }

    void sceneChangeDestroysAllButKeptNodes()
    {
        Node::create("overlay")->setParentNode(Stage::root());
        // A node without a parent isn't part of scene B, yet the next full load destroys it. The
        // additive load and the unload before that leave it alone.
        const Ref<Node> loose = Node::create("loose");
        Node *host = Node::create("host");
        Scenes::keepAlive(host);
        Scenes::loadAdditively("C");
        Clock::step();
        QVERIFY(shown("B") && shown("C") && shown("overlay"));
        Scenes::unload("C");
        Clock::step();
        QVERIFY(shown("B") && !shown("C") && shown("overlay") && loose);
        Scenes::load("A");
        Clock::step();
        QVERIFY(shown("A") && shown("host") && !shown("B") && !shown("overlay") && !loose);
    }

private:
    static bool shown(const QString &name) { return Stage::root()->child(name); }
};

QTEST_MAIN(tst_Scenes)
#include "tst_Scenes.moc"
