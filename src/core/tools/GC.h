#pragma once

namespace Tovrin::Utility {

// Frees unused caches and memory in the next frame. Several calls within a frame count as one.
void GC();

} // namespace Tovrin::Utility
