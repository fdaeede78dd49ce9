#include "Desktop.h"
#include "Finger.h"
#include "platform/Types.h"
#include "platform/device/Keyboard.h"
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
        for (int i = 0; i < 2; ++i) {
            tap(Stage::root()->child("field"));
            QTRY_VERIFY_WITH_TIMEOUT(Keyboard::height() > 0, 20'000); // the first time it is loaded
            QVERIFY(Keyboard::height() < Stage::root()->height() / 2);
            tap(Stage::root()->child("page"));
            QTRY_COMPARE(Keyboard::height(), 0);
        }
    }
};

struct DesktopApplication : Desktop, QGuiApplication {
    DesktopApplication(int &argc, char **argv) : Desktop("qtvirtualkeyboard"), QGuiApplication(argc, argv) {}
};

static const TestProgram program("tst_DesktopKeyboard", runTest<tst_DesktopKeyboard, DesktopApplication>);
#include "tst_DesktopKeyboard.moc"
