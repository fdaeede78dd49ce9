#include "Finger.h"
#include "capture/CaptureTypes.h"
#include "capture/labels/QRData.h"
#include "capture/scan/VYScanner.h"
#include "platform/camera/StandIn.h"
#include "platform/input/Button.h"

#include <QtTest>

using TessaroUI::Utility::QRData;

// Labels, and the sheet that reads one. The camera sees what the stand-in holds up.
class tst_Scan : public QObject {
    Q_OBJECT

    QStringList told;

    void open()
    {
        VYScanner::Load([this](const QString &type, const QString &text) { told << type + ' ' + text; });
    }
    static Node *sheet() { return Stage::root()->child("Scanner"); }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    void textsOfLabels_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<int>("id");
        QTest::addColumn<int>("community");
        QTest::addColumn<int>("kind");
        QTest::newRow("facility") << "1024,7,E-pump-3" << 1024 << 7 << int(QRData::RSC_E);
        QTest::newRow("asset") << "1,2,P" << 1 << 2 << int(QRData::AST_P);
        QTest::newRow("supply") << "1,2,C" << 1 << 2 << int(QRData::AST_C);
        QTest::newRow("place") << "15,3,Lxyz" << 15 << 3 << int(QRData::AST_L);
        QTest::newRow("too large a number") << "2147483648,7,E" << 0 << 7 << int(QRData::RSC_E);
        for (const char *none : {"", "15,3", "15,3,e", " 15,3,E", "rsc_work:MTIz"})
            QTest::newRow(qPrintable(QString("none: '%1'").arg(none))) << none << 0 << 0 << int(QRData::NA);
    }
    void textsOfLabels()
    {
        QFETCH(const QString, text);
        const QRData label = TessaroUI::Utility::ProcQR(text);
        QTEST(label.ID, "id");
        QTEST(label.COM, "community");
        QTEST(int(label.sys), "kind");
    }

    void aLabelIsToldOnceAndTheCameraStops()
    {
        StandIn::hold(StandIn::label("5,15,E"));
        open();
        open();
        QTRY_COMPARE((Clock::step(), told), QStringList("qr_code 5,15,E"));
        QVERIFY(Camera::running().isNull());
        pass(0.5);
        QVERIFY(!sheet());
    }

    void afterCancelNothingIsTold()
    {
        told.clear();
        StandIn::hold(QImage());
        open();
        QTRY_VERIFY((Clock::step(), !Camera::running().isNull()));
        StandIn::hold(StandIn::label("5,15,E"));
        for (Button *button : sheet()->componentsBelow<Button>()) {
            if (button->node()->objectName() == "Close")
                button->onClick.raise();
        }
        QTest::qWait(200);
        pass(0.5);
        QVERIFY(!sheet());
        QCOMPARE(told, QStringList());
    }

    void withoutACameraThereIsNoSheet()
    {
        const auto devices = std::exchange(StandIn::devices, {});
        open();
        pass(0.1);
        QVERIFY(!sheet());
        StandIn::devices = devices;
    }
};

QTEST_MAIN(tst_Scan)
#include "tst_Scan.moc"
