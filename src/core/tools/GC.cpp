#include "core/tools/GC.h"

#include "core/tools/TaskHost.h"
#include "platform/Memory.h"

static bool DoGC = false;

void Tovrin::Utility::GC()
{
    if (std::exchange(DoGC, true))
        return;
    static Subscription listener; // a permanent listener would keep the clock awake
    listener = TaskHost::Instance()->_Frame.subscribe([] {
        listener = {};
        DoGC = false;
        Memory::collect();
    });
}
