#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/DisplayDebug.h"

#include <QQuickWindow>
#include <QTest>

class tst_DisplayDebug : public QObject {
    Q_OBJECT

private slots:
    void tellsTheScreen()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        Templates::load("DisplayDebug")->setParentNode(Stage::root());
        Clock::step();
        const Node *overlay = Living::active<DisplayDebug>().first()->node();
        const QString device = "\n1125 x 2436 PPI:458\nWIDTH:2.5\" HEIGHT:5.3\" AR:5.9\"\n";
        QCOMPARE(Graphics::text(overlay).count(device), 2);
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        IOSDevices::Redraw();
        QVERIFY(Graphics::text(overlay).endsWith(
            "\n   Orientation:LandscapeLeft:\n   WidthPX:2436, HeightPX:1125\n"
            "   WidthInch:5.3\", HeightInch:2.5\"\n   DiagonalInch:5.9\""));
        QTest::ignoreMessage(QtInfoMsg, "Return");
        QTest::keyClick(Stage::window(), Qt::Key_Return);
        Stage::close();
    }
};

QTEST_MAIN(tst_DisplayDebug)
#include "tst_DisplayDebug.moc"
