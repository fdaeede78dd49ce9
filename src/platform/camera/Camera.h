#pragma once

#include "platform/camera/Access.h"
#include "platform/time/Event.h"

#include <QImage>
#include <QTimer>

class CameraSource;
class NewestFrame;
class QVideoSink;

// A running camera of the device. It stops with this object, and pauses while the app is in the background.
// Its pictures are upright and not mirrored.
class Camera {
public:
    struct Device {
        QString name;
        bool front = false; // faces the user
    };
    static QList<Device> devices();
    static Event<> &onDevicesChanged(); // a camera was connected or unplugged
    static Access &access();
    static QString running(); // the name of the running camera; null if there is none

    explicit Camera(int device = 0, QSize wanted = {1920, 1080});
    ~Camera();
    Q_DISABLE_COPY_MOVE(Camera)

    const QImage &picture() const { return m_picture; } // the newest; null until it is ready
    Event<> onPicture;
    Event<> onReady; // with the first picture after each start
    Event<> onFail;  // it doesn't send pictures, for example because another program uses it

    QVideoSink *sink() const { return m_sink.get(); } // receives the original frames

    // The index of the smallest size that is at least as large as `wanted`, or of the largest one. -1 if the
    // list is empty.
    static int nearest(const QList<QSize> &sizes, QSize wanted);

private:
    void start();
    void stop();
    void take(const QImage &picture);
    void fail();

    int m_device;
    QSize m_wanted;
    std::unique_ptr<QVideoSink> m_sink;
    std::unique_ptr<CameraSource> m_source;
    std::unique_ptr<NewestFrame> m_newest;
    QImage m_picture;
    QTimer m_patience;
    int m_waited = 0; // seconds since the last picture
    Subscription m_pause;
};
