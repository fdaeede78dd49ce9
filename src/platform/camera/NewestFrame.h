#pragma once

#include <functional>
#include <memory>

class QVideoFrame;
class QVideoSink;

// Processes the frames of a sink in a background thread, one at a time. Frames that arrive meanwhile are
// dropped, except for the newest one.
class NewestFrame {
public:
    // The function that the work returns is called on the main thread, unless this object has been destroyed.
    using Work = std::function<std::function<void()>(const QVideoFrame &)>;

    NewestFrame(QVideoSink *sink, Work work);
    ~NewestFrame();
    NewestFrame(const NewestFrame &) = delete;
    NewestFrame &operator=(const NewestFrame &) = delete;

private:
    struct State;
    std::shared_ptr<State> m_state;
};
