/*
 * Lets the photo sheet and the camera screen photograph a painted scene and checks size,
 * orientation and colours of what the callback delivers. The usual path is to ask for a photo,
 * wait for the camera, press Shot, and accept or cancel in the editor that follows. Buttons are
 * found by name and raised directly, without a finger. Other tests take the camera away, refuse
 * access to it or feed in a file that is read slowly. The simulated camera and the described
 * screen are shared by the tests, so those that change them set them back at the end.
 */
#include "Seen.h"
#include "capture/CaptureTypes.h"
#include "capture/camera/UIPhotoPickerPanel.h"
#include "planned/capture/VYCamera.h"
#include "platform/camera/Camera.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/rect/AspectRatioFitter.h"
#include "shell/pages/OpenForms.h"
#include "shell/pages/PageBase.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/notifications/UINotification.h"

#include <QPainter>
#include <QTemporaryDir>
#include <QThreadPool>

#include <sys/stat.h>

// Takes photos with a simulated camera, and checks what the caller gets.
class tst_PhotoSheet : public QObject {
    Q_OBJECT

    QImage photo;

    // The scene in front of the camera. Each quarter of the square in its middle has a different colour.
    static QImage scene()
    {
        // The square in the middle reaches from y = 420 to y = 1500. Its lower right quarter isn't
        // painted and stays white.
        QImage scene(1080, 1920, QImage::Format_RGB32);
        scene.fill(Qt::white);
        QPainter painter(&scene);
        painter.fillRect(0, 420, 540, 540, Qt::red);
        painter.fillRect(540, 420, 540, 540, Qt::green);
        painter.fillRect(0, 960, 540, 540, Qt::blue);
        return scene;
    }
    static bool like(QRgb a, QColor b)
    {
        // Adds up the differences of the three channels. Small ones are allowed, because JPEG
        // doesn't keep colours exactly.
        return std::abs(qRed(a) - b.red()) + std::abs(qGreen(a) - b.green()) + std::abs(qBlue(a) - b.blue()) <
               40;
    }
    // True if the photo is upright: red above blue, and green to the right of red.
    static bool upright(const QImage &photo)
    {
        // Measures from the centre in quarters of the width, so it fits the square and the whole
        // picture. For 1080 x 1080 the points are at 270 and 810 both ways; for 1080 x 1920 they
        // are at y = 690 and y = 1230, in the same quarters of the scene.
        const int x = photo.width() / 4, y = photo.height() / 2;
        return like(photo.pixel(x, y - x), Qt::red) && like(photo.pixel(3 * x, y - x), Qt::green) &&
               like(photo.pixel(x, y + x), Qt::blue) && like(photo.pixel(3 * x, y + x), Qt::white);
    }
    // Finds the uppermost button with this name. The buttons of the editor are above those of the camera.
    static Button *find(const QString &name)
    {
        QList<Button *> found = Stage::root()->componentsBelow<Button>();
        found.removeIf([&](const Button *button) {
            return button->node()->objectName() != name || !button->node()->activeInHierarchy();
        });
        return found.isEmpty() ? nullptr : found.last();
    }
    static void press(const QString &name)
    {
        QVERIFY(find(name));
        find(name)->onClick.raise();
    }
    void ask()
    {
        // Cleared, so that a test which waits for a photo doesn't take the previous one for it.
        photo = {};
        UIPhotoPickerPanel::Load(nullptr, [this](int width, int height, const QByteArray &JPEG) {
            photo = QImage::fromData(JPEG);
            // The announced size must be that of the decoded image.
            QCOMPARE(photo.size(), QSize(width, height));
            QVERIFY(OpenForms::isAnyFilledIn(PageBase::OnRegion)); // up to now, it could be lost
        });
    }
    static void shoot(const QString &camera)
    {
        // The camera has to run before the button can be used, so there are two waits, and each
        // retry steps the clock.
        QTRY_COMPARE((Clock::step(), Camera::running()), camera);
        QTRY_VERIFY((Clock::step(), find("Shot")->interactable()));
        press("Shot");
        QCOMPARE(Camera::running(), QString()); // the camera is off while the user draws
        pass(0.1);
    }

private slots:
    void pixelsAreTurned()
    {
        // Two columns and three rows: 1 2, 3 4, 5 6. A clockwise turn gives the rows 5 3 1 and 6 4
        // 2, and with true as the last argument it goes the other way, to 2 4 6 and 1 3 5.
        QList<QRgb> pixels{1, 2, 3, 4, 5, 6};
        QCOMPARE(UIPhotoPickerPanel::RotateTexture90(pixels, 2, 3, false), QList<QRgb>({5, 3, 1, 6, 4, 2}));
        QCOMPARE(UIPhotoPickerPanel::RotateTexture90(pixels, 2, 3, true), QList<QRgb>({2, 4, 6, 1, 3, 5}));
        QCOMPARE(UIPhotoPickerPanel::RotateTexture180(pixels), QList<QRgb>({6, 5, 4, 3, 2, 1}));
    }

    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
        StandIn::hold(scene());
    }
    void cleanupTestCase() { Stage::close(); }

    void photosOfEitherCameraAreSquareAndUpright()
    {
        ask();
        shoot("back");
        press("Cancel"); // goes back from the editor to the camera
        QTRY_COMPARE((Clock::step(), Camera::running()), QString("back"));
        shoot("back");
        // Shown above the editor while the photo is accepted.
        UINotification::Show("A banner is no part of the photo");
        pass(0.3);
        press("OK");
        QTRY_VERIFY((Clock::step(), !photo.isNull()));
        QCOMPARE(photo.size(), QSize(1080, 1080));
        QVERIFY(upright(photo));
        // Looks along a row near the upper edge, inside the red quarter that ends at x = 540. A
        // banner in the photo would show up here.
        for (int x = 10; x < 500; x += 10)
            QVERIFY(like(photo.pixel(x, 20), Qt::red));

        // Gives the first sheet time to go before the next is asked for.
        pass(0.1);
        ask();
        QTRY_VERIFY((Clock::step(), find("Switch")));
        press("Switch");
        shoot("front");
        press("OK");
        QTRY_VERIFY((Clock::step(), !photo.isNull()));
        // Also fails for a mirrored photo, because green would then be to the left of red.
        QVERIFY(upright(photo));
    }

    void thePictureIsAsHighAsAPhoneHeldSideways()
    {
        Screen::describe("2436x1125@458");
        ask();
        pass(0.5);
        const auto pictures = Stage::root()->componentsBelow<AspectRatioFitter>();
        QVERIFY(!pictures.isEmpty());
        // The screen is 2436 wide and 1125 high, so the height limits the square.
        QCOMPARE(pictures.first()->node()->size(), QSizeF(1125, 1125));
        press("Cancel");
        pass(0.5);
        // Turns the screen upright again for the tests that follow.
        Screen::describe("1125x2436@458");
    }

    // The sheet reports that the camera is in use or not allowed. The user solves the problem outside of the
    // app, and the camera starts when they return.
    void goesOnOnceThereIsACamera()
    {
        // Pausing and resuming the device is what the app notices when the user leaves it and
        // returns.
        const auto comeBack = [] {
            Device::setPaused(true);
            Device::setPaused(false);
            QTRY_VERIFY((Clock::step(), find("Shot")->interactable()));
        };
        const QString connect = "請連接上相機";
        pass(0.1);
        // A failed check returns from the function at once. The guard sets the camera free even
        // then, so the next tests can use it.
        const auto restore = qScopeGuard([] { StandIn::busy = false; });
        StandIn::busy = true;
        ask();
        QTRY_VERIFY((Clock::step(), seen(connect)));
        StandIn::busy = false;
        comeBack();
        QVERIFY(!seen(connect));
        press("Cancel");
        pass(0.5);

        // The same once more with refused access: the sheet opens, but there is nothing to shoot
        // with until access is granted and the user comes back.
        Camera::access().decide(Access::Refused);
        ask();
        pass(0.5);
        QVERIFY(!find("Shot")->interactable());
        Camera::access().decide(Access::Granted);
        comeBack();
        press("Cancel");
        pass(0.5);
    }

    void aPhotoThatIsReadTooLateDoesNotReplaceTheNextOne()
    {
        const QTemporaryDir folder;
        const QString slow = folder.filePath("slow"), next = folder.filePath("next.png");
        const QImage small = scene().copy(0, 0, 100, 100);
        QVERIFY(small.save(next));
        const QByteArray content = Welmar::Utility::ToJPG(scene());
        const qsizetype half = content.size() / 2;
        // Reading from a named pipe waits until the other side has written and closed it, which
        // makes a file whose reading takes as long as the test wants.
        QCOMPARE(mkfifo(qPrintable(slow), 0600), 0);
        QFile pipe(slow);
        // Opened for reading too, so that this doesn't wait for a reader. Unbuffered, so that the
        // bytes are in the pipe as soon as they are written.
        QVERIFY(pipe.open(QFile::ReadWrite | QFile::Unbuffered));
        pipe.write(content.first(half)); // the rest only follows when the next photo is shown
        pass(0.1);
        ask();
        for (const QString &path : {slow, next}) {
            StandIn::picked = path;
            press("Library");
            QCoreApplication::processEvents();
        }
        // The editor with its OK button appears once the second file has been read, while the
        // first still waits for its other half.
        QTRY_VERIFY((Clock::step(), find("OK")));
        pipe.write(content.sliced(half));
        // Closing lets the reader reach the end of the file.
        pipe.close();
        // Waits for the reader and then handles the queued events, so that a late result has
        // arrived before OK is pressed. Otherwise the check below could pass just by being early.
        QThreadPool::globalInstance()->waitForDone();
        QCoreApplication::processEvents();
        Clock::step();
        press("OK");
        QTRY_VERIFY((Clock::step(), !photo.isNull()));
        // The small picture is 100 x 100, and the slow one 1080 x 1920, so the size tells which of
        // them was accepted.
        QCOMPARE(photo.size(), small.size());
        StandIn::picked.reset();
    }

    void cameraScreenReturnsTheWholePicture()
    {
        pass(0.1);
        VYCamera::Load([this](const QImage &taken) { photo = taken; });
        // Ignored, because the first camera is still open. Its callback fails the test if it is
        // ever called.
        VYCamera::Load([](const QImage &) { QFAIL("A second camera must not open"); });
        photo = {};
        shoot("back");
        press("OK");
        QTRY_VERIFY((Clock::step(), !photo.isNull()));
        // Unlike the sheet, this screen doesn't cut out the square.
        QCOMPARE(photo.size(), QSize(1080, 1920));
        QVERIFY(upright(photo));
        pass(0.5);
        QVERIFY(!Stage::root()->child("VYCamera"));
    }
};

QTEST_MAIN(tst_PhotoSheet)
#include "tst_PhotoSheet.moc"
