#pragma once

#include "platform/camera/Camera.h"

class QVideoSink;

// A camera that runs as long as this lives, and sends its frames into a sink.
class CameraSource {
public:
    virtual ~CameraSource() = default;
};

// Those of the device.
class DeviceCameras {
public:
    static Task ask(); // the user, whether the app may have them
    static QList<Camera::Device> list();
    static std::unique_ptr<CameraSource> start(int index, QSize wanted, QVideoSink *sink,
                                               std::function<void()> failed);
};
