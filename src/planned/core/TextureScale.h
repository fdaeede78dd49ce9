#pragma once

#include <QImage>

#include <functional>

namespace Tovrin::Utility {

// Scales pictures in place. It uses all processor cores and blocks the caller. The result has 32 bits per
// pixel.
class TextureScale {
public:
    using Done = std::function<void(bool)>; // called with false before scaling and with true afterwards

    static void ThreadedScale(QImage &texture, int newWidth, int newHeight, bool useBilinear,
                              const Done &done = {});
    static void Point(QImage &texture, int width, int height, const Done &done = {});
    static void Bilinear(QImage &texture, int width, int height, const Done &done = {});
};

} // namespace Tovrin::Utility
