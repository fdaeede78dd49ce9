/*
 * Checks labels from their text to their effect: how a text is taken apart, what a scanned label
 * does to the pages, and how the scanner and the scan sheet read codes from a simulated camera.
 * The pictures held before the camera are labels, a bar code, or a grab of the app's own window.
 * Codes are recognised in real time, so these tests wait with a long limit while they step the
 * clock by hand. After each test everything on the stage is destroyed, but the collected texts,
 * the region table and the state of the camera are shared, so tests clear or set what they depend
 * on.
 */
#include "Community.h"
#include "InReach.h"
#include "Seen.h"
#include "capture/CaptureTypes.h"
#include "capture/labels/QRData.h"
#include "capture/labels/UIQR.h"
#include "capture/scan/PageQR.h"
#include "capture/scan/ScannerView.h"
#include "capture/scan/VYScanner.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Device.h"
#include "platform/input/Button.h"
#include "platform/rect/AspectRatioFitter.h"
#include "shell/pages/RegionTable.h"
#include "storage/records/DB_Asset_Location.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/IOSDevices.h"

#include <QPainter>
#include <QQuickWindow>
#include <ZXing/BitMatrix.h>
#include <ZXing/MultiFormatWriter.h>

using TessaroUI::Utility::QRData;

// Labels, the scanner of the region Scan, and the scan sheet. A stand-in provides the camera's picture.
class tst_Scan : public QObject {
    Q_OBJECT

    static constexpr int patience = 60'000; // ms; on a busy machine, reading a label can take many seconds
    // One entry for each report of the sheet, such as "qr_code 5,15,E". It isn't emptied between
    // tests: the first test that opens the sheet relies on it being empty, and later ones clear it
    // or compare after clearing.
    QStringList told;

    void open()
    {
        VYScanner::Load([this](const QString &type, const QString &text) { told << type + ' ' + text; });
    }
    static Node *sheet() { return Stage::root()->child("Scanner"); }

