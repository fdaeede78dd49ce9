/*
 * Puts an object on a test bus in the keyboard's place, taps the fields of a small scene and
 * compares the requests to show or hide the keyboard that arrive. The test is one long sequence:
 * each step relies on the focus and the keyboard height that the steps before it left behind.
 */
#include "Finger.h"
#include "TestBus.h"
#include "platform/Types.h"
#include "platform/device/Keyboard.h"
#include "platform/input/InputField.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"

#include <QQuickWindow>
#include <QtTest>

// Simulates the on-screen keyboard of Phosh.
class Osk : public QObject {
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "sm.puri.OSK0")

public:
    // Holds the requests in order of arrival, with repeats, so a request that is sent twice makes
    // a comparison fail.
    QList<bool> calls;

public slots:
    void SetVisible(bool visible) { calls << visible; }
};

class tst_PhoshKeyboard : public QObject {
    Q_OBJECT

    TestBus m_bus;
    Osk m_osk;

private slots:
    void initTestCase()
    {
        QVERIFY(m_bus.provide("sm.puri.OSK0", "/sm/puri/OSK0", &m_osk));
        registerPlatformTypes();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
    }
    void cleanupTestCase() { Stage::close(); }

    void opensWhileTextIsEdited()
    {
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "one"; anchorMin: "0,0"; anchorMax: "0.3,1"
        TextInput { anchors.fill: parent; activeFocusOnPress: false }
    }
    Node { name: "two"; anchorMin: "0.3,0"; anchorMax: "0.6,1"; InputField { element: two }
        TextInput { id: two; anchors.fill: parent; activeFocusOnPress: false }
    }
    Node { name: "page"; anchorMin: "0.6,0"; anchorMax: "1,1"; Rectangle { anchors.fill: parent } }
})");
        Scenes::load("Trial");
        Clock::step();
        tap(Stage::root()->child("one"));
        QTRY_COMPARE(m_osk.calls, QList{true});
        tap(Stage::root()->child("two"));
        // QTRY_COMPARE would pass at once here, since the list is already {true}. Only a fixed
        // wait gives a late request to close the time to arrive.
        QTest::qWait(500); // longer than the delay for closing it
        QCOMPARE(m_osk.calls, QList{true});
        tap(Stage::root()->child("page"));
        QTRY_COMPARE(m_osk.calls, QList({true, false}));

        // Fields of web pages keep the focus when the user closes the keyboard.
        tap(Stage::root()->child("one"));
        QTRY_COMPARE(m_osk.calls, QList({true, false, true}));
        // Going from 900 to 0 reports a keyboard that was open and has closed without a tap
        // elsewhere. The next tap on the same field must still ask for it again.
        Keyboard::setHeight(900);
        Keyboard::setHeight(0);
        Hand::type("a", false);
        QTRY_COMPARE(m_osk.calls, QList({true, false, true, false}));
        tap(Stage::root()->child("one"));
        QTRY_COMPARE(m_osk.calls, QList({true, false, true, false, true}));

        // On slow phones, the next field is tapped before the keyboard has closed.
        Keyboard::setHeight(900);
        m_osk.calls.clear();
        tap(Stage::root()->child("page"));
        QTRY_COMPARE(m_osk.calls, QList{false});
        // The height is still 900, so this tap falls between the request to close and the report
        // of 0. That late 0 must neither prevent the new request nor take the focus from the
        // field.
        tap(Stage::root()->child("two"));
        Keyboard::setHeight(0);
        QTRY_COMPARE(m_osk.calls, QList({false, true}));
        QVERIFY(Stage::root()->child("two")->component<InputField>()->focused());

        // The field of a web page ends its input shortly after Qt's last signal.
        m_osk.calls.clear();
        // The signal comes before the flag changes, so a listener that reads the state during the
        // signal still finds a field that accepts input.
        QGuiApplication::inputMethod()->cursorRectangleChanged();
        Stage::window()->activeFocusItem()->setFlag(QQuickItem::ItemAcceptsInputMethod, false);
        QTRY_COMPARE(m_osk.calls, QList{false});
    }
};

QTEST_MAIN(tst_PhoshKeyboard)
#include "tst_PhoshKeyboard.moc"
