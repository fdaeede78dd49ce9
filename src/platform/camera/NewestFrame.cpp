#include "platform/camera/NewestFrame.h"

#include <QCoreApplication>
#include <QThreadPool>
#include <QtMultimedia/QVideoFrame>
#include <QtMultimedia/QVideoSink>

#include <mutex>

struct NewestFrame::State : std::enable_shared_from_this<State> {
    Work work;
    QMetaObject::Connection connection;
    std::mutex mutex; // protects the next two members
    QVideoFrame waiting;
    bool working = false;
    bool ended = false; // only used by the main thread

    void offer(const QVideoFrame &frame)
    {
        const std::lock_guard lock(mutex);
        waiting = frame;
        if (!std::exchange(working, true))
            threads().start([self = shared_from_this()] { self->run(); });
    }

    void run()
    {
        for (QVideoFrame frame = next(); frame.isValid(); frame = next()) {
            QMetaObject::invokeMethod(
                qApp,
                [self = shared_from_this(), result = work(frame)] {
                    if (!self->ended && result)
                        result();
                },
                Qt::QueuedConnection);
        }
    }

    QVideoFrame next()
    {
        const std::lock_guard lock(mutex);
        working = waiting.isValid();
        return std::exchange(waiting, {});
    }

    // A separate pool, or loading photos would delay the live picture.
    static QThreadPool &threads()
    {
        static QThreadPool threads;
        static const bool ready = [] {
            // By default Qt converts frames with the graphics chip, which is only allowed on the main thread.
            QCoreApplication::setAttribute(Qt::AA_ForceRasterWidgets);
            threads.setMaxThreadCount(2);
            threads.setExpiryTimeout(-1);
            qAddPostRoutine([] { State::threads().waitForDone(); }); // the threads post their results to it
            return true;
        }();
        Q_UNUSED(ready)
        return threads;
    }
};

NewestFrame::NewestFrame(QVideoSink *sink, Work work) : m_state(std::make_shared<State>())
{
    m_state->work = std::move(work);
    m_state->connection = QObject::connect(
        sink, &QVideoSink::videoFrameChanged, sink,
        [state = m_state](const QVideoFrame &frame) { state->offer(frame); }, Qt::DirectConnection);
}

NewestFrame::~NewestFrame()
{
    QObject::disconnect(m_state->connection);
    m_state->ended = true;
}
