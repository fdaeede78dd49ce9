#pragma once

#include "platform/camera/Camera.h"

// Reads QR codes in the pictures of a camera, between scan() and stop(). Each time the camera starts, reading
// is paused until scan() is called.
class CodeReader {
public:
    enum Status { Starting, Paused, Scanning };
    using Told = std::function<void(const QStringList &texts)>;

    CodeReader();
    ~CodeReader();

    Camera camera;
    Status status() const { return m_status; }
    Event<> onStatusChanged;

    void scan(Told told); // calls `told` with all codes of a picture, repeatedly for the same ones
    void stop();          // no callback follows

private:
    void setStatus(Status status);

    Status m_status = Starting;
    std::unique_ptr<NewestFrame> m_search;
};
