#include <QtTest> // must be first: moc fails if a file begins with <coroutine>

#include "platform/camera/Camera.h"
#include "platform/device/Device.h"

#include <unistd.h>

// The cameras of the device, which a plugin of GStreamer simulates.
class tst_DeviceCameras : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;

    QString cameras() const { return m_folder.filePath("cameras/"); }
    void connectCamera(const QString &name) const { QVERIFY(QFile(cameras() + name).open(QFile::WriteOnly)); }
    static QStringList names()
    {
        QStringList names;
        for (const Camera::Device &device : Camera::devices())
            names << device.name;
        return names;
    }
    static bool works(int device)
    {
        const Camera camera(device);
        return QTest::qWaitFor([&] { return !camera.picture().isNull(); });
    }

private slots:
    void initTestCase()
    {
        QVERIFY(QDir().mkpath(cameras()));
        connectCamera("back");
        qputenv("CAMERAS", cameras().toUtf8());
        qputenv("GST_PLUGIN_PATH", (QCoreApplication::applicationDirPath() + "/gstreamer").toUtf8());
        qputenv("GST_REGISTRY", m_folder.filePath("registry").toUtf8());
    }

    void canBeClosedAtAnyMoment()
    {
        alarm(120); // ends the test if a camera waits forever
        for (int round = 0; round < 40; ++round) {
            const Camera camera;
            QTest::qWait(60);
            Device::setPaused(true);
            Device::setPaused(false);
            QTest::qWait(60);
        }
        alarm(0);
        QVERIFY(works(0));
    }

    void areConnectedAndUnplugged()
    {
        QCOMPARE(names(), QStringList("back"));
        int changes = 0;
        const int listener = Camera::onDevicesChanged().add([&] { ++changes; });
        connectCamera("front");
        QTRY_VERIFY(changes > 0);
        QTRY_COMPARE(names(), QStringList({"back", "front"}));
        QVERIFY(works(1));
        Camera::onDevicesChanged().remove(listener);

        Camera camera;
        bool hasFailed = false;
        camera.onFail.add([&] { hasFailed = true; });
        QTRY_VERIFY(!camera.picture().isNull());
        QVERIFY(QFile::remove(cameras() + "back"));
        QTRY_VERIFY_WITH_TIMEOUT(hasFailed, 30'000);
        connectCamera("back");
        QTRY_VERIFY(works(0));
    }
};

QTEST_MAIN(tst_DeviceCameras)
#include "tst_DeviceCameras.moc"
