#pragma once

#include "platform/camera/Camera.h"

class QVideoSink;

// A camera that sends its frames to a sink until this object is destroyed.
class CameraSource {
public:
    virtual ~CameraSource() = default;
};

// The real cameras of the device.
class DeviceCameras {
public:
    static Task ask(); // asks the user for permission
    static QList<Camera::Device> list();
    static void watch(const std::function<void()> &changed);
    static std::unique_ptr<CameraSource> start(int index, QSize wanted, QVideoSink *sink,
                                               std::function<void()> failed);
};
