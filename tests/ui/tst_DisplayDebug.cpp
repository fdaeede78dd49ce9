/*
 * Compares the debug overlay and the text of device facts with the values of a screen of 1125 x
 * 2436 pixels at 458 dpi. The overlay is read upright first, then turned to landscape and redrawn,
 * and the facts are read in that state.
 */
#include "planned/ui/DeviceInfo.h"
#include "planned/ui/DisplayDebug.h"
#include "planned/ui/PlannedUiTypes.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/IOSDevices.h"

#include <QQuickWindow>
#include <QTest>

class tst_DisplayDebug : public QObject {
    Q_OBJECT

private slots:
    void showsThePropertiesOfTheScreen()
    {
        registerPlannedUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        Templates::load("DisplayDebug")->setParentNode(Stage::root());
        Clock::step();
        const Node *overlay = Living::active<DisplayDebug>().first()->node();
        // The inches are pixels divided by the density: 1125 / 458 is 2.456, shown as 2.5, and
        // 2436 / 458 is 5.319, shown as 5.3. The last number is the diagonal, 5.859, shown as 5.9.
        const QString device = "\n1125 x 2436 PPI:458\nWIDTH:2.5\" HEIGHT:5.3\" AR:5.9\"\n";
        QCOMPARE(Graphics::text(overlay).count(device), 2);
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        IOSDevices::Redraw();
        QVERIFY(Graphics::text(overlay).endsWith(
            "\n   Orientation:LandscapeLeft:\n   WidthPX:2436, HeightPX:1125\n"
            "   WidthInch:5.3\", HeightInch:2.5\"\n   DiagonalInch:5.9\""));
        // The first line is left out of the comparison. Width and height are swapped here, since
        // the screen is still in landscape.
        QCOMPARE(
            DeviceInfo::Facts().split('\n').mid(1),
            QStringList({"Screen.dpi:458", "Screen.width:2436, Screen.height:1125",
                         "Screen.width(inch):5.31878, Screen.height(inch):2.45633, Screen.size(inch):5.85858",
                         "Resolutions supported by the monitor(1)", "\twidth:2436, height:1125",
                         "currentResolution.width:2436, currentResolution.height:1125",
                         "Screen.orientation:LandscapeLeft", "Screen.sleepTimeout:300",
                         "safeArea.min:(0, 0), safeArea.max:(2436, 1125)"}));
        // The message has to be announced before the key is pressed. Qt also fails the test if it
        // never comes, so this checks that the key is logged.
        QTest::ignoreMessage(QtInfoMsg, "Return");
        QTest::keyClick(Stage::window(), Qt::Key_Return);
        Stage::close();
    }
};

QTEST_MAIN(tst_DisplayDebug)
#include "tst_DisplayDebug.moc"
