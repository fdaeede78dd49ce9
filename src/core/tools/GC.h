#pragma once

namespace Tovrin::Utility {

// Asks for a collection. At the next frame the memory that nothing uses any more is given back, once for all
// who asked.
void GC();

} // namespace Tovrin::Utility
