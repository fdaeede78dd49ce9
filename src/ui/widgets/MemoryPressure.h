#pragma once

namespace Tovrin::Utility {

// While it is above 0, the 3D viewer loads nothing. The viewer counts it down, and the warning ends at 0.
int MemoryPressured();
void SetMemoryPressured(int value);

// Handles the device's notification of low memory.
void OnLowMemory();

} // namespace Tovrin::Utility
