#pragma once

#include "platform/camera/CameraSource.h"

class QVideoFrame;

// Takes the place of the device's cameras and photos for whoever tries the app without them. Development
// builds alone set it, through the inspector. Its frames enter the same sink as those of a real camera, and
// as a phone delivers them: the back camera lies on its side, the front one too, but the other way.
class StandIn {
public:
    static inline QList<Camera::Device> devices{{"back", false}, {"front", true}};
    static inline bool busy = false; // another program holds them

    static inline std::optional<QString> picked; // the photo that the user picks next; empty: they cancel

    static void hold(const QImage &picture);    // before the lens
    static QImage label(const QString &text);   // a printed one, on a wall
    static bool active() { return s_active; }   // something was held before it
    static void activate() { s_active = true; } // with an empty wall

    static std::unique_ptr<CameraSource> start(int device, QVideoSink *sink, std::function<void()> failed);
    static QVideoFrame frame(const QImage &seen, bool front);

private:
    static inline bool s_active = false;
};
