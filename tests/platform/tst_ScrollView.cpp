/*
 * Drags, flings and scrolls a page by simulated fingers, wheel events and code, and compares the
 * offsets of its scroll views. init() loads a fresh page for each test, so the helpers look up the
 * page, its view and the strip anew on each call. The clock is stepped by hand, which makes the
 * speed of a drag and the number of frames until rest repeatable. A growing offset means that the
 * content has moved up or to the left.
 */
#include "platform/Types.h"
#include "platform/input/Button.h"
#include "platform/input/Pointer.h"
#include "platform/input/ScrollView.h"
#include "platform/inspector/Hand.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"

#include <QQuickWindow>
#include <QtTest>

namespace {

// A page of height 1000 with content of height 3000. The content begins with a horizontal strip of height
// 400, whose own content has a width of 3000.
const char *page = R"(
import QtQuick
import Caretaker
Node {
    Node { name: "page"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"; sizeDelta: "0,1000"
        ScrollView { content: content }
        Rectangle { anchors.fill: parent }
        Node { id: content; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"; sizeDelta: "0,3000"; Button {}
            Rectangle { anchors.fill: parent }
            Node { name: "strip"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"; sizeDelta: "0,400"
                ScrollView { content: photos; horizontal: true; vertical: false }
                Node { id: photos; anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"; sizeDelta: "3000,0"
                    Rectangle { anchors.fill: parent }
                }
            }
        }
    }
})";

// At offset 0 the strip covers the top 400 units of the page, so a y of 200 hits it and 700 lies
// below it.
const QPointF inPage(500, 700), inStrip(500, 200);

Node *pageNode() { return Stage::root()->child("page"); }
ScrollView *view() { return pageNode()->component<ScrollView>(); }
ScrollView *strip() { return pageNode()->componentsBelow<ScrollView>().last(); }

// Moves in equal parts with a frame before each, for example 30 units per frame for 300 units in
// 10 steps. No frame passes between the last move and the release, so the content still has its
// speed when the finger leaves.
void drag(QPointF from, QPointF by, int steps = 10)
{
    Hand hand(0);
    hand.press(from);
    for (int i = 1; i <= steps; ++i) {
        Clock::step();
        hand.move(from + by * i / steps);
    }
    hand.release(from + by);
}

// Returns 0 if nothing moves, and -1 if a view still moves after 1000 frames, so a check for a
// positive number also fails on endless movement.
int framesUntilRest()
{
    for (int frames = 0; frames < 1000; ++frames) {
        if (!view()->moving() && !strip()->moving())
            return frames;
        Clock::step();
    }
    return -1;
}

void turnWheel(QPointF point, QPoint angle)
{
    const QPointF inWindow = Stage::root()->mapToScene(point);
    // Qt counts the angle in eighths of a degree, so 120 is one notch of a usual wheel.
    QWheelEvent event(inWindow, Stage::window()->mapToGlobal(inWindow), {}, angle, Qt::NoButton,
                      Qt::NoModifier, Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(Stage::window(), &event);
    Clock::step(0.2);
}

bool near(double value, double expected) { return std::abs(value - expected) < 3; }

} // namespace

