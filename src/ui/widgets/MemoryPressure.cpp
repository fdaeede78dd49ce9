/*
 * Holds the pressure value and ties the blinking overlay to it. Low memory starts the blinking,
 * and setting the value to 0 or less collects garbage and stops it.
 */
#include "ui/widgets/MemoryPressure.h"

#include "core/tools/GC.h"
#include "platform/Memory.h"
#include "platform/tree/Scenes.h"
#include "ui/widgets/LowMemoryWarning.h"
#include "ui/widgets/Warning.h"

static int pressure = 0;

static Warning *warning()
{
    const LowMemoryWarning *overlay = LowMemoryWarning::Instance();
    return overlay ? overlay->Warning() : nullptr;
}

int Tovrin::Utility::MemoryPressured() { return pressure; }

void Tovrin::Utility::SetMemoryPressured(int value)
{
    pressure = std::max(value, 0);
    if (pressure > 0)
        return;
    GC();
    if (warning())
        warning()->StopAnim();
}

void Tovrin::Utility::OnLowMemory()
{
    constexpr int threeTimes = 6; // half-cycles
    const bool inViewer = Scenes::active().toLower() == "arscene";
    if (inViewer)
        SetMemoryPressured(500);
    // In the viewer it blinks until the pressure is back at 0. Elsewhere the pressure isn't
    // raised, so the blinking has to end by itself.
    if (warning())
        warning()->PlayAnim(inViewer ? -1 : threeTimes);
    if (inViewer)
        Memory::collect();
}
