// All that needs a real camera.
#include "platform/camera/CameraSource.h"

#include <QtMultimedia/QCamera>
#include <QtMultimedia/QCameraDevice>
#include <QtMultimedia/QMediaCaptureSession>
#include <QtMultimedia/QMediaDevices>

namespace {

class RunningCamera : public CameraSource {
public:
    RunningCamera(const QCameraDevice &device, QSize wanted, QVideoSink *sink, std::function<void()> failed)
        : m_camera(device)
    {
        QObject::connect(&m_camera, &QCamera::errorOccurred, &m_camera, std::move(failed),
                         Qt::QueuedConnection);
        const QList<QCameraFormat> formats = device.videoFormats();
        QList<QSize> sizes;
        for (const QCameraFormat &format : formats)
            sizes << format.resolution();
        if (const int nearest = Camera::nearest(sizes, wanted); nearest >= 0)
            m_camera.setCameraFormat(formats[nearest]);
        m_session.setCamera(&m_camera);
        m_session.setVideoSink(sink);
        m_camera.start();
    }

private:
    QMediaCaptureSession m_session;
    QCamera m_camera;
};

} // namespace

QList<Camera::Device> DeviceCameras::list()
{
    QList<Camera::Device> devices;
    for (const QCameraDevice &device : QMediaDevices::videoInputs())
        devices << Camera::Device{device.description(), device.position() == QCameraDevice::FrontFace};
    return devices;
}

std::unique_ptr<CameraSource> DeviceCameras::start(int index, QSize wanted, QVideoSink *sink,
                                                   std::function<void()> failed)
{
    return std::make_unique<RunningCamera>(QMediaDevices::videoInputs().value(index), wanted, sink,
                                           std::move(failed));
}
