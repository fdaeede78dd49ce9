/*
 * Tests the on-screen keyboard together with text fields in a real window. Each test provides a
 * small scene as QML text, loads it by name, and then taps or drags on it with simulated fingers
 * while Keyboard reports its height. The window and the registered types are shared by the tests,
 * so initTestCase() prepares them once.
 */
#include "Desktop.h"
#include "Finger.h"
#include "platform/Types.h"
#include "platform/device/Keyboard.h"
#include "platform/input/InputField.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"

#include <QQuickWindow>
#include <QtTest>

// The on-screen keyboard of a desktop with X11. It has a window of its own at the lower edge of the screen.
class tst_DesktopKeyboard : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // The scenes import Caretaker, so its types must be registered before one is loaded.
        registerPlatformTypes();
        Stage::open();
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
    }
    void cleanupTestCase() { Stage::close(); }

    void opensForAField()
    {
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "field"; anchorMin: "0,0.5"; anchorMax: "1,1"
        TextInput { anchors.fill: parent; activeFocusOnPress: false }
    }
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,0.5"; Rectangle { anchors.fill: parent } }
})");
        Scenes::load("Trial");
        QTRY_VERIFY(Stage::root()->child("field"));
        // The second round shows that the keyboard opens again after it was closed.
        for (int i = 0; i < 2; ++i) {
            tap(Stage::root()->child("field"));
            QTRY_VERIFY_WITH_TIMEOUT(Keyboard::height() > 0, 20'000); // the first time it is loaded
            QVERIFY(Keyboard::height() < Stage::root()->height() / 2);
            tap(Stage::root()->child("page"));
            QTRY_COMPARE(Keyboard::height(), 0);
        }
    }

    // The keyboard moves the sheet away from the finger. Behind it is something that handles Qt's events
    // itself, like a web page.
    void onlyTheFieldIsPressed()
    {
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,1"
        MouseArea { property int presses; anchors.fill: parent; onPressed: ++presses }
    }
    Node { name: "sheet"; anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0.5,0"; sizeDelta: "0,200"
        InputField { element: keyword; contentType: InputField.Code } // the keyboard composes no word of it
        Rectangle { anchors.fill: parent }
        Node { name: "text"; anchorMin: "0.5,0"; anchorMax: "1,1"
            TextInput { id: keyword; anchors.fill: parent; activeFocusOnPress: false; text: "頂樓漏水"; font.pixelSize: 90 }
        }
    }
})");
        Scenes::load("Trial");
        QTRY_VERIFY(Stage::root()->child("sheet"));
        Node *sheet = Stage::root()->child("sheet");
        const auto *field = sheet->component<InputField>();
        const QQuickItem *page = Stage::root()->child("page")->graphics().first();
        // Lifts the sheet by the height of the keyboard, as the lower edge of the sheet is
        // anchored to that of the screen.
        const auto follows = Keyboard::onChange().subscribe(
            [sheet](int height) { sheet->setAnchoredPosition({0, double(height)}); });
        // Gives the left edge of a letter, counted from 0, so place(2) is 180 pixels into the
        // text. It is calculated anew with each call and follows the sheet when that moves.
        const auto place = [&](int letter) { // Chinese letters are as wide as the font's size
            return field->element()->mapToItem(Stage::root(), QPointF(letter * 90, 100));
        };

        // Kept from before the tap, because place(2) is elsewhere once the keyboard is open.
        const QPointF tapped = place(2);
        tap(tapped);
        // The sheet has moved by more than its own height, so the page now lies under the tapped
        // point. It must not receive a press from this tap.
        QTRY_VERIFY(place(2).y() < tapped.y() - sheet->height());
        QCOMPARE(page->property("presses"), 0);
        QVERIFY(field->focused());
        QCOMPARE(field->element()->property("cursorPosition"), 2);

        Hand finger(0);
        // 180 pixels left of the text, but still on the sheet, because the text starts in its
        // middle. Dragging from there to place(2) selects the first two letters.
        finger.press(place(-2)); // beside the text
        finger.move(place(0));
        finger.move(place(2));
        finger.release(place(2));
        QCOMPARE(page->property("presses"), 0);
        QCOMPARE(field->element()->property("selectedText"), "頂樓");
    }
};

// Bases are constructed in this order. Desktop gets the name of the input method before
// QGuiApplication starts, which chooses its input method at that time.
struct DesktopApplication : Desktop, QGuiApplication {
    DesktopApplication(int &argc, char **argv) : Desktop("qtvirtualkeyboard"), QGuiApplication(argc, argv) {}
};

static const TestProgram program("tst_DesktopKeyboard", runTest<tst_DesktopKeyboard, DesktopApplication>);
#include "tst_DesktopKeyboard.moc"
