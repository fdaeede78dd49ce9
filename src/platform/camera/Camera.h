#pragma once

#include "platform/camera/Access.h"
#include "platform/time/Event.h"

#include <QImage>
#include <QTimer>

class CameraSource;
class NewestFrame;
class QVideoSink;

// A camera of the device. It runs as long as this lives, except while the app is in the background. Its
// pictures are upright, and writing in them can be read.
class Camera {
public:
    struct Device {
        QString name;
        bool front = false; // it looks at the user
    };
    static QList<Device> devices();
    static Access &access();
    static QString running(); // the name of the one that runs; null if none does

    explicit Camera(int device = 0, QSize wanted = {1920, 1080});
    ~Camera();
    Q_DISABLE_COPY_MOVE(Camera)

    const QImage &picture() const { return m_picture; } // the newest; null until it is ready
    Event<> onPicture;
    Event<> onReady; // after each start, with its first picture
    Event<> onFail;  // it can't be started: another program may hold it

    QVideoSink *sink() const { return m_sink.get(); } // into which its frames come as they are

    // The smallest of the sizes that is as large as wanted, else the largest; -1 if there is none.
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
    int m_pause = 0; // its listener
};
