/*
 * Plays taps, drags and touches on the stage's window and compares what the handlers in a scene
 * were told. A test opens a small QML scene with open(), moves one or more Hand objects over it
 * and reads told, the log that the Presser and Dragger components write to. The clock is stepped
 * by hand, so time limits are tested with chosen seconds; one test lets it run and then stops it
 * again. Points are in stage coordinates, 1125 by 2436 with y downwards, while anchors count y
 * upwards, so an anchor of y = 0 is the bottom edge.
 */
#include "platform/Types.h"
#include "platform/device/Keyboard.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/DragHandler.h"
#include "platform/input/Pointer.h"
#include "platform/input/Toggle.h"
#include "platform/inspector/Hand.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QQuickWindow>
#include <QtTest>
#include <qpa/qwindowsysteminterface.h>

namespace {

// Events in the order of their arrival, each as node, event and pointer id, such as "left down 0".
// The list outlives the scenes, so it has to be emptied, by clear() or std::exchange, before the
// next round is compared.
QStringList told;

void note(const Component *handler, const QString &what, const PointerEvent &event)
{
    // The first arg() call fills %1 and %2 together, which leaves %3 to the id.
    told << QString("%1 %2 %3").arg(handler->node()->objectName(), what).arg(event.id);
}

// Writes each press event to told, so that a test can compare both the kind of events and their
// order. Component has to stay the first base class, because moc expects the QObject base there.
class Presser : public Component, public PressHandler {
    Q_OBJECT
    void onPointerDown(const PointerEvent &event) override { note(this, "down", event); }
    void onPointerUp(const PointerEvent &event) override { note(this, "up", event); }
    void onPointerExit(const PointerEvent &event) override { note(this, "exit", event); }
    void onPointerClick(const PointerEvent &event) override { note(this, "click", event); }
};

// Logs the beginning and the end of a drag, but only adds up the movement between them, so that
// expected logs don't depend on how many move events a gesture produces.
class Dragger : public Component, public DragHandler {
    Q_OBJECT
public:
    // Sum of the deltas of all drags since this component was created; nothing resets it between
    // two drags.
    QPointF moved;

private:
    void onBeginDrag(const PointerEvent &event) override { note(this, "begin", event); }
    void onDrag(const PointerEvent &event) override { moved += event.delta; }
    void onEndDrag(const PointerEvent &event) override { note(this, "end", event); }
};

// Two overlapping canvases. "lower" fills the screen. "upper" is drawn above it, covers the bottom half, and
// has a child that extends beyond its top edge.
const char *canvases = R"(
import QtQuick
import Caretaker
Node {
    Node { name: "lower"; anchorMin: "0,0"; anchorMax: "1,1"; Presser {}
        Rectangle { anchors.fill: parent }
    }
    Node { name: "upper"; anchorMin: "0,0"; anchorMax: "1,0.5"; Presser {} CanvasGroup {}
        Rectangle { anchors.fill: parent }
        Node { name: "part"; anchorMin: "0,1"; anchorMax: "1,1"; sizeDelta: "0,400"; Rectangle { anchors.fill: parent } }
    }
})";

// A list with a row, a panel that handles both presses and drags, and two nodes side by side that handle
// presses.
const char *gestures = R"(
import QtQuick
import Caretaker
Node {
    Node { name: "list"; anchorMin: "0,0.5"; anchorMax: "1,1"; Dragger {}
        Rectangle { anchors.fill: parent }
        Node { name: "row"; anchorMin: "0,0.5"; anchorMax: "1,1"; Presser {} Rectangle { anchors.fill: parent } }
    }
    Node { name: "panel"; anchorMin: "0,0.25"; anchorMax: "1,0.5"; Presser {} Dragger {} Rectangle { anchors.fill: parent } }
    Node { name: "left"; anchorMin: "0,0"; anchorMax: "0.5,0.25"; Presser {} Rectangle { anchors.fill: parent } }
    Node { name: "right"; anchorMin: "0.5,0"; anchorMax: "1,0.25"; Presser {} Rectangle { anchors.fill: parent } }
})";

