/*
 * Works a picker as a finger would and compares the rows it shows with the results it reports. A
 * test typically opens the picker on the 40 room names, turns the wheel or types a keyword, lets
 * the movement end, and closes the picker with a button. Each result arrives through the callback
 * as a string in one list, which is emptied at every opening. A picker that is still closing
 * blocks the next one, so tests that open several let 0.4 seconds pass in between.
 */
#include "ui/pickers/UIPicker.h"

#include "Finger.h"
#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/scaling/IOSDevices.h"

#include <QQuickWindow>
#include <QtTest>

class tst_UIPicker : public QObject {
    Q_OBJECT

    QStringList rooms;
    QStringList told;

    void open(const QStringList &list, int focus, bool search = false)
    {
        told.clear();
        UIPicker::Open(
            list, focus,
            [this](bool changed, const QString &text, int index) {
                // A bool is written as 1 or 0, so confirming row 32 gives "1 house 32 32". If
                // nothing is chosen, the text is empty and the index is -1, which leaves two
                // spaces in "0  -1".
                told << QString("%1 %2 %3").arg(changed).arg(text).arg(index);
            },
            search);
        pass(0.5);
    }

    static Node *part(const QString &path)
    {
        // These nodes go away with the picker, so a path can be followed only while a picker is
        // open or still closing.
        Node *node = Stage::root()->child("Picker")->child("Container")->child("Box");
        for (const QString &name : path.split('/'))
            node = node->child(name);
        return node;
    }

    // The text of the row in the middle, and the number of visible rows.
    static std::pair<QString, int> shown()
    {
        std::pair<QString, int> shown;
        for (const Node *row : part("Wheel/Content")->children()) {
            // Adds 1 for an active row. Up to four rows show on each side of the middle: position
            // 30 gives 4 + 1 + 4 = 9, but position 3 has just three rows above it and gives 8.
            shown.second += row->active();
            if (row->active() && std::abs(middleOf(row).y() - middleOf(part("Wheel")).y()) < 1)
                shown.first = Graphics::text(row);
        }
        return shown;
    }

    static void turn(double rows)
    {
        // A row is 138 pixels high, and dragging upwards brings later rows to the middle. From row
        // 30, turn(2.3) drags 317.4 pixels and the wheel settles on row 32.
        drag(middleOf(part("Wheel")), {0, -rows * 138});
        pass(0.6);
    }

    static void type(const QString &text)
    {
        tap(part("SearchBox"));
        QInputMethodEvent event;
        event.setCommitString(text);
        // The event goes to the object that has the focus, so the tap must come first. The text is
        // inserted at the cursor: "TOWER" followed by " 3" searches for "TOWER 3".
        QCoreApplication::sendEvent(Stage::window()->focusObject(), &event);
        pass(0.3);
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        for (int i = 0; i < 40; ++i)
            rooms << QString(i % 2 ? "Tower %1" : "house %1").arg(i);
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
    }

    void cleanup() { pass(0.4); }
    void cleanupTestCase() { Stage::close(); }

    void turnsToTheNearestRow()
    {
        open(rooms, 30);
        QCOMPARE(shown(), std::pair(rooms[30], 9));
        turn(2.3);
        QCOMPARE(shown().first, rooms[32]);
        tap(part("Buttons/Done"));
        UIPicker::Open(rooms); // ignored, because the first picker is still closing
        QCOMPARE(told, QStringList("1 house 32 32"));
        pass(0.4);
        QVERIFY(!Stage::root()->child("Picker"));
    }

    // A tap chooses an entry, even if the user confirms before the wheel has reached that entry.
    void aTapChooses()
    {
        for (const double wait : {0.6, 0.05}) {
            open({"normal", "abnormal"}, 0);
            tap(middleOf(part("Wheel")) - QPointF(0, -138));
            pass(wait);
            tap(part("Buttons/Done"));
            QCOMPARE(told, QStringList("1 abnormal 1"));
            pass(0.4);
        }
    }

