#pragma once

#include "platform/time/Clock.h"
#include "platform/time/Task.h"
#include "storage/sync/FrameTime.h"

// What many tasks together may give to the databases in one frame: `co_await FrameShare::turn();`
class FrameShare {
public:
    static Task turn()
    {
        while (s_frame == Clock::frame() && s_time.isOver())
            co_await nextFrame();
        if (s_frame != Clock::frame()) {
            s_frame = Clock::frame();
            s_time = {};
        }
    }

private:
    static inline quint64 s_frame = 0;
    static inline FrameTime s_time;
};
