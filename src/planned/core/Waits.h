#pragma once

#include "platform/time/Tasks.h"

#include <QPointer>
#include <QThread>

namespace Tovrin::Utility {

inline Task WaitThread(QPointer<QThread> thread)
{
    while (thread && thread->isRunning())
        co_await nextFrame();
}

// Runs a task, including nested ones, to its end without waiting.
inline void RunCoroutine(Task task) { Tasks::runToEnd(std::move(task)); }

} // namespace Tovrin::Utility
