#include "core/tools/GC.h"

#include "core/tools/TaskHost.h"
#include "platform/Memory.h"

static bool DoGC = false;

void Tovrin::Utility::GC()
{
    if (std::exchange(DoGC, true))
        return;
    static Event<>::Id listener; // only while a collection is due, or the clock would never sleep
    listener = TaskHost::Instance()->_Frame.add([] {
        TaskHost::Instance()->_Frame.remove(listener);
        DoGC = false;
        Memory::collect();
    });
}