// "upper" starts at y = 1218, half of 2436. Its "part" is 400 high and centred on that edge, so it
// reaches up to y = 1018, and inPart at y = 1100 hits the part outside the rectangle of "upper".
const QPointF inUpper(500, 2000), inPart(500, 1100), inLower(500, 300);
// From the top, "row" ends at y = 609, "list" at 1218 and "panel" at 1827. inList lies below the
// row, where the list has no press handler.
const QPointF inRow(500, 300), inList(500, 900), inPanel(500, 1500);
// "left" and "right" meet at x = 562.5, so atEdge is 12.5 away from the border and a slip of 20
// crosses it.
const QPointF inLeft(200, 2200), atEdge(550, 2200), inRight(900, 2200);

Node *node(const QString &name) { return Stage::root()->child(name); }

// Replaces the scene by the given QML and lets one frame pass. The log is cleared last, so that
// nothing noted by the previous scene or during loading gets into the test.
void open(const char *scene)
{
    Templates::provide("scenes/Trial", scene);
    Scenes::load("Trial");
    Clock::step();
    told.clear();
}

// Presses and releases at the same point. With onPurpose set to false, the tap is subject to the
// check for hasty second taps; with true it gets through even directly after another one, as
// secondTapsAroundAWebPage shows.
void tap(int pointer, QPointF point, bool onPurpose = true)
{
    Hand hand(pointer);
    hand.press(point, onPurpose);
    hand.release(point);
}

using Change = std::function<void(Node *upper, Node *lower)>;

} // namespace

// QTest columns keep their values in QVariant, which needs the type declared. The macro
// specializes a Qt template and therefore has to stand outside the unnamed namespace.
Q_DECLARE_METATYPE(Change)

