/*
 * Runs a camera source and turns its frames into pictures. The sink passes frames to a
 * NewestFrame, whose work prepares them in the background and whose result calls take() on the
 * main thread. A timer watches for missing pictures and leads to fail(). Each pause of the app
 * discards the source, and start() creates a new one.
 */
#include "platform/camera/Camera.h"

#include "platform/camera/CameraSource.h"
#include "platform/camera/NewestFrame.h"
#include "platform/camera/StandIn.h"
#include "platform/device/Device.h"

#include <QtMultimedia/QVideoFrame>
#include <QtMultimedia/QVideoSink>

namespace {

constexpr int patience = 5; // seconds without a picture until onFail

QList<const Camera *> running;

QImage upright(const QVideoFrame &frame)
{
    // Since version 6.8, toImage() doesn't turn the picture.
    const auto turn = QTransform().rotate(int(frame.rotationAngle()));
    QVideoFrame raw = frame; // both share their data
    raw.setRotationAngle(QVideoFrame::Rotation0);
    raw.setMirrored(false); // front cameras deliver mirrored pictures, in which text can't be read
    return raw.toImage().transformed(turn);
}

} // namespace

QList<Camera::Device> Camera::devices()
{
    return StandIn::active() ? StandIn::devices : DeviceCameras::list();
}

Event<> &Camera::onDevicesChanged()
{
    static Event<> event;
    // The comma expression starts the watch once, at the first call.
    static const bool watching = (DeviceCameras::watch([] { event.raise(); }), true);
    Q_UNUSED(watching)
    return event;
}

Access &Camera::access()
{
    static Access access(DeviceCameras::ask);
    return access;
}

QString Camera::running()
{
    // If the index is no longer in the list, value() returns an empty Device, and so a null name.
    return ::running.isEmpty() ? QString() : devices().value(::running.last()->m_device).name;
}

int Camera::nearest(const QList<QSize> &sizes, QSize wanted)
{
    const auto covers = [&](QSize size) {
        return size.width() >= wanted.width() && size.height() >= wanted.height();
    };
    const auto area = [](QSize size) { return qint64(size.width()) * size.height(); };
    int best = -1;
    for (int i = 0; i < sizes.size(); ++i) {
        // A size that covers the wanted one beats one that doesn't. Among covering sizes the
        // smaller area wins, otherwise the larger. With equal areas the earlier entry stays, so
        // callers can sort by preference first. For 1920x1080 wanted among 640x480, 3840x2160 and
        // 1920x1080, best goes from 0 to 1 to 2.
        if (best < 0 || covers(sizes[i]) > covers(sizes[best]) ||
            (covers(sizes[i]) == covers(sizes[best]) &&
             (covers(sizes[i]) ? area(sizes[i]) < area(sizes[best]) : area(sizes[i]) > area(sizes[best]))))
            best = i;
    }
    return best;
}

Camera::Camera(int device, QSize wanted)
    : m_device(device), m_wanted(wanted), m_sink(std::make_unique<QVideoSink>())
{
    // Counts each second, because no pictures arrive either while the app itself is stalled.
    m_patience.callOnTimeout([this] {
        if (++m_waited >= patience)
            fail();
    });
    m_pause = ::Device::onPause().subscribe([this](bool paused) { paused ? stop() : start(); });
    if (!::Device::paused())
        start();
}

Camera::~Camera() { stop(); }

void Camera::start()
{
    if (m_source)
        return;
    // It listens before the source starts, so it can't miss the first frame. The capture runs
    // upright() in the background thread.
    m_newest = std::make_unique<NewestFrame>(m_sink.get(), [this](const QVideoFrame &frame) {
        return [this, picture = upright(frame)] { take(picture); };
    });
    ::running << this;
    ::Device::returnMemorySoon(false);
    m_waited = 0;
    m_patience.start(1000);
    const auto failed = [this] { m_patience.start(0); }; // deferred, as the source is still running
    m_source = StandIn::active() ? StandIn::start(m_device, m_sink.get(), failed)
                                 : DeviceCameras::start(m_device, m_wanted, m_sink.get(), failed);
}

void Camera::stop()
{
    m_patience.stop();
    m_newest.reset();
    m_source.reset();
    m_picture = {};
    // False if the camera was already stopped, as in the destructor after fail(), so the memory is
    // returned once.
    if (::running.removeOne(this) && ::running.isEmpty())
        ::Device::returnMemorySoon();
}

void Camera::take(const QImage &picture)
{
    // stop() clears the picture, so this is true once after each start.
    const bool first = m_picture.isNull();
    m_waited = 0;
    m_picture = picture;
    onPicture.raise();
    if (first)
        onReady.raise();
}

void Camera::fail()
{
    stop();
    onFail.raise();
}
