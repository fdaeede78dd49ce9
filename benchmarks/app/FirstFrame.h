#pragma once

#include <QQuickWindow>

#include <chrono>
#include <cstdio>
#include <unistd.h>

// Seconds on a clock that is the same for all processes.
inline double sharedTime()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Prints the time at which the window has shown its first complete frame, and ends the process.
template<class Complete> void endWithFirstFrame(QQuickWindow *window, Complete isComplete)
{
    static bool isDrawn = false;
    const auto look = [isComplete] { isDrawn = isDrawn || isComplete(); };
    const auto end = [] {
        if (!isDrawn)
            return;
        std::printf("%.6f\n", sharedTime());
        std::fflush(stdout);
        _exit(0);
    };
    QObject::connect(window, &QQuickWindow::afterSynchronizing, window, look, Qt::DirectConnection);
    QObject::connect(window, &QQuickWindow::frameSwapped, window, end, Qt::DirectConnection);
}
