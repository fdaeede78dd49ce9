#include <QtTest> // must be first: moc fails if a file begins with <coroutine>

#include "OwnNamespaces.h"
#include "platform/camera/Camera.h"
#include "platform/device/Device.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

static bool s_hasOwnFolders = false;

// The cameras of the device. Qt 6.4 finds them through a plugin of GStreamer, SimulatedCameras.cpp, and newer
// versions in the folder /dev, with CameraDriver.cpp.
class tst_DeviceCameras : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder{"/tmp/cameras"}; // $TMPDIR may be below /dev, which this test replaces

    QString cameras() const { return m_folder.filePath("cameras/"); }
    void connectCamera(const QString &name) const
    {
        const QByteArray path = QFile::encodeName(cameras() + name);
        QCOMPARE(mkfifo(path, 0600), 0);
        QVERIFY(open(path, O_RDWR | O_CLOEXEC) >= 0); // otherwise Qt would wait for a writer
    }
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
        if (!s_hasOwnFolders)
            QSKIP("This system doesn't allow folders of its own.");
        QVERIFY(QDir().mkpath(cameras()));
        connectCamera("video-back");
        QVERIFY(QFile(cameras() + "null").open(QFile::WriteOnly));
        const QByteArray folder = QFile::encodeName(cameras());
        QCOMPARE(mount("/dev/null", folder + "null", nullptr, MS_BIND, nullptr), 0);
        QCOMPARE(mount(folder, "/dev", nullptr, MS_BIND | MS_REC, nullptr), 0);
        qputenv("CAMERAS", cameras().toUtf8());
        qputenv("GST_PLUGIN_PATH", (QCoreApplication::applicationDirPath() + "/gstreamer").toUtf8());
        qputenv("GST_REGISTRY", m_folder.filePath("registry").toUtf8());
    }

    void cleanupTestCase()
    {
        if (!s_hasOwnFolders)
            return; // QtTest also calls this function if the test is skipped
        umount2("/dev", MNT_DETACH);
        umount2(QFile::encodeName(cameras() + "null"), MNT_DETACH);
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
        QCOMPARE(names(), QStringList("video-back"));
        int changes = 0;
        const int listener = Camera::onDevicesChanged().add([&] { ++changes; });
        connectCamera("video-front");
        QTRY_VERIFY(changes > 0);
        QTRY_COMPARE(names(), QStringList({"video-back", "video-front"}));
        QVERIFY(works(1));
        Camera::onDevicesChanged().remove(listener);

        Camera camera;
        bool hasFailed = false;
        camera.onFail.add([&] { hasFailed = true; });
        QTRY_VERIFY(!camera.picture().isNull());
        QVERIFY(QFile::remove(cameras() + "video-back"));
        QTRY_VERIFY_WITH_TIMEOUT(hasFailed, 30'000);
        connectCamera("video-back");
        QTRY_VERIFY(works(0));
    }
};

static int runWithOwnFolders(int argc, char **argv)
{
    s_hasOwnFolders = enterOwnNamespaces();
    return runTest<tst_DeviceCameras, QGuiApplication>(argc, argv);
}

static const TestProgram deviceCameras("tst_DeviceCameras", runWithOwnFolders);
#include "tst_DeviceCameras.moc"
