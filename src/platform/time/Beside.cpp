/*
 * Runs work on the global thread pool while a task waits: the pool thread executes it, then posts
 * to the application's thread, which sets the flag and wakes the clock.
 */
#include "platform/time/Beside.h"

#include "platform/time/Clock.h"

#include <QCoreApplication>
#include <QThreadPool>

#include <future>

Task beside(std::function<void()> work)
{
    auto packed = std::make_shared<std::packaged_task<void()>>(std::move(work));
    std::future<void> result = packed->get_future();
    const auto done = std::make_shared<bool>();
    QThreadPool::globalInstance()->start([done, packed = std::move(packed)]() mutable {
        (*packed)();
        packed.reset(); // release what the work captured before the task resumes
        QMetaObject::invokeMethod(qApp, [done] {
            *done = true;
            Clock::wake();
        });
    });
    co_await ended(done);
    // Rethrows here what the work threw.
    result.get();
}