    // Turning the wheel after a tap overrides the tap, even before the wheel has reached the tapped entry.
    void turningTheWheelOverridesATap()
    {
        open(rooms, 10);
        const QPointF middle = middleOf(part("Wheel"));
        tap(middle + QPointF(0, 2 * 138));
        pass(0.05);
        Hand::turnWheel(middle, -4);
        pass(0.6);
        const QString chosen = shown().first;
        QVERIFY(chosen != rooms[8]);
        tap(part("Buttons/Done"));
        QCOMPARE(told, QStringList(QString("1 %1 %2").arg(chosen).arg(rooms.indexOf(chosen))));
    }

    void reportsHowItWasClosed()
    {
        open(rooms, 3);
        QCOMPARE(shown().second, 8);
        tap(part("Buttons/Done"));
        // The picker is already closing, so this second tap must not report again.
        tap(part("Buttons/Done"));
        QCOMPARE(told, QStringList("0 Tower 3 3"));
        pass(0.4);
        open(rooms, 3);
        turn(1);
        tap(part("Buttons/Cancel"));
        QCOMPARE(told, QStringList("0 house 4 4"));
        pass(0.4);
        open(rooms, -1);
        QCOMPARE(shown().first, QString()); // no entry is chosen at first
        tap(QPointF(500, 300));
        QCOMPARE(told, QStringList("0  -1"));
        pass(0.4);
        open({}, 0);
        // With an empty list there is nothing to confirm, so Done neither reports nor closes the
        // picker.
        tap(part("Buttons/Done"));
        QVERIFY(told.isEmpty());
        tap(part("Buttons/Cancel"));
        QCOMPARE(told, QStringList("0  -1"));
    }

    void openNewStartsWithTheFirstEntry()
    {
        for (const bool confirm : {false, true}) {
            // Starts as the opposite of the expected value, so the comparison below also fails if
            // the callback never runs.
            bool told = !confirm;
            UIPicker::OpenNew(rooms, [&](bool chosen, const QString &text, int) {
                told = chosen;
                QCOMPARE(text, rooms[0]);
            });
            pass(0.5);
            tap(part(confirm ? "Buttons/Done" : "Buttons/Cancel"));
            QCOMPARE(told, confirm);
            pass(0.4);
        }
    }

    void aKeywordNarrowsTheList()
    {
        open(rooms, 6, true);
        type("TOWER");
        QCOMPARE(shown(), std::pair(rooms[5], 7)); // the last match before the previous position
        type(" 3");
        // Six names match: 3, 31, 33, 35, 37 and 39. Tower 3 is the first of them, so it shows
        // with four rows below it. The index reported later, 31, still counts in the full list.
        QCOMPARE(shown(), std::pair(rooms[3], 5));
        turn(1);
        tap(part("Buttons/Done"));
        QCOMPARE(told, QStringList("1 Tower 31 31"));
        pass(0.4);
        open(rooms, 6, true);
        type("tower 9");
        // The wheel turns to the next match, because there is none before the previous position.
        QCOMPARE(shown(), std::pair(rooms[9], 1));
        type("x");
        QCOMPARE(shown().second, 0);
        tap(part("Buttons/Done"));
        QVERIFY(told.isEmpty());
        tap(part("Buttons/Cancel"));
        QCOMPARE(told.size(), 1);
    }

    void staysAboveTheKeyboard()
    {
        open(rooms, 30, true);
        for (const int height : {900, 1800, 0}) {
            Keyboard::setHeight(height);
            pass(0.3);
            const Node *box = part("SearchBox")->parentNode();
            const QRectF area = box->mapRectToItem(Stage::root(), box->boundingRect());
            // The stage is 2436 pixels high, so the box must end at 1536, then at 636, and at 2436
            // once the keyboard is gone.
            QCOMPARE(area.bottom(), 2436.0 - height);
            QVERIFY(area.top() >= 84); // below the status bar
            QCOMPARE(shown().first, rooms[30]);
        }
        tap(part("Buttons/Cancel"));
    }

    void fitsOnTheTurnedScreen()
    {
        open(rooms, 30, true);
        pass(0.3);
        Screen::describe("2436x600@458");
        IOSDevices::Redraw();
        const Node *box = part("SearchBox")->parentNode();
        QVERIFY(box->height() <= 600);
        Screen::describe("1125x2436@458");
        tap(part("Buttons/Cancel"));
    }
};

QTEST_MAIN(tst_UIPicker)
#include "tst_UIPicker.moc"