    static QImage barCode()
    {
        const auto code = ZXing::MultiFormatWriter(ZXing::BarcodeFormat::Code128).encode(L"5,15,E", 400, 200);
        QImage wall(1080, 1920, QImage::Format_RGB32);
        wall.fill(Qt::white);
        QPainter painter(&wall);
        // Each column of the code becomes a bar of 2 x 300 pixels. With 400 columns the code
        // reaches from x = 140 to x = 940 and has a white margin of 140 on both sides.
        for (int x = 0; x < code.width(); ++x) {
            // One row is enough, because the bars are the same over the whole height.
            if (code.get(x, 0))
                painter.fillRect(140 + x * 2, 800, 2, 300, Qt::black);
        }
        return wall;
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    // A scanner that a failed test has left would keep the camera running, and report to variables that no
    // longer exist.
    void cleanup()
    {
        // Goes through a copy, because destroying a node changes the list of children.
        for (Node *node : QList(Stage::root()->children()))
            node->destroyNow();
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
        QTest::newRow("consumable") << "1,2,C" << 1 << 2 << int(QRData::AST_C);
        QTest::newRow("place") << "15,3,Lxyz" << 15 << 3 << int(QRData::AST_L);
        // One more than the largest int, 2147483647. The number becomes 0, but the community and
        // the kind are still read.
        QTest::newRow("too large a number") << "2147483648,7,E" << 0 << 7 << int(QRData::RSC_E);
        // No text, no kind, a small letter as the kind, a space in front, and a text of another
        // sort. None of them is a label, so both numbers stay 0.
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

    void aStorageLabelNarrowsThePages()
    {
        const Community community;
        OAuthController::homeType = OAuthController::AST;
        OAuthController::UserSettingInstance().AST_COMs = {{12, "A"}};
        DB_Asset_Location place;
        place.id = 15;
        Community::store<DB_Asset_Location>({place});
        QList<int> chosen;
        RegionTable::Tabs = {RegionEnum_all::財產};
        RegionTable::Entries[RegionEnum_all::財產] = {.ClearFilter = [] {},
                                                      .ChooseLocation = [&](int id) { chosen << id; }};
        // Place 16 isn't stored, and 13 is no community of the user. Only the last label fits
        // both, so only 15 is chosen.
        for (const char *text : {"16,12,L", "15,13,L", "15,12,L"})
            PageQR::ProcQR(text);
        QCOMPARE(chosen, QList<int>{15});
        // The entry refers to the local list, which ends with this function.
        RegionTable::Entries.clear();
    }

    void labelsOfWhatTheUserMayNotEnter()
    {
        const Community community;
        OAuthController::UserSettingInstance().AST_COMs = {{12, "A"}};
        OAuthController::UserSettingInstance().RSC_COMs = {};
        OAuthController::homeType = OAuthController::AST;
        // The region 財產 has an entry below but no tab, which is how the user lacks the permission
        // for it. 耗材 has both.
        RegionTable::Tabs = {RegionEnum_all::耗材, RegionEnum_all::Scan};
        RegionTable::Entries[RegionEnum_all::財產] = RegionTable::Entries[RegionEnum_all::耗材] = {};
        // Clears the message after looking for the text, and waits until it has gone. Otherwise
        // the message of one label could be taken for that of the next.
        const auto says = [](const char *label, const QString &text) {
            PageQR::ProcQR(label);
            pass(0.5);
            const bool said = seen(text);
            UINotification::Instance()->Clear();
            pass(0.5);
            return said;
        };
        QVERIFY(says("5,12,P", "您沒有「財產」的權限"));
        // This region is allowed, but nothing with the number 5 is stored, so the answer is that
        // it can't be found.
        QVERIFY(says("5,12,C", "找不到該編號的設備，請試著同步資料庫"));
        QVERIFY(says("5,12,L", "找不到該編號的設備，請試著同步資料庫"));
        // The user has no communities for this kind, so permission is refused before any search.
        QVERIFY(says("5,12,E", "您沒有「修繕售服」的權限"));
        RegionTable::Entries.clear();
    }

    void eachLabelIsToldOnce()
    {
        QStringList read;
        // Waits first and compares then, so it also notices a label that is told a second time.
        const auto reads = [&](const QStringList &expected) {
            QTest::qWait(500); // 15 frames of the camera
            return read == expected;
        };
        StandIn::hold(StandIn::label("5,15,E"));
        auto *scanner = Templates::load<ScannerView>("_PageQR");
        scanner->OnRead = [&](const QString &text) { read << text; };
        scanner->node()->setParentNode(Stage::root());
        Clock::step();
        QTRY_COMPARE_WITH_TIMEOUT(read, QStringList("5,15,E"), patience);
        QVERIFY(reads({"5,15,E"}));
        StandIn::hold(barCode());
        QVERIFY(reads({"5,15,E"}));
        StandIn::hold(StandIn::label("6,15,E"));
        QTRY_COMPARE_WITH_TIMEOUT(read, QStringList({"5,15,E", "6,15,E"}), patience);

        // When the scanner is shown again, it reads the same label again.
        scanner->node()->setActive(false);
        // Hiding the scanner gives the camera free, not just destroying it.
        QVERIFY(Camera::running().isNull());
        scanner->node()->setActive(true);
        QTRY_COMPARE_WITH_TIMEOUT(read, QStringList({"5,15,E", "6,15,E", "6,15,E"}), patience);
        scanner->node()->destroyNow();
        QVERIFY(Camera::running().isNull());
    }

    // The user has refused access to the camera, and then allows it in the device's settings.
    void theRegionGoesOnOnceTheCameraIsAllowed()
    {
        // Set before the page is added, so the page starts without a camera.
        Camera::access().decide(Access::Refused);
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::Scan);
        root->add<PageQR>();
        pass(0.5);
        QVERIFY(Camera::running().isNull());
        Camera::access().decide(Access::Granted);
        // Granting access doesn't restart the camera in this test until the app has been left and
        // entered again.
        Device::setPaused(true);
        Device::setPaused(false);
        QTRY_COMPARE_WITH_TIMEOUT((Clock::step(), Camera::running()), QString("back"), patience);
        PageBase::Reset();
        root->destroyNow();
        QVERIFY(Camera::running().isNull());
    }

    void theRegionSaysThatThereIsNoCameraUntilOneIsConnected()
    {
        const QString text = "找不到相機";
        Camera::access().decide(Access::Granted);
        StandIn::activate();
        // Takes all cameras away and keeps the list, which is put back below as if one had been
        // connected.
        const QList<Camera::Device> devices = std::exchange(StandIn::devices, {});
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::Scan);
        root->add<PageQR>();
        pass(0.5);
        // Closes the message, so the text found next must be on the page itself.
        UINotification::CloseMessage();
        pass(0.5);
        QVERIFY(seen(text));
        StandIn::devices = devices;
        // Tells the page about the new camera. The app isn't paused here, so this signal alone
        // must start it.
        Camera::onDevicesChanged().raise();
        QTRY_COMPARE_WITH_TIMEOUT((Clock::step(), Camera::running()), QString("back"), patience);
        QVERIFY(!seen(text));
        PageBase::Reset();
        root->destroyNow();
    }

    void aLabelIsToldOnceAndTheCameraStops()
    {
        StandIn::hold(StandIn::label("5,15,E"));
        open();
        // A second call while the sheet is open must not lead to a second report.
        open();
        QTRY_COMPARE_WITH_TIMEOUT((Clock::step(), told), QStringList("qr_code 5,15,E"), patience);
        // The camera is already off when the label is told, before the sheet has had its time to
        // disappear.
        QVERIFY(Camera::running().isNull());
        pass(0.5);
        QVERIFY(!sheet());
    }

