/*
 * Tests Camera and CodeReader with frames from StandIn. A test gives StandIn a picture or marks
 * the camera as busy, creates a camera or reader, and lets the event loop run until a picture, a
 * status, a failure or a text arrives. StandIn's state is static and outlives a test, so init()
 * resets it before each one.
 */
#include <QtTest> // must be first: moc fails if a file begins with <coroutine>

#include "platform/camera/CodeReader.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Device.h"

#include <QPainter>

// Cameras and code scanning. A stand-in provides the frames of a phone's camera.
class tst_Camera : public QObject {
    Q_OBJECT

private slots:
    void init()
    {
        StandIn::hold({});
        StandIn::busy = false;
    }

    void sizeNearestToTheOneAskedFor()
    {
        const QList<QSize> sizes{{640, 480}, {3840, 2160}, {1920, 1080}, {1280, 720}};
        // The result is an index into the list, here that of 1920 x 1080. A request beyond all
        // sizes gives the largest one, and an empty list gives -1.
        QCOMPARE(Camera::nearest(sizes, {1920, 1080}), 2);
        QCOMPARE(Camera::nearest(sizes, {1080, 1080}), 2);
        QCOMPARE(Camera::nearest(sizes, {8000, 6000}), 1);
        QCOMPARE(Camera::nearest({}, {1920, 1080}), -1);
    }

    void picturesAreUpright_data()
    {
        QTest::addColumn<int>("device");
        QTest::newRow("back") << 0;
        QTest::newRow("front") << 1;
    }
    void picturesAreUpright()
    {
        QFETCH(const int, device);
        const QList<QColor> corners{Qt::red, Qt::green, Qt::blue, Qt::white};
        // Four quarters of 540 x 960, from the top left: red, green, blue, white. As each has its
        // own colour, a rotated or mirrored picture fails. For i = 3, the quarter starts at (540,
        // 960).
        QImage held(1080, 1920, QImage::Format_RGB32);
        {
            // The block ends the painter before the image is handed over.
            QPainter painter(&held);
            for (int i = 0; i < corners.size(); ++i)
                painter.fillRect(i % 2 * 540, i / 2 * 960, 540, 960, corners[i]);
        }
        StandIn::hold(held);
        const Camera camera(device);
        QTRY_VERIFY(!camera.picture().isNull());
        QCOMPARE(camera.picture().size(), held.size());
        for (int i = 0; i < corners.size(); ++i) {
            // The middle of each quarter, for i = 3 the point (810, 1440), far from edges that
            // scaling may blur.
            const QColor seen = camera.picture().pixelColor(270 + i % 2 * 540, 480 + i / 2 * 960);
            // Colours may change a little on their way through the camera, by up to 12 per
            // channel.
            const auto far = [&](int a, int b) { return std::abs(a - b) > 12; };
            QVERIFY2(!far(seen.red(), corners[i].red()) && !far(seen.green(), corners[i].green()) &&
                         !far(seen.blue(), corners[i].blue()),
                     qPrintable(QString("%1: %2").arg(i).arg(seen.name())));
        }
    }

    void stopsWhileTheAppIsInTheBackground()
    {
        CodeReader reader;
        int paused = 0;
        reader.onStatusChanged.add([&] { paused += reader.status() == CodeReader::Paused; });
        QTRY_COMPARE(paused, 1);
        QCOMPARE(Camera::running(), "back");
        Device::setPaused(true);
        // No event loop runs since setPaused(), so the camera must stop and drop its picture
        // within that call.
        QVERIFY(Camera::running().isNull());
        QVERIFY(reader.camera.picture().isNull());
        Device::setPaused(false);
        QTRY_COMPARE(paused, 2);
    }

    void failsIfAnotherProgramUsesTheCamera()
    {
        StandIn::busy = true;
        Camera camera;
        int failed = 0;
        camera.onFail.add([&] { ++failed; });
        QTRY_COMPARE(failed, 1);
        QVERIFY(Camera::running().isNull());
    }

    void goesOnAfterTheAppWasStalled()
    {
        Camera camera;
        int pictures = 0;
        bool hasFailed = false;
        camera.onFail.add([&] { hasFailed = true; });
        camera.onPicture.add([&] {
            // Blocks the main thread for 6 seconds at the tenth picture. The test passes if an
            // eleventh one arrives without a failure.
            if (++pictures == 10) // the first ones take long, so that the next one may already be waiting
                QThread::sleep(6);
        });
        QTRY_VERIFY_WITH_TIMEOUT(hasFailed || pictures > 10, 30'000);
        QVERIFY(!hasFailed);
    }

    void noCodeIsReportedAfterStop()
    {
        StandIn::hold(StandIn::label("5,27,E"));
        CodeReader reader;
        QStringList told;
        QTRY_COMPARE(reader.status(), CodeReader::Paused);
        reader.scan([&](const QStringList &texts) {
            told << texts;
            // Stops from within the callback, while the label stays in view. The 200 ms below give
            // a second report time to show up.
            reader.stop();
        });
        QTRY_COMPARE(told.size(), 1);
        QTest::qWait(200);
        QCOMPARE(told, QStringList("5,27,E"));
    }
};

QTEST_MAIN(tst_Camera)
#include "tst_Camera.moc"
