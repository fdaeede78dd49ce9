#pragma once

namespace Tovrin::Utility {

// Above 0 the 3D viewer loads nothing new. Its loaders count down; at 0 the warning ends.
int MemoryPressured();
void SetMemoryPressured(int value);

// What the app does when the device says that memory is low.
void OnLowMemory();

} // namespace Tovrin::Utility
