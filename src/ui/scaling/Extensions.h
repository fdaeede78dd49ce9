#pragma once

#include <optional>

// Sizes are designed in points of the reference phone, which has three pixels per point. Converted to pixels,
// they keep their physical size on every screen and are scaled by the user's setting (`Global_FixScale`).
// With `FixScale` they also grow by `PercentPerInch` for each inch that the screen is larger than the
// reference.
class Extensions {
public:
    static float ToPixel(float Point, bool FixScale = false, std::optional<float> PercentPerInch = {},
                         bool Global_FixScale = true);
    static double ToPixel(double Point, bool FixScale = false, std::optional<float> PercentPerInch = {},
                          bool Global_FixScale = true);
    static int ToPixel(int Point, bool FixScale = false, std::optional<float> PercentPerInch = {},
                       bool Global_FixScale = true); // rounded down
    static float ToPoint(float Pixel);
};
