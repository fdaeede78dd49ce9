/*
 * Runs small coroutines on a clock that is stepped by hand and compares the order in which they do
 * things. The helper tasks note their steps in trace, and a Scoped notes when the frame or result
 * that holds it is freed, so a test sees both in one list. init() clears the list and creates the
 * node to which the tests tie their tasks. cleanup() destroys that node if it still exists, which
 * keeps a waiting task from running into the next test.
 */
#include <QtTest> // must be first: moc fails if a file begins with <coroutine>

#include "platform/device/Device.h"
#include "platform/time/Beside.h"
#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

namespace {

QStringList trace;

struct Scoped {
    QString name;
    ~Scoped() { trace << name + " freed"; }
};

// The name is passed by value: the frame lives on after the caller's statement has ended, and a
// reference could then point to a string that is gone.
Task inner(QString name)
{
    const Scoped scoped{name};
    trace << name + " 1";
    co_await nextFrame();
    trace << name + " 2";
}

Task outer()
{
    const Scoped scoped{"outer"};
    co_await inner("inner");
    trace << "outer after";
    co_await seconds(1);
    trace << "outer end";
}

Task failing()
{
    co_await nextFrame();
    throw std::runtime_error("trial");
}

Task catching()
{
    try {
        co_await failing();
    } catch (const std::exception &error) {
        trace << error.what();
    }
}

// Returns a result that the caller owns.
TaskOf<std::unique_ptr<Scoped>> answering(QString name)
{
    const Scoped scoped{"frame of " + name};
    co_await nextFrame();
    if (name.isEmpty())
        throw std::runtime_error("no name");
    co_return std::make_unique<Scoped>(name);
}

Task asking(QString name)
{
    try {
        const std::unique_ptr<Scoped> answer = co_await answering(name);
        trace << "got " + answer->name;
        co_await nextFrame();
    } catch (const std::exception &error) {
        trace << error.what();
    }
}

// Waiting for a handle ends in both cases, so finished() must tell an end from a stop.
Task waitingFor(TaskHandle other)
{
    co_await other;
    trace << (other.finished() ? "finished" : "stopped");
}

// Runs on after its owner is gone, but just as far as the next co_await, where its frame is freed.
Task destroying(Ref<Node> node)
{
    const Scoped scoped{"destroyer"};
    node->destroyNow();
    trace << (node ? "alive" : "gone");
    co_await nextFrame();
    trace << "never";
}

Task slowly(std::function<void()> work)
{
    try {
        co_await beside(work);
        trace << "done";
    } catch (const std::exception &error) {
        trace << error.what();
    }
}

Task askingBeside(QString name)
{
    const auto work = [name] { return std::make_unique<Scoped>(name); };
    trace << (co_await beside(work))->name;
}

// Waits at its gate. Number 3 lets no further ones start, and number 4 fails.
TaskOf<bool> passing(qsizetype number, std::shared_ptr<const bool> gate)
{
    const Scoped scoped{QString::number(number)};
    trace << scoped.name;
    co_await ended(gate);
    if (number == 4)
        throw std::runtime_error("trial");
    co_return number != 3;
}

Task passingAll(qsizetype count, QList<std::shared_ptr<bool>> gates)
{
    try {
        // At most two run at once. The lambda may capture by reference, because the frame that
        // holds gates waits here until forEach() has ended.
        co_await Tasks::forEach(count, 2, [&](qsizetype i) { return passing(i, gates[i]); });
        trace << "all";
    } catch (const std::exception &error) {
        trace << error.what();
    }
}

Task late()
{
    co_await endOfFrame();
    trace << "end of frame";
}

} // namespace

