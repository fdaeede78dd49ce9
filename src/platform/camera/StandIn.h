#pragma once

#include "platform/camera/CameraSource.h"

class QVideoFrame;

// Replaces the device's cameras and photos in development builds, controlled through the inspector. Its
// frames go to the same sink as those of a real camera and are rotated as on a phone: by 90 degrees, and in
// the other direction for the front camera.
class StandIn {
public:
    static inline QList<Camera::Device> devices{{"back", false}, {"front", true}};
    static inline bool busy = false; // simulates that another program uses the cameras

    // What the photo library returns next; empty if the user cancels.
    static inline std::optional<QString> picked;

    static void hold(const QImage &picture);    // shows the picture to the cameras
    static QImage label(const QString &text);   // a picture of a printed QR code on a wall
    static bool active() { return s_active; }   // hold() or activate() was called
    static void activate() { s_active = true; } // shows an empty wall

    static std::unique_ptr<CameraSource> start(int device, QVideoSink *sink, std::function<void()> failed);
    static QVideoFrame frame(const QImage &seen, bool front);

private:
    static inline bool s_active = false;
};