class tst_ScrollView : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
    }

    void init()
    {
        Templates::provide("scenes/Trial", page);
        Scenes::load("Trial");
        // The load only takes effect here. Before this step a test would not yet find its new
        // page.
        Clock::step();
    }

    void cleanupTestCase() { Stage::close(); }

    void followsTheFingerAndGlidesOn()
    {
        int told = 0, rests = 0, clicks = 0;
        view()->onScroll.add([&] { ++told; });
        view()->onRest.add([&] { ++rests; });
        view()->content()->component<Button>()->onClick.add([&] { ++clicks; });
        drag(inPage, {0, -300});
        QVERIFY(near(view()->offset().y(), 300));
        QCOMPARE(view()->content()->anchoredPosition().y(), std::round(view()->offset().y()));
        QVERIFY(view()->moving());
        // A touch during the movement stops it, and doesn't count as a click.
        Hand finger(0);
        Clock::step();
        finger.press(inPage);
        Clock::step();
        finger.release(inPage);
        QVERIFY(!view()->moving());
        QCOMPARE(clicks, 0);
        QCOMPARE(rests, 1);
        drag(inPage, {0, -300});
        QVERIFY(framesUntilRest() > 30);
        // The two drags account for about 600 units, so the rest of the way must come from
        // gliding.
        QVERIFY(view()->offset().y() > 900);
        QCOMPARE(rests, 2);
        finger.press(inPage);
        finger.release(inPage);
        QCOMPARE(clicks, 1);
        const int before = told;
        Clock::step();
        QVERIFY2(Clock::sleeping(), "The clock must sleep when nothing moves");
        QCOMPARE(told, before);
    }

    void contentStopsIfTheFingerRestsBeforeTheRelease()
    {
        Hand finger(0);
        finger.press(inPage);
        Clock::step();
        finger.move(inPage - QPointF(0, 200));
        // The pause uses up the speed of the last move, so the release starts no glide, unlike in
        // drag().
        Clock::step(0.2);
        finger.release(inPage - QPointF(0, 200));
        framesUntilRest();
        QVERIFY(near(view()->offset().y(), 200));
    }

    void contentReturnsToItsEnd_data()
    {
        QTest::addColumn<ScrollView::Movement>("movement");
        QTest::addColumn<double>("pulled");
        QTest::addColumn<double>("released");
        // An elastic page follows just part of the way beyond its end, here 142 of 300 units, and
        // springs back. A clamped one doesn't leave its range, and a free one stays where it was
        // left.
        QTest::newRow("elastic") << ScrollView::Elastic << -142.0 << 0.0;
        QTest::newRow("clamped") << ScrollView::Clamped << 0.0 << 0.0;
        QTest::newRow("free") << ScrollView::Free << -300.0 << -300.0;
    }

    void contentReturnsToItsEnd()
    {
        QFETCH(ScrollView::Movement, movement);
        QFETCH(double, pulled);
        QFETCH(double, released);
        view()->setMovement(movement);
        Hand finger(0);
        finger.press(inPage);
        finger.move(inPage + QPointF(0, 300));
        QVERIFY(near(view()->offset().y(), pulled));
        // The normalized position is 1 at the start and 0 at the end, so an offset of -142 in a
        // range of 2000 gives about 1.07.
        QCOMPARE(view()->normalizedPosition().y() > 1, pulled < 0);
        Clock::step(0.2);
        finger.release(inPage + QPointF(0, 300));
        framesUntilRest();
        QVERIFY(near(view()->offset().y(), released));
    }

    void flingStopsAtTheEnd()
    {
        // The content is 3000 high and the page 1000, so the range ends at 2000. The drag of 500
        // would go 400 beyond it.
        view()->setOffset({0, 1900});
        drag(inPage, {0, -500});
        QVERIFY(framesUntilRest() > 0);
        QCOMPARE(view()->offset(), QPointF(0, 2000));
        QCOMPARE(view()->normalizedPosition().y(), 0.0);
        // With a height of 1500 the range shrinks to 500, and the next frame brings the offset
        // back into it.
        view()->content()->setSizeDelta({0, 1500});
        Clock::step();
        QCOMPARE(view()->offset(), QPointF(0, 500));
        // Content shorter than the page leaves no range. The offset is then 0 and the normalized
        // position 1, where a plain division would be one by zero.
        view()->content()->setSizeDelta({0, 500});
        Clock::step();
        QCOMPARE(view()->offset(), QPointF(0, 0));
        QCOMPARE(view()->normalizedPosition().y(), 1.0);
    }

    void firstStepDecidesTheAxis_data()
    {
        QTest::addColumn<QPointF>("by");
        QTest::addColumn<bool>("movesStrip");
        QTest::newRow("up") << QPointF(-100, -300) << false;
        QTest::newRow("sideways") << QPointF(-300, -100) << true;
    }

    void firstStepDecidesTheAxis()
    {
        QFETCH(QPointF, by);
        QFETCH(bool, movesStrip);
        // Thirty steps make the first one small: 10 units along the longer axis and about 3 along
        // the other. The limit of 250 leaves a margin of 50 of the 300 units.
        drag(inStrip, by, 30);
        QCOMPARE(strip()->offset().x() > 250, movesStrip);
        QCOMPARE(view()->offset().y() > 250, !movesStrip);
        framesUntilRest();
        QCOMPARE(strip()->offset().y(), 0.0);
        QCOMPARE(strip()->offset().x() > 0, movesStrip);
        QCOMPARE(view()->offset().y() > 0, !movesStrip);
    }

    void secondFingerChangesNothing()
    {
        Hand first(0), second(-1);
        first.press(inPage);
        first.move(inPage - QPointF(0, 100));
        second.press(inPage);
        second.move(inPage - QPointF(0, 500));
        second.release(inPage - QPointF(0, 500));
        QVERIFY(near(view()->offset().y(), 100));
        first.move(inPage - QPointF(0, 150));
        QVERIFY(near(view()->offset().y(), 150));
        first.release(inPage - QPointF(0, 150));
    }

    // A hand that rests on the list trembles. A thumb can then tap at once.
    void aTremblingHandCostsNoTap()
    {
        int taps = 0;
        view()->content()->component<Button>()->onClick.add([&] { ++taps; });
        Pointer::setMultiTouch(false);
        Hand hand(0), thumb(1);
        hand.press(inPage);
        for (int i = 0; i < 60; ++i) {
            Clock::step();
            // The hand sways between 25 and 52 units above the place of its press, and is still
            // down when the thumb taps.
            hand.move(inPage - QPointF(0, 25 + i % 10 * 3));
        }
        thumb.press(inPage + QPointF(200, 0));
        thumb.release(inPage + QPointF(200, 0));
        hand.release(inPage);
        // Set back before the comparison, which leaves the function if it fails and would let the
        // setting reach later tests.
        Pointer::setMultiTouch(true);
        QCOMPARE(taps, 1);
    }

    // The page collapses while the user drags it.
    void aViewWithoutHeight()
    {
        Hand hand(0);
        hand.press(inPage);
        for (int i = 1; i <= 10; ++i) {
            Clock::step();
            hand.move(inPage - QPointF(0, 20 * i));
            // The later moves meet a page of height 0, where a division by the height would make
            // the offset infinite or NaN.
            if (i == 5)
                pageNode()->setSizeDelta({0, 0});
        }
        hand.release(inPage - QPointF(0, 200));
        Clock::step();
        QVERIFY(std::isfinite(view()->offset().y()));
    }

    void wheelTurns()
    {
        turnWheel(inStrip, {0, -120});
        QVERIFY2(view()->offset().y() > 100, "The page must scroll, because the strip only scrolls sideways");
        const QPointF before = view()->offset();
        // The page has scrolled up, so the strip now lies higher by that offset. After 120 units,
        // for example, the point moves from y 200 to 80.
        turnWheel(inStrip - before, {-120, 0});
        QVERIFY(strip()->offset().x() > 100);
        QCOMPARE(view()->offset(), before);
        turnWheel(inPage, {0, 1200});
        QCOMPARE(view()->offset(), QPointF(0, 0));
    }

    void codeScrolls()
    {
        view()->scrollTo({0, 1000}, {.seconds = 0.2});
        Clock::step(0.1);
        QVERIFY(view()->offset().y() > 100 && view()->offset().y() < 1000);
        Clock::step(0.2);
        QCOMPARE(view()->offset().y(), 1000.0);
        QCOMPARE(view()->normalizedPosition().y(), 0.5);
        view()->scrollTo({0, 0}, {.seconds = 0.2});
        drag(inPage, {0, -100}, 2); // a drag interrupts scrollTo()
        QVERIFY(view()->offset().y() > 900);
        // The value counts from the end: 0.25 of the range of 2000 remains, which gives 1500.
        view()->setNormalizedPosition({0, 0.25});
        QCOMPARE(view()->offset(), QPointF(0, 1500));
        QVERIFY(!view()->moving());
    }
};

QTEST_MAIN(tst_ScrollView)
#include "tst_ScrollView.moc"