class tst_Tasks : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { Clock::stepByHand(true); }

    void init()
    {
        trace.clear();
        m_node = Node::create("owner");
    }

    void cleanup()
    {
        if (m_node)
            m_node->destroyNow();
        Clock::step();
    }

    void nestedTasksAndTime()
    {
        Tasks::start(m_node.get(), outer());
        // The task has already run inside start(), up to its first co_await.
        QCOMPARE(trace, QStringList({"inner 1"}));
        Clock::step(0.1);
        QCOMPARE(trace, QStringList({"inner 1", "inner 2", "inner freed", "outer after"}));
        trace.clear();
        // The second counts from the step in which the task reached its wait: after 0.9 it still
        // waits, and 0.2 more make 1.1.
        Clock::step(0.9);
        QCOMPARE(trace, QStringList());
        Clock::step(0.2);
        QCOMPARE(trace, QStringList({"outer end", "outer freed"}));
    }

    void stoppingFreesTheInnermostFirst()
    {
        TaskHandle handle = Tasks::start(m_node.get(), outer());
        Tasks::start(m_node.get(), waitingFor(handle));
        handle.stop();
        QVERIFY(!handle.running());
        Clock::step();
        QCOMPARE(trace, QStringList({"inner 1", "inner freed", "outer freed", "stopped"}));
    }

    void errorsReachTheOneWhoAwaits()
    {
        Tasks::start(m_node.get(), catching());
        // An error that nobody awaits is logged. Qt Test fails if the announced message doesn't
        // come.
        QTest::ignoreMessage(QtCriticalMsg, "A task failed: trial");
        const TaskHandle lone = Tasks::start(m_node.get(), failing());
        Clock::step();
        QCOMPARE(trace, QStringList({"trial"}));
        QVERIFY(lone.finished());
    }

    void severalAtOnce()
    {
        QList<std::shared_ptr<bool>> gates;
        for (int i = 0; i < 6; ++i)
            gates << std::make_shared<bool>();
        const auto steps = [&](QList<int> open) {
            trace.clear();
            for (const int gate : open)
                *gates[gate] = true;
            for (int i = 0; i < 3; ++i)
                Clock::step();
            return trace.join(", ");
        };
        Tasks::start(m_node.get(), passingAll(3, gates));
        QCOMPARE(trace, QStringList({"0", "1"}));
        QCOMPARE(steps({1}), "1 freed, 2");
        QCOMPARE(steps({0}), "0 freed");
        QCOMPARE(steps({2}), "2 freed, all");

        TaskHandle stopped = Tasks::start(m_node.get(), passingAll(6, gates));
        // Gates 0 to 2 are still open from the first round, so these numbers pass within the three
        // frames, and 3 and 4 are left waiting at closed gates. The list then has six entries,
        // which is why the check after stop() begins at index 6.
        QCOMPARE(steps({}), "0 freed, 2, 1 freed, 3, 2 freed, 4");
        stopped.stop();
        QCOMPARE(trace.mid(6), QStringList({"4 freed", "3 freed"}));

        Tasks::start(m_node.get(), passingAll(6, gates));
        steps({});
        // Number 3 has returned false, so number 5 doesn't start although a place is free. Number
        // 4 still runs, and its error arrives once its gate opens.
        QCOMPARE(steps({3}), "3 freed");
        QCOMPARE(steps({4}), "4 freed, trial");
        Tasks::start(m_node.get(), passingAll(0, gates));
        QCOMPARE(trace.last(), "all");
    }

    void tasksReturnResults()
    {
        Tasks::start(m_node.get(), asking("a"));
        Tasks::start(m_node.get(), asking(""));
        Clock::step();
        QCOMPARE(trace, QStringList({"frame of a freed", "got a", "frame of  freed", "no name"}));
        trace.clear();
        TaskHandle stopped = Tasks::start(m_node.get(), asking("b"));
        stopped.stop();
        Clock::step();
        // The task for "a" still held its answer in its frame and frees it in this step. The one
        // for "b" was stopped before it had an answer, so just its frame is noted.
        QCOMPARE(trace, QStringList({"frame of b freed", "a freed"}));
        trace.clear();
        Tasks::runToEnd(askingBeside("c"));
        QCOMPARE(trace, QStringList({"c", "c freed"}));
    }

    void aTaskMayDestroyItsOwner()
    {
        Tasks::start(m_node.get(), destroying(m_node));
        QCOMPARE(trace, QStringList({"gone", "destroyer freed"}));
        auto *gone = Node::create("Page")->add<Component>();
        gone->node()->destroyNow();
        // A task isn't started after its owner was destroyed.
        QVERIFY(!gone->start(inner("late")).running());
        QCOMPARE(trace.size(), 2);
    }

    void slowWorkHoldsUpNoFrame()
    {
        std::atomic<bool> mayEnd = false;
        const auto owned = std::make_shared<int>();
        Tasks::start(m_node.get(), slowly([&mayEnd, owned] {
                         while (!mayEnd)
                             QThread::msleep(1);
                     }));
        Clock::step();
        QCOMPARE(trace, QStringList());
        mayEnd = true;
        // The macro evaluates this again and again, so each look also lets a frame pass, which the
        // task needs to go on.
        const auto next = [] {
            Clock::step();
            return !trace.isEmpty();
        };
        QTRY_VERIFY_WITH_TIMEOUT(next(), 60000);
        // The work and whatever it captured must be gone by the time the task has ended.
        QCOMPARE(owned.use_count(), 1);
        Tasks::runToEnd(slowly([] { throw std::runtime_error("trial"); }));
        QCOMPARE(trace, QStringList({"done", "trial"}));
    }

    void runToEndSkipsTheWaits()
    {
        Tasks::runToEnd(outer());
        QCOMPARE(trace.last(), "outer freed");
        // Here the error goes to the caller, unlike that of a started task, which is logged.
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, Tasks::runToEnd(failing()));
    }

    void endOfFrameComesLast()
    {
        Tasks::start(m_node.get(), late());
        m_node->destroy(); // the node still exists until the end of the frame
        Tasks::start(m_node.get(), inner("frame"));
        Clock::step();
        // A task started after destroy() still gets through its next frame. late() leaves no note,
        // because its owner is gone before it would go on.
        QCOMPARE(trace, QStringList({"frame 1", "frame 2", "frame freed"}));
    }

    void tweensCanBeCompletedOrKilled()
    {
        const auto note = [](const QString &text) { return [text] { trace << text; }; };
        Tweens::move(m_node.get(), {100, 0},
                     {.seconds = 1, .ease = QEasingCurve::Linear, .done = note("moved")});
        Clock::step(0.25);
        QCOMPARE(m_node->anchoredPosition(), QPointF(25, 0));
        // Completing jumps to the end and calls done, which notes "moved". kill() below doesn't
        // call it, so "never" is missing from the trace.
        Tweens::complete(m_node.get(), "position");
        QCOMPARE(m_node->anchoredPosition(), QPointF(100, 0));
        Tweens::move(m_node.get(), {0, 0}, {.seconds = 1, .done = note("never")});
        Tweens::kill(m_node.get());
        Tweens::after(m_node.get(), 0.5, note("later"));
        Clock::step(0.6);
        QCOMPARE(trace, QStringList({"moved", "later"}));
        Tweens::scale(m_node.get(), 3,
                      {.seconds = 1, .ease = QEasingCurve::Linear, .loops = -1, .yoyo = true});
        // One way takes a second, so after 1.5 the tween is half way back from 3 to 1, which gives
        // 2.
        Clock::step(1.5);
        QCOMPARE(m_node->localScale().x(), 2.f);
        QVERIFY(Tweens::due());

        // Nobody can see them while the app is paused, but others may wait for the end of a tween.
        Device::setPaused(true);
        QVERIFY(!Tweens::due());
        Tweens::after(m_node.get(), 0.5, note("while paused"));
        QVERIFY(Tweens::due());
        Clock::step(0.6);
        // Taken out again, so that the last check counts just "moved" and "later".
        QCOMPARE(trace.takeLast(), "while paused");
        // The endless tween has stood still during the pause, although the clock went on by 0.6
        // seconds.
        QCOMPARE(m_node->localScale().x(), 2.f);
        Device::setPaused(false);
        QVERIFY(Tweens::due());

        Tweens::after(m_node.get(), 0.1, note("died with its node"));
        m_node->destroyNow();
        Clock::step(0.2);
        QVERIFY(!Tweens::due());
        QCOMPARE(trace.size(), 2);
    }

private:
    Ref<Node> m_node;
};

QTEST_MAIN(tst_Tasks)
#include "tst_Tasks.moc"