    // Equipment often has a code of its maker beside the label.
    void aLabelComesBeforeOtherCodes()
    {
        const QStringList codes{"https://maker.example/2200", "5,15,E"};
        // Tries both arrangements, because a scanner that takes the first code from above would
        // pass with one of them. With 0 the maker's code is above, with 1 the label.
        for (const int upper : {0, 1}) {
            told.clear();
            QImage both(1080, 1920, QImage::Format_RGB32);
            both.fill(Qt::white);
            QPainter painter(&both);
            // Half the size of the wall in both directions, so 540 x 960, and centred with 270
            // pixels on either side.
            painter.drawImage(QRect(270, 0, 540, 960), StandIn::label(codes[upper]));
            painter.drawImage(QRect(270, 960, 540, 960), StandIn::label(codes[1 - upper]));
            painter.end();
            StandIn::hold(both);
            open();
            QTRY_COMPARE_WITH_TIMEOUT((Clock::step(), told), QStringList("qr_code 5,15,E"), patience);
            pass(0.5);
        }
    }

    void afterCancelNothingIsTold()
    {
        told.clear();
        // With an empty picture there is nothing to read while the camera starts.
        StandIn::hold(QImage());
        open();
        QTRY_VERIFY_WITH_TIMEOUT((Clock::step(), !Camera::running().isNull()), patience);
        // The label appears just before the sheet is closed, so it may already be in the reader's
        // hands when the user cancels.
        StandIn::hold(StandIn::label("5,15,E"));
        for (Button *button : sheet()->componentsBelow<Button>()) {
            if (button->node()->objectName() == "Close")
                button->onClick.raise();
        }
        // Real time for the reader, and then clock time for the sheet to go. A late result must
        // not be told.
        QTest::qWait(200);
        pass(0.5);
        QVERIFY(!sheet());
        QCOMPARE(told, QStringList());
    }

    void readsWhatUIQRShows()
    {
        told.clear();
        UIQR *window = UIQR::Load("rsc_work:MTIz");
        // Only one window at a time: the second call returns null.
        QVERIFY(!UIQR::Load("another"));
        pass(0.1);
        // Holds the app's own window before the camera, so the drawn code has to be good enough
        // for the scanner. The text is no label of the app, but the sheet tells it all the same.
        StandIn::hold(Stage::window()->grabWindow());
        window->node()->destroyNow();
        open();
        QTRY_COMPARE_WITH_TIMEOUT((Clock::step(), told), QStringList("qr_code rsc_work:MTIz"), patience);
        pass(0.5);
    }

    // Scanners need a white margin, also on a turned phone whose user has set larger texts.
    void aCodeHasAWhiteMargin()
    {
        constexpr double modules = 25, margin = 3;
        IOSDevices::SetTextScale(IOSDevices::_120);
        IOSDevices::SetPPIScale(IOSDevices::_145);
        for (const char *screen : {"1440x626@305", "1125x2436@458"}) {
            Screen::describe(screen);
            IOSDevices::Redraw();
            Node *window = UIQR::Load("rsc_work:MTIz")->node();
            pass(0.1);
            // With large texts on a low screen, nothing in the window may end up where the user
            // can't get at it.
            QCOMPARE(outOfReach(window), QStringList());
            const Node *code = window->componentsBelow<AspectRatioFitter>().last()->node();
            const QRectF place = code->mapRectToScene(code->boundingRect());
            // The width of three of the code's 25 modules, rounded down: a code 250 wide needs
            // floor(250 * 3 / 25) = 30.
            const double wide = std::floor(place.width() * margin / modules);
            // The code must fill more than half of the window's shorter side, or a wide margin
            // could be had by making it tiny.
            QVERIFY(place.width() * 2 > std::min(Stage::window()->width(), Stage::window()->height()));
            const QImage shown = Stage::window()->grabWindow();
            for (const QPointF side : {QPointF(1, 0), QPointF(-1, 0), QPointF(0, 1), QPointF(0, -1)}) {
                // The outer end of the margin on this side. For a centre at 200 and a width of
                // 250, the point to the right is at 200 + 125 + 30 = 355.
                const QPointF edge = place.center() + side * (place.width() / 2 + wide);
                QCOMPARE(shown.pixelColor(edge.toPoint()), QColor(Qt::white));
            }
            window->destroyNow();
        }
        // The scales hold for the whole app, so they go back to normal for the next tests.
        IOSDevices::SetTextScale(IOSDevices::_100);
        IOSDevices::SetPPIScale(IOSDevices::_100);
    }

    void aCameraInUseCountsAsNone()
    {
        told.clear();
        StandIn::busy = true;
        open();
        // The sheet does open at first, because a device is listed. It closes by itself when the
        // camera turns out to be in use, and tells nothing.
        QTRY_VERIFY_WITH_TIMEOUT((Clock::step(), sheet()), patience);
        QTRY_VERIFY_WITH_TIMEOUT((Clock::step(), !sheet()), patience);
        QCOMPARE(told, QStringList());
        StandIn::busy = false;
    }

    void withoutACameraThereIsNoSheet()
    {
        // With an empty list of devices the sheet doesn't open at all, unlike with a camera in
        // use. The list is put back at the end.
        const auto devices = std::exchange(StandIn::devices, {});
        open();
        pass(0.1);
        QVERIFY(!sheet());
        StandIn::devices = devices;
    }
};

QTEST_MAIN(tst_Scan)
#include "tst_Scan.moc"
