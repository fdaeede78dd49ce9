/*
 * Loads small scenes written as markup, and checks what their components do to colours, canvas
 * orders, opacity and sizes. Each test passes its nodes to open(), which puts them on the shared
 * stage and makes one step, so components have already started when the test looks at them. After
 * that, time moves only by explicit steps, and touches come from a Hand that takes points in the
 * coordinates of the stage root.
 */
#include "core/StaysAbove.h"
#include "planned/ui/MaxHeight.h"
#include "planned/ui/PlannedUiTypes.h"
#include "platform/input/CanvasGroup.h"
#include "platform/inspector/Hand.h"
#include "platform/rect/Canvas.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/widgets/Warning.h"

#include <QTest>

// Marks a canvas on the same node as one that stays above the others. It is registered in
// initTestCase(), so that the markup can name it.
class Banner : public Component, public StaysAbove {
    Q_OBJECT
};

class tst_Widgets : public QObject {
    Q_OBJECT

    static Node *open(const QByteArray &nodes)
    {
        Templates::provide("scenes/Trial", "import QtQuick\nimport Caretaker\nNode { " + nodes + " }");
        Scenes::load("Trial");
        Clock::step();
        // This isn't always the last node of the markup, because the step above lets CanvasHelper
        // move its node to the end.
        return Stage::root()->children().last();
    }

private slots:
    void initTestCase()
    {
        registerPlannedUiTypes();
        Templates::know<Banner>();
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase() { Stage::close(); }

    void buttonsDarkenWhilePressed()
    {
        const Node *node =
            open("Node { sizeDelta: '300,100'; ButtonHelper {} Rectangle { anchors.fill: parent } }");
        int clicks = 0;
        node->component<ButtonHelper>()->onClick.add([&] { ++clicks; });
        const QPointF on = node->mapRectToItem(Stage::root(), node->boundingRect()).center();
        Hand finger(0);
        finger.press(on);
        QCOMPARE(Graphics::color(node), QColor(200, 200, 200));
        finger.release(on);
        QCOMPARE(Graphics::color(node), QColor(Qt::white));
        QCOMPARE(clicks, 1);
        finger.press(on);
        // Leaving the button ends its pressed look at once, and a release out there isn't a click.
        finger.move(on + QPointF(0, 1000));
        QCOMPARE(Graphics::color(node), QColor(Qt::white));
        finger.release(on + QPointF(0, 1000));
        QCOMPARE(clicks, 1);
    }

    void raisesCanvases_data()
    {
        QTest::addColumn<QByteArray>("others");
        QTest::addColumn<int>("order");
        // The raised canvas's own 50 doesn't count, or this would be 51. The plain canvas that the
        // test appends counts as 0.
        QTest::newRow("alone") << QByteArray() << 1;
        QTest::newRow("above the highest") << QByteArray("Node { Canvas { sortingOrder: 5 } }") << 6;
        // One above the highest would be 1000, but raising stops at 400.
        QTest::newRow("up to the ceiling") << QByteArray("Node { Canvas { sortingOrder: 999 } }") << 400;
        // A canvas beside a StaysAbove component isn't counted, so the raised one remains below
        // it.
        QTest::newRow("below a banner")
            << QByteArray("Node { Canvas { sortingOrder: 1000 } Banner {} }") << 1;
        QTest::newRow("hidden ones don't count")
            << QByteArray("Node { active: false; Canvas { sortingOrder: 5 } }") << 1;
    }

    void raisesCanvases()
    {
        QFETCH(QByteArray, others);
        QFETCH(int, order);
        Node *last = open("Node { name: 'raised'; Canvas { sortingOrder: 50 } CanvasHelper {} } " + others +
                          " Node { Canvas {} }");
        Node *raised = Stage::root()->child("raised");
        QCOMPARE(raised->component<Canvas>()->sortingOrder(), order);
        QVERIFY(raised->siblingIndex() > last->siblingIndex() || raised == last);
        // Raising it again must not count the canvas itself, or 6 would become 7.
        Welmar::Utility::SetToUpper(raised->component<Canvas>());
        QCOMPARE(raised->component<Canvas>()->sortingOrder(), order);
    }

    void fadesIn()
    {
        const Node *node = open("Node { CanvasGroup {} FadeOnStart { from: 0.2; delay: 0.5; duration: 1; "
                                "ease: Easing.Linear } }");
        const auto *group = node->component<CanvasGroup>();
        Clock::step(0.4);
        QCOMPARE(group->alpha(), 0.2);
        // Now 1 s has passed, which is 0.5 s into the fade: 0.2 + 0.8 * 0.5 = 0.6. The range
        // leaves room for the step made in open().
        Clock::step(0.6);
        QVERIFY(group->alpha() > 0.5 && group->alpha() < 0.7);
        Clock::step(0.5);
        QCOMPARE(group->alpha(), 1.0);
    }

    void blinks()
    {
        const Node *node = open("Node { CanvasGroup {} Warning {} }");
        const auto *group = node->component<CanvasGroup>();
        auto *warning = node->component<Warning>();
        warning->PlayAnim(3);
        // A blink takes 2 s: bright near 1 s, dark near 2 s, bright near 3 s. Once the 3 s are
        // over, the opacity drops to 0 from its bright phase.
        Clock::step(0.9);
        QVERIFY(group->alpha() > 0.9);
        Clock::step(1.05);
        QVERIFY(group->alpha() < 0.5);
        Clock::step(0.9);
        QVERIFY(group->alpha() > 0.5);
        Clock::step(0.2);
        QCOMPARE(group->alpha(), 0.0);
        warning->PlayAnim();
        // Without a duration the blinking goes on: 100.9 s are 50 blinks and 0.9 s, as bright as
        // in the first check.
        Clock::step(100.9);
        QVERIFY(group->alpha() > 0.9);
        warning->StopAnim();
        Clock::step();
        QCOMPARE(group->alpha(), 0.0);
    }

    void growsToTheWholeScreen()
    {
        const Node *safe =
            open("Node { SafeArea {} Node { anchorMin: '0,0'; anchorMax: '1,1'; MaxHeight {} } }");
        const Node *node = safe->children().first();
        QCOMPARE(safe->height(), 2352.0);
        // The anchors alone would make the node as high as its parent, 2352; MaxHeight extends it
        // to the screen's 2436.
        QCOMPARE(node->mapRectToItem(Stage::root(), node->boundingRect()), QRectF(0, 0, 1125, 2436));
        // A component that went on adjusting its size in each frame would keep the clock awake.
        Clock::step();
        QVERIFY(Clock::sleeping());
    }
};

QTEST_MAIN(tst_Widgets)
#include "tst_Widgets.moc"
