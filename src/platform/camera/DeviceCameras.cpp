// The only source that needs a real camera.
#include "platform/camera/CameraSource.h"

#include "platform/time/Beside.h"

#include <QCoreApplication>
#include <QtMultimedia/QCamera>
#include <QtMultimedia/QCameraDevice>
#include <QtMultimedia/QMediaCaptureSession>
#include <QtMultimedia/QMediaDevices>
#include <QtMultimedia/QVideoSink>

namespace {

// Qt 6.4 lists a camera twice if it was connected before the app started, and keeps the second entry after it
// was unplugged. Cameras with the same name therefore count as one. The last entry is that of a camera that
// was connected again.
QList<QCameraDevice> connected()
{
    QList<QCameraDevice> cameras;
    for (const QCameraDevice &camera : QMediaDevices::videoInputs()) {
        const auto same = std::ranges::find(cameras, camera.description(), &QCameraDevice::description);
        if (same == cameras.end())
            cameras << camera;
        else
            *same = camera;
    }
    return cameras;
}

class RunningCamera : public CameraSource {
public:
    RunningCamera(const QCameraDevice &device, QSize wanted, QVideoSink *sink, std::function<void()> failed)
        : m_camera(device)
    {
        QObject::connect(&m_camera, &QCamera::errorOccurred, &m_camera, std::move(failed),
                         Qt::QueuedConnection);
        QList<QCameraFormat> formats = device.videoFormats();
        // Webcams list the same size twice, the second time uncompressed with a low frame rate.
        std::ranges::stable_sort(formats, std::greater(), &QCameraFormat::maxFrameRate);
        QList<QSize> sizes;
        for (const QCameraFormat &format : formats)
            sizes << format.resolution();
        if (const int nearest = Camera::nearest(sizes, wanted); nearest >= 0)
            m_camera.setCameraFormat(formats[nearest]);
        // The camera runs as soon as the session has it. Setting the sink afterwards would have to pause it,
        // and it may then stay paused, so that its destructor waits forever.
        m_session.setVideoSink(sink);
        m_session.setCamera(&m_camera);
        m_camera.start();
    }

private:
    QMediaCaptureSession m_session;
    QCamera m_camera;
};

} // namespace

Task DeviceCameras::ask()
{
    // Creating the first sink loads Qt's media plugins, which takes up to a second.
    co_await beside([] { QVideoSink(); });
    Camera::access().answer(Access::Granted);
}

QList<Camera::Device> DeviceCameras::list()
{
    QList<Camera::Device> devices;
    for (const QCameraDevice &device : connected())
        devices << Camera::Device{device.description(), device.position() == QCameraDevice::FrontFace};
    return devices;
}

void DeviceCameras::watch(const std::function<void()> &changed)
{
    const auto *devices = new QMediaDevices(QCoreApplication::instance());
    QObject::connect(devices, &QMediaDevices::videoInputsChanged, devices, changed);
}

std::unique_ptr<CameraSource> DeviceCameras::start(int index, QSize wanted, QVideoSink *sink,
                                                   std::function<void()> failed)
{
    return std::make_unique<RunningCamera>(connected().value(index), wanted, sink, std::move(failed));
}