class tst_Pointer : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        // Makes the two test components available to the QML scenes, which are loaded only later,
        // in open().
        Templates::know<Presser, Dragger>();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
        Stage::window()->setPosition(200, 150); // touches must hit, wherever the window is
    }

    // Runs before each test and each data row, since some tests switch multi-touch off and don't
    // switch it on again.
    void init() { Pointer::setMultiTouch(true); }

    void cleanupTestCase() { Stage::close(); }

    void topmostIsHit_data()
    {
        QTest::addColumn<Change>("change");
        QTest::addColumn<QPointF>("point");
        QTest::addColumn<QString>("hit");
        const auto group = [](Node *node) { return node->component<CanvasGroup>(); };
        // Takes the change last, so that the lambda ends the line, but streams the values in the
        // order of the columns.
        const auto row = [](const char *name, QPointF point, const QString &hit, Change change) {
            QTest::newRow(name) << change << point << hit;
        };
        row("later sibling above", inUpper, "upper", [](Node *, Node *) {});
        row("beside it", inLower, "lower", [](Node *, Node *) {});
        row("greater z above", inUpper, "lower", [](Node *, Node *lower) { lower->setZ(1); });
        // Alpha alone doesn't take a node out of the hit test: what is invisible is still tapped.
        row("transparent", inUpper, "upper", [=](Node *upper, Node *) { group(upper)->setAlpha(0); });
        // A group that isn't interactable still covers what is behind it, so nobody is told. The
        // next row differs in that the group doesn't block, and there the tap reaches "lower".
        row("not interactable swallows", inUpper, "",
            [=](Node *upper, Node *) { group(upper)->setInteractable(false); });
        row("not blocking lets through", inUpper, "lower",
            [=](Node *upper, Node *) { group(upper)->setBlocksRaycasts(false); });
        row("no target", inUpper, "lower", [](Node *upper, Node *) { upper->setRaycastTarget(false); });
        row("inactive", inUpper, "lower", [](Node *upper, Node *) { upper->setActive(false); });
        row("shrunk to nothing", inUpper, "lower",
            [](Node *upper, Node *) { upper->setLocalScale({0, 0, 1}); });
        row("child reaches out", inPart, "upper", [](Node *, Node *) {});
        row("child clipped", inPart, "lower", [](Node *upper, Node *) { upper->setClip(true); });
        // The part gets a group of its own that still blocks, yet the group of its parent decides
        // as well. One group on the way up that lets taps through is enough.
        row("group above counts", inPart, "lower", [=](Node *upper, Node *) {
            upper->child("part")->add<CanvasGroup>();
            group(upper)->setBlocksRaycasts(false);
        });
        // With a radius of 400, the lower left corner of "upper" is rounded about the centre (400,
        // 2036). The point (50, 2400) is about 505 away from it and thus outside the shape, while
        // (150, 2300) is about 364 away and inside. A test against the bounding rectangle would
        // hit "upper" in both cases.
        const auto round = [](Node *upper, Node *lower) {
            upper->graphics().first()->setProperty("radius", 400);
            lower->setAnchorMin({0, 0});
        };
        row("beside a round corner", {50, 2400}, "lower", round);
        row("inside a round corner", {150, 2300}, "upper", round);
        // A disabled handler doesn't pass the tap on to the sibling behind: the graphic of "upper"
        // still covers "lower".
        row("no handler", inUpper, "",
            [](Node *upper, Node *) { upper->component<Presser>()->setEnabled(false); });
    }

    void topmostIsHit()
    {
        QFETCH(Change, change);
        QFETCH(QPointF, point);
        QFETCH(QString, hit);
        open(canvases);
        change(node("upper"), node("lower"));
        // Both pointer ids must lead to the same result. The log is emptied after each round, so
        // the second tap is compared alone.
        for (const int pointer : {-1, 0}) {
            tap(pointer, point);
            // arg() replaces every occurrence of the lowest marker, so "upper" and -1 give "upper
            // down -1, upper up -1, upper click -1".
            const QString tapped = QString("%1 down %2, %1 up %2, %1 click %2").arg(hit).arg(pointer);
            QCOMPARE(std::exchange(told, {}).join(", "), hit.isEmpty() ? "" : tapped);
        }
    }

    void gesturesAreTold_data()
    {
        QTest::addColumn<QList<QPointF>>("way");
        QTest::addColumn<QString>("expected");
        // A slip of 23 is still a tap, whereas 25 in the row "scrolled" already starts a drag of
        // the list. The limit that is tested lies between the two.
        QTest::newRow("a tap may slip")
            << QList{inRow, inRow + QPointF(0, 23)} << "row down, row up, row click";
        QTest::newRow("even over the edge")
            << QList{atEdge, atEdge + QPointF(20, 0)} << "left down, left up, left click";
        // The row loses its press before the list begins to drag. The exit comes ahead of the up,
        // and there is no click.
        QTest::newRow("scrolled") << QList{inRow, inRow + QPointF(0, 25), inRow + QPointF(0, 90)}
                                  << "row down, row exit, row up, list begin, list end";
        // Without a press handler under the finger, there is no tap to protect and a movement of
        // 10 is enough for a drag.
        QTest::newRow("nothing to tap") << QList{inList, inList + QPointF(0, 10)} << "list begin, list end";
        // The panel handles presses and drags itself, so it keeps its press without an exit when
        // the drag begins after 10. The drag still costs it the click.
        QTest::newRow("a stroke may be short")
            << QList{inPanel, inPanel + QPointF(0, 10)} << "panel down, panel begin, panel up, panel end";
        QTest::newRow("left") << QList{inLeft, inRight} << "left down, left exit, left up";
        // Leaving a node doesn't end the press. It isn't told "down" again on the way back, and
        // the release above it counts as a click. "right" hears nothing in between, as the press
        // belongs to "left".
        QTest::newRow("left and back")
            << QList{inLeft, inRight, inLeft} << "left down, left exit, left up, left click";
    }

    // The first point of the way is the press, the others are moves, and the release happens at
    // the last one. The id is cut out of the log, so that one expected text serves both pointers.
    void gesturesAreTold()
    {
        QFETCH(QList<QPointF>, way);
        QFETCH(QString, expected);
        open(gestures);
        for (const int pointer : {-1, 0}) {
            Hand hand(pointer);
            hand.press(way.first());
            for (const QPointF &point : way.mid(1))
                hand.move(point);
            hand.release(way.last());
            QCOMPARE(std::exchange(told, {}).join(", ").remove(QString(" %1").arg(pointer)), expected);
        }
    }

    // The second tap of a user who taps twice, or again because nothing seems to happen.
    void secondTaps_data()
    {
        QTest::addColumn<std::function<void()>>("between");
        QTest::addColumn<QPointF>("beside");
        QTest::addColumn<bool>("counts");
        // The action "between" happens after a first tap on "row", and "counts" says whether a
        // second tap is told to anybody. By default that tap lands 36 units beside the first, as
        // thumbs don't hit the same spot twice.
        const auto row = [](const char *name, bool counts, std::function<void()> between,
                            QPointF beside = {20, -30}) {
            QTest::newRow(name) << std::move(between) << beside << counts;
        };
        const auto come = [](const QString &name) { node(name)->setActive(true); };
        // Steps in tenths, so that the platform sees frames as in real use instead of one long
        // one. wait(0.4) makes 4 steps; wait(1) makes 11, because ten additions of 0.1 stay just
        // below 1.
        const auto wait = [](double seconds) {
            for (double past = 0; past < seconds; past += 0.1)
                Clock::step(0.1);
        };
        row("nothing has changed", true, [] { Clock::step(0.1); });
        row("something has come", false, [=] {
            come("form");
            wait(0.4);
        });
        // The offset (75, 78) is about 108 units long. At 18 units per millimetre, as in the 54
        // units for 3 mm further down, that is 6 mm.
        row("the thumb scatters by 6 mm", false, [=] { come("form"); }, {75, 78});
        // The time since the form appeared decides, not the time since the first tap: 3.4 s after
        // that tap, but 0.4 s after the change, the second one is dropped.
        row("it came late", false, [=] {
            wait(3);
            come("form");
            wait(0.4);
        });
        row("even without a frame", false, [=] { come("form"); });
        // The form has been visible for 2.4 s but usable for only 0.4 s, and the latter counts.
        row("it could only be used later", false, [=] {
            come("form");
            node("form")->component<CanvasGroup>()->setInteractable(false);
            wait(2);
            node("form")->component<CanvasGroup>()->setInteractable(true);
            wait(0.4);
        });
        // The tap in between hits the form while it can't be used. The last tap therefore repeats
        // one on the same form and counts, although the form became interactable just 0.1 s
        // before.
        row("it was tapped before it was ready", true, [=] {
            come("form");
            node("form")->component<CanvasGroup>()->setInteractable(false);
            tap(0, inLeft);
            wait(0.2);
            node("form")->component<CanvasGroup>()->setInteractable(true);
            wait(0.1);
        });
        row("it has been there for a while", true, [=] {
            come("form");
            wait(1);
        });
        // What has been uncovered is as new to the user as what has appeared: the tap would hit
        // "page" instead of "row".
        row("something has gone", false, [=] {
            node("row")->setActive(false);
            wait(0.4);
        });
        // 200 units away, the tap is no longer a repetition of the first one, so it counts even
        // though the form has only just come.
        row("elsewhere", true, [=] { come("form"); }, {0, -200});
        // The new row is a different object with the same name and place. Comparing node pointers
        // would wrongly treat it as something new.
        row("created anew at the same place", true, [=] {
            node("row")->destroyNow();
            Templates::load("Row")->setParentNode(Stage::root());
            wait(0.1);
        });
        row("scrolled meanwhile", true, [=] {
            come("form");
            Hand::turnWheel(inLeft, 1);
        });
        // A dropped tap doesn't make the next one count: the third comes 0.4 s after the dropped
        // one and 0.8 s after the form, and is dropped too.
        row("a third tap", false, [=] {
            come("form");
            wait(0.4);
            tap(0, inLeft, false);
            wait(0.4);
        });
    }

    void secondTaps()
    {
        QFETCH(std::function<void()>, between);
        QFETCH(QPointF, beside);
        QFETCH(bool, counts);
        Templates::provide("Row", R"(
import QtQuick
import Caretaker
Node { name: "row"; anchorMin: "0,0"; anchorMax: "1,1"; Presser {} Rectangle { anchors.fill: parent } })");
        open(R"(
import QtQuick
import Caretaker
Node {
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,1"; Presser {} Rectangle { anchors.fill: parent } }
    Node { name: "form"; active: false; anchorMin: "0,0"; anchorMax: "1,1"; CanvasGroup {} Presser {}
        Rectangle { anchors.fill: parent }
    }
})");
        Templates::load("Row")->setParentNode(Stage::root(), 1);
        Clock::step();
        tap(0, inLeft);
        // Ensures that the first tap hit the row above the page, with the form still inactive;
        // otherwise the rows would compare something else.
        QCOMPARE(told.takeLast(), "row click 0");
        between();
        // Some actions tap as well, and their events must not be counted.
        told.clear();
        tap(0, inLeft + beside, false);
        // A tap that counts tells down, up and click. A dropped one tells nothing at all, not even
        // the down.
        QCOMPARE(told.size(), counts ? 3 : 0);
    }

    // After a tap on the bar above the keyboard, the clock may already sleep when both disappear.
    void whatTheKeyboardHasUncoveredCanBeTapped()
    {
        open(R"(
import QtQuick
import Caretaker
Node {
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,1"; Presser {} Rectangle { anchors.fill: parent } }
    Node { name: "bar"; anchorMin: "0,0"; anchorMax: "1,1"; Button {} Rectangle { anchors.fill: parent } }
})");
        // The keyboard opens before the subscription exists, so that only its closing hides the
        // bar.
        Keyboard::setHeight(900);
        const Subscription closed =
            Keyboard::onChange().subscribe([](int) { node("bar")->setActive(false); });
        Clock::stepByHand(false);
        tap(0, inLeft);
        QTest::qWait(50);
        // Proves that the case is really tested: no frame may be running when the keyboard closes.
        // The 800 ms after it must count as time in which the page was visible, even though the
        // clock slept.
        QVERIFY(Clock::sleeping());
        Keyboard::setHeight(0);
        QTest::qWait(800);
        tap(0, inLeft, false);
        // Restored before the comparison, because a failing QCOMPARE returns at once and would
        // leave the clock running for the following tests.
        Clock::stepByHand(true);
        // The bar has a Button, which writes nothing to the log, so the three events come from the
        // page.
        QCOMPARE(told.size(), 3);
    }

    // Qt handles the touches of web pages, but their taps count as well.
    void secondTapsAroundAWebPage()
    {
        open(R"(
import QtQuick
import Caretaker
Node {
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,1"; Presser {} Rectangle { anchors.fill: parent } }
    Node { name: "web"; anchorMin: "0,0"; anchorMax: "1,1"; NativeInput {}
        MouseArea { property int taps; anchors.fill: parent; onClicked: ++taps }
    }
})");
        // Counts the clicks that Qt delivers to the MouseArea, which doesn't write to told.
        const auto taps = [] { return node("web")->graphics().first()->property("taps").toInt(); };
        tap(-1, inLeft);
        QCOMPARE(taps(), 1);
        node("web")->setActive(false);
        Clock::step();
        tap(-1, inLeft, false);
        // The tap on the web node is remembered as the first one, so the page it uncovers doesn't
        // get the next. The empty log also shows that the first tap didn't reach the page behind.
        QCOMPARE(told, QStringList());
        tap(-1, inLeft);
        QCOMPARE(told.size(), 3);
        node("web")->setActive(true);
        Clock::step();
        tap(-1, inLeft, false);
        // The same in the other direction: a hasty tap is kept away from the MouseArea too, until
        // a second has passed.
        QCOMPARE(taps(), 1);
        Clock::step(1);
        tap(-1, inLeft, false);
        QCOMPARE(taps(), 2);
    }

    // A hand that holds the device by its edge doesn't block the screen.
    void aFingerThatRestsGivesWay_data()
    {
        QTest::addColumn<QPointF>("from");
        QTest::addColumn<QPointF>("to");
        QTest::addColumn<double>("seconds");
        QTest::addColumn<QString>("second");
        const QString taps = "right down 0, right up 0, right click 0";
        // The resting finger is told exit and up, but no click. The second finger then takes over
        // id 0, although its Hand has the number 1.
        QTest::newRow("rested") << inLeft << inLeft << 0.6 << "left exit 0, left up 0, " + taps;
        QTest::newRow("only just there") << inLeft << inLeft << 0.3 << "";
        QTest::newRow("settled by 3 mm on a list")
            << inList << inList + QPointF(0, 54) << 0.6 << "list end 0, " + taps;
        QTest::newRow("scrolled") << inList << inList + QPointF(0, 200) << 5.0 << "";
        // On a node that handles presses and drags, 50 units are a stroke that must not be cut
        // off, while 54 on the list still pass for settling.
        QTest::newRow("dragging, even while it pauses") << inPanel << inPanel + QPointF(0, 50) << 5.0 << "";
    }

    // With multi-touch off, a second finger is ignored unless the first has rested long enough. An
    // empty "second" means that the first one keeps the screen.
    void aFingerThatRestsGivesWay()
    {
        QFETCH(QPointF, from);
        QFETCH(QPointF, to);
        QFETCH(double, seconds);
        QFETCH(QString, second);
        open(gestures);
        Pointer::setMultiTouch(false);
        Hand first(0), other(1);
        first.press(from);
        first.move(to);
        Clock::step(seconds);
        told.clear();
        other.press(inRight);
        other.release(inRight);
        QCOMPARE(std::exchange(told, {}).join(", "), second);
        first.release(to);
        // A finger that gave way has already been told its end, so its release must be silent. One
        // that kept the screen still reports it.
        QCOMPARE(told.isEmpty(), !second.isEmpty());
    }

    // The finger stays where it is while the scene moves. "left" jumps 1000 upwards, away from the
    // finger, and still gets its click; if the panel lies there instead at the release, it
    // doesn't.
    void whatSlidesUnderAFingerIsTapped()
    {
        open(gestures);
        const auto tapWhile = [](const std::function<void()> &happens) {
            Hand hand(0);
            hand.press(inLeft);
            happens();
            Clock::step();
            hand.release(inLeft);
            return std::exchange(told, {}).contains("left click 0");
        };
        QVERIFY(tapWhile([] { node("left")->setAnchoredPosition({0, 1000}); }));
        node("left")->setAnchoredPosition({});
        QVERIFY(!tapWhile([] { // meanwhile, the panel covers "left"
            node("panel")->setZ(1);
            node("panel")->setAnchorMin({0, 0});
        }));
    }

    // The deltas must add up to (3, 60). Dropping the first short move would give (3, 55), and
    // counting only from the start of the drag would give (0, 20).
    void firstMovementCountsFromThePress()
    {
        open(gestures);
        Hand hand(0);
        hand.press(inPanel);
        hand.move(inPanel + QPointF(0, -5)); // too short for a drag
        hand.move(inPanel + QPointF(3, -40));
        hand.move(inPanel + QPointF(3, -60));
        hand.release(inPanel + QPointF(3, -60));
        const QPointF moved = node("panel")->component<Dragger>()->moved;
        QVERIFY2(QLineF(moved, {3, 60}).length() < 0.1,
                 "The drag must contain the whole movement since the press, with y upwards");
    }

    // Touch ids of the device, here 7 to 9, are turned into the lowest free pointer ids. With
    // multi-touch off, finger 8 stays ignored even after finger 7 has left; finger 9 comes after
    // both and is pointer 0 again in either mode.
    void fingersAreTrackedEachByItself()
    {
        const auto at = [](QPointF point) { return Stage::root()->mapToScene(point).toPoint(); };
        for (const bool multiTouch : {true, false}) {
            open(gestures);
            Pointer::setMultiTouch(multiTouch);
            // Without automatic commit, several points can be put into one event. Each event also
            // lists the fingers that merely stay down, hence stationary().
            auto touch = QTest::touchEvent(Stage::window(), m_glass.get(), false);
            touch.press(7, at(inLeft)).commit();
            touch.stationary(7).press(8, at(inRight)).commit();
            touch.release(7, at(inLeft)).stationary(8).commit();
            touch.release(8, at(inRight)).commit();
            touch.press(9, at(inRight)).commit();
            touch.release(9, at(inRight)).commit();
            const QStringList first{"left down 0", "left up 0", "left click 0"};
            const QStringList third{"right down 0", "right up 0", "right click 0"};
            const QStringList both{"left down 0",  "right down 1", "left up 0",
                                   "left click 0", "right up 1",   "right click 1"};
            QCOMPARE(told, (multiTouch ? both : first) + third);
        }
    }

    void cancelledTouchIsNoClick()
    {
        open(gestures);
        // The temporary sequence commits the press when it is destroyed at the end of the
        // statement, so the press arrives before the cancel event.
        QTest::touchEvent(Stage::window(), m_glass.get())
            .press(0, Stage::root()->mapToScene(inLeft).toPoint());
        // Synchronous delivery handles the event before the call returns, so the log can be
        // compared right away.
        QWindowSystemInterface::handleTouchCancelEvent<QWindowSystemInterface::SynchronousDelivery>(
            Stage::window(), m_glass.get());
        QCOMPARE(told, QStringList({"left down 0", "left exit 0", "left up 0"}));
    }

    // After "left" is gone, its press goes to nobody else: "right", where the finger is moved and
    // lifted, must not hear of it.
    void nodeDestroyedWhilePressedGetsNoMoreEvents()
    {
        open(gestures);
        Hand hand(0);
        hand.press(inLeft);
        node("left")->destroyNow();
        Clock::step();
        hand.move(inRight);
        hand.release(inRight);
        QCOMPARE(told, QStringList({"left down 0"}));
    }

    // The click handler reads the text of the field, so typed text has to be complete and the
    // focus given up before onClick runs. Hand::type() returns whether the text found a taker,
    // which is no longer so after the click.
    void editEndsBeforeTheClick()
    {
        open(R"(
import QtQuick
import Caretaker
Node {
    Node { name: "field"; anchorMin: "0,0.5"; anchorMax: "1,1"
        TextInput { anchors.fill: parent; activeFocusOnPress: false; text: "abc" }
    }
    Node { name: "confirm"; anchorMin: "0,0"; anchorMax: "1,0.5"; Button {} Rectangle { anchors.fill: parent } }
})");
        const QQuickItem *field = node("field")->graphics().first();
        QString saved;
        node("confirm")->component<Button>()->onClick.add(
            [&] { saved = field->property("text").toString(); });
        tap(0, inRow);
        QVERIFY(field->hasActiveFocus());
        QVERIFY(Hand::type("x", false));
        QVERIFY(Hand::type("yz", true));
        tap(0, inLeft);
        QCOMPARE(saved, "abcxyz");
        QVERIFY(!field->hasActiveFocus());
        QVERIFY(!Hand::type("x", false));
    }

    // pressed() follows the finger, and the tap after setInteractable(false) must leave the count
    // at 1.
    void buttonReactsWhileInteractable()
    {
        open(R"(
import QtQuick
import Caretaker
Node { Node { name: "button"; anchorMin: "0,0"; anchorMax: "1,1"; Button {} Rectangle { anchors.fill: parent } } })");
        auto *button = node("button")->component<Button>();
        int clicks = 0;
        button->onClick.add([&] { ++clicks; });
        Hand hand(0);
        hand.press(inLeft);
        QVERIFY(button->pressed());
        hand.release(inLeft);
        QVERIFY(!button->pressed());
        button->setInteractable(false);
        tap(0, inLeft);
        QCOMPARE(clicks, 1);
    }

    // The toggle that goes off reports before the one that goes on. A tap on a toggle that has to
    // stay on reports "on" once more, whereas setOn() with the present value and setOnSilently()
    // report nothing, the latter even though it switches both toggles.
    void togglesOnlyReportChanges()
    {
        open(R"(
import QtQuick
import Caretaker
Node {
    Node { name: "one"; anchorMin: "0,0.5"; anchorMax: "1,1"
        Toggle { isOn: true; group: choice } Rectangle { anchors.fill: parent }
    }
    Node { name: "two"; anchorMin: "0,0"; anchorMax: "1,0.5"; Toggle { group: choice } Rectangle { anchors.fill: parent } }
    Node { name: "group"; ToggleGroup { id: choice } }
})");
        auto *one = node("one")->component<Toggle>(), *two = node("two")->component<Toggle>();
        const auto changes = [] { return std::exchange(told, {}).join(", "); };
        one->onChange.add([](bool on) { told << (on ? "one on" : "one off"); });
        two->onChange.add([](bool on) { told << (on ? "two on" : "two off"); });
        tap(0, inLeft);
        QCOMPARE(changes(), "one off, two on");
        tap(0, inLeft); // stays on, because one toggle of the group must be on
        QCOMPARE(changes(), "two on");
        QVERIFY(two->isOn());
        two->setOn(true);
        QCOMPARE(changes(), "");
        one->setOnSilently(true);
        QCOMPARE(changes(), "");
        QVERIFY(one->isOn() && !two->isOn());
        node("group")->component<ToggleGroup>()->setAllowSwitchOff(true);
        tap(0, inRow);
        QCOMPARE(changes(), "one off");
        two->setGroup(nullptr);
        one->setOn(true);
        two->setOn(true);
        QCOMPARE(changes(), "one on, two on");
        // Two toggles that are on meet in one group. The one that joins stays on, and the one that
        // was there goes off.
        two->setGroup(one->group());
        QCOMPARE(changes(), "one off");
    }

private:
    // createTouchDevice() leaves the device to its caller. One device serves all touch tests.
    const std::unique_ptr<QPointingDevice> m_glass{QTest::createTouchDevice()};
};

QTEST_MAIN(tst_Pointer)
#include "tst_Pointer.moc"
