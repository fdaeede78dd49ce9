#pragma once

#include <QImage>

#include <functional>

namespace Tovrin::Utility {

// Scales pictures in place, on all processors at once, while the caller waits. The result has 32 bits a
// pixel.
class TextureScale {
public:
    using Done = std::function<void(bool)>; // called with false before the work and with true after it

    static void ThreadedScale(QImage &texture, int newWidth, int newHeight, bool useBilinear,
                              const Done &done = {});
    static void Point(QImage &texture, int width, int height, const Done &done = {});
    static void Bilinear(QImage &texture, int width, int height, const Done &done = {});
};

} // namespace Tovrin::Utility
