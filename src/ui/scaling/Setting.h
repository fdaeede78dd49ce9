#pragma once

#include <cmath>

// The reference phone, for which all sizes are designed.
class Setting {
public:
    static constexpr auto DEVICE = "iPhoneX";
    static constexpr int WIDTH = 1125;
    static constexpr int HEIGHT = 2436;
    static constexpr int PPI = 458;
    static constexpr int SCALE_FACTOR = 3; // pixels per point
    static constexpr float PERCENT_PER_INCH = 6;

    static constexpr float WidthInch = float(WIDTH) / PPI;
    static constexpr float HeightInch = float(HEIGHT) / PPI;
    static inline const float DiagonalInch = std::rint(std::hypot(WidthInch, HeightInch) * 100) / 100;
};
