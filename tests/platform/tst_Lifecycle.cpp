/*
 * Checks the order in which components get their hooks while nodes are loaded, switched off and
 * on, and destroyed, and how long subscriptions live. The components append to one shared list,
 * which init() empties before a test, and most checks compare that list with an expected sequence.
 * Clock::stepByHand(true) stops time from passing by itself, so deferred work happens only where a
 * test calls Clock::step().
 */
#include "platform/Types.h"
#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QtTest>

namespace {

QStringList hooks;

class Recorder : public Component {
    Q_OBJECT
    void onCreate() override { note("create"); }
    void onEnable() override { note("enable"); }
    void onStart() override { note("start"); }
    void onDisable() override { note("disable"); }
    void onDestroy() override { note("destroy"); }
    void note(const QString &hook) { hooks << node()->objectName() + " " + hook; }
};

class Ending : public Component {
    Q_OBJECT
    void onCreate() override { node()->destroyNow(); }
};

// Raised while a node is destroyed, like events of pages that close.
Event<QString> leaving;

class Listener : public Component {
    Q_OBJECT
    void onCreate() override
    {
        listen(leaving, [this](const QString &by) { hooks << node()->objectName() + " hears " + by; });
    }
    void onDestroy() override { leaving.raise(node()->objectName()); }
};

} // namespace

class tst_Lifecycle : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Templates::know<Recorder, Ending, Listener>();
        Clock::stepByHand(true);
        Templates::provide("Pair",
                           "import Caretaker\n"
                           "Node { name: 'outer'; Recorder {}\n Node { name: 'inner'; Recorder {} } }");
    }

    void init() { hooks.clear(); }

    void hooksComeInOrder()
    {
        Node *node = Templates::load("Pair");
        QCOMPARE(hooks, QStringList({"outer create", "inner create", "outer enable", "inner enable"}));
        hooks.clear();
        node->child("inner")->setActive(false);
        Clock::step();
        // The inner node was switched off before the first step, so only the outer one starts. The
        // inner start is made up for in the step after it is active again.
        QCOMPARE(hooks, QStringList({"inner disable", "outer start"}));
        hooks.clear();
        node->child("inner")->setActive(true);
        Clock::step();
        QCOMPARE(hooks, QStringList({"inner enable", "inner start"}));
        hooks.clear();
        Ref<Node> handle(node);
        node->destroy();
        // destroy() only marks the node: the handle stays valid until the next step, and then
        // becomes null.
        QVERIFY(handle);
        Clock::step();
        QVERIFY(!handle);
        // The whole tree is disabled before the first component is destroyed, with parents before
        // children both times.
        QCOMPARE(hooks, QStringList({"outer disable", "inner disable", "outer destroy", "inner destroy"}));
    }

    void aNodeMayEndItselfWhenItIsMade()
    {
        Templates::provide("Ended", "import Caretaker\n"
                                    "Node { Ending {}\n Recorder {}\n Node { Recorder {} } }");
        QVERIFY(Templates::load("Ended")->destroyed());
        Clock::step();
        // Whether the Recorders are still created is left open. They just mustn't be enabled or
        // started in a node that has already ended.
        QCOMPARE(hooks.filter("start"), QStringList());
        QCOMPARE(hooks.filter("enable"), QStringList());
    }

    void listenersEndWithTheirComponent()
    {
        Templates::provide("Listeners",
                           "import Caretaker\n"
                           "Node { name: 'first'; Listener {}\n Node { name: 'second'; Listener {} } }");
        Node *node = Templates::load("Listeners");
        node->destroyNow();
        // The first listener no longer hears its own end, but the second still does. When the
        // second one ends, nobody is left to hear it.
        QCOMPARE(hooks, QStringList{"second hears first"});
        QVERIFY(leaving.empty());
        Clock::step();
    }

    void aSubscriptionMayOutliveItsEvent()
    {
        int heard = 0;
        Subscription kept;
        {
            Event<> event;
            Subscription replaced = event.subscribe([&] { heard += 10; });
            kept = event.subscribe([&] { ++heard; });
            // Moving into a subscription ends the one it held, here the one that adds 10. If that
            // survived, `heard` would be 11 after the next raise instead of 1.
            replaced = std::move(kept);
            event.raise();
            QCOMPARE(heard, 1);
            kept = std::move(replaced);
            event.raise();
            QCOMPARE(heard, 2);
        }
        // The event is gone by now, so ending the subscription must not reach back to it.
        kept = {};
    }

    void aDestroyedParentIsReported()
    {
        Node *page = Node::create("page"), *text = Node::create("text");
        page->destroyNow();
        // The expected message has to be announced before the call that logs it.
        QTest::ignoreMessage(QtCriticalMsg, "text gets a destroyed parent: page");
        text->setParentNode(page);
        Clock::step();
    }
};

QTEST_MAIN(tst_Lifecycle)
#include "tst_Lifecycle.moc"
