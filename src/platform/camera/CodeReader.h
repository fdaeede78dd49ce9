#pragma once

#include "platform/camera/Camera.h"

// Reads the QR codes that its camera sees. It pauses whenever the camera is ready, and reads while it is
// asked to.
class CodeReader {
public:
    enum Status { Starting, Paused, Scanning };
    using Told = std::function<void(const QString &text)>;

    CodeReader();
    ~CodeReader();

    Camera camera;
    Status status() const { return m_status; }
    Event<> onStatusChanged;

    void scan(Told told); // again and again, also the same code
    void stop();          // nothing is told afterwards

private:
    void setStatus(Status status);

    Status m_status = Starting;
    std::unique_ptr<NewestFrame> m_search;
};
