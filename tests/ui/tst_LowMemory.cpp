/*
 * Loads scenes that contain a LowMemoryWarning, reports low memory and counts the blinks while the
 * clock is stepped by hand. After the Home scenes the warning ends by itself, in ARScene it lasts
 * until SetMemoryPressured() brings the counter to zero. The order of the tests matters: the first
 * one needs a stage on which no scene has been loaded yet.
 */
#include "core/tools/GC.h"
#include "core/tools/TaskHost.h"
#include "platform/input/CanvasGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/widgets/LowMemoryWarning.h"
#include "ui/widgets/MemoryPressure.h"
#include "ui/widgets/Warning.h"

#include <QTest>

using namespace Tovrin::Utility;

class tst_LowMemory : public QObject {
    Q_OBJECT

    static void open(const QString &scene)
    {
        Templates::provide("scenes/" + scene, "import Caretaker\nimport '..' as Templates\n"
                                              "Node { Templates.LowMemoryWarning {} }");
        Scenes::load(scene);
        Clock::step();
        Clock::step();
    }

    static int countBlinks(int seconds)
    {
        const auto *group = LowMemoryWarning::Instance()->Warning()->node()->component<CanvasGroup>();
        int blinks = 0;
        // Counts the changes from dark to bright, so a warning that is bright at the start adds
        // nothing: alphas of 0.2, 0.7, 0.9, 0.3 and 0.6 make two blinks.
        bool seen = group->alpha() > 0.5;
        for (int frame = 0; frame < seconds * 60; ++frame) {
            Clock::step();
            const bool before = std::exchange(seen, group->alpha() > 0.5);
            blinks += seen && !before;
        }
        return blinks;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase() { Stage::close(); }

    void nothingWarnsWithoutTheOverlay()
    {
        OnLowMemory();
        QCOMPARE(MemoryPressured(), 0);
        SetMemoryPressured(0);
        Clock::step();
    }

    void blinksThreeTimes()
    {
        open("Home");
        const LowMemoryWarning *first = LowMemoryWarning::Instance();
        // The second scene brings its own overlay, but the first must survive as the only one.
        open("Home_ast");
        QCOMPARE(LowMemoryWarning::Instance(), first);
        QCOMPARE(Living::all<LowMemoryWarning>().size(), 1);

        OnLowMemory();
        QCOMPARE(countBlinks(20), 3);
        QCOMPARE(MemoryPressured(), 0);
        QVERIFY(Clock::sleeping());
    }

    void viewerWarnsUntilItsCounterIsZero()
    {
        open("ARScene");
        OnLowMemory();
        QCOMPARE(MemoryPressured(), 500);
        // More than five blinks tell this apart from the three after which the warning stops
        // elsewhere.
        QVERIFY(countBlinks(20) > 5);
        SetMemoryPressured(1);
        QVERIFY(countBlinks(4) > 0);
        // A negative value counts as zero, which ends the warning.
        SetMemoryPressured(-3);
        QCOMPARE(MemoryPressured(), 0);
        QVERIFY(!TaskHost::Instance()->_Frame.empty()); // a cleanup is scheduled
        Clock::step();
        QVERIFY(TaskHost::Instance()->_Frame.empty());
        QCOMPARE(countBlinks(4), 0);
    }
};

QTEST_MAIN(tst_LowMemory)
#include "tst_LowMemory.moc"
