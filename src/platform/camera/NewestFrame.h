#pragma once

#include <functional>
#include <memory>

class QVideoFrame;
class QVideoSink;

// Works on the frames of a sink beside the main thread, one after the other. While it works, only the newest
// one waits.
class NewestFrame {
public:
    // What the work returns runs on the main thread, unless this object has gone meanwhile.
    using Work = std::function<std::function<void()>(const QVideoFrame &)>;

    NewestFrame(QVideoSink *sink, Work work);
    ~NewestFrame();
    NewestFrame(const NewestFrame &) = delete;
    NewestFrame &operator=(const NewestFrame &) = delete;

private:
    struct State;
    std::shared_ptr<State> m_state;
};
