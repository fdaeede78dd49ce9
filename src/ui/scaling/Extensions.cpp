/*
 * Converts between points and pixels. The base is the ratio of the screen's density to the
 * reference density, multiplied by a factor for larger screens and one for the user's setting.
 */
#include "ui/scaling/Extensions.h"

#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Setting.h"

#include <cmath>

static float largerScreen(bool FixScale, std::optional<float> PercentPerInch)
{
    const float diagonal = IOSDevices::DiagonalInch();
    // Screens up to a tenth of an inch larger than the reference count as equal. Beyond that, 2
    // inches more at 6 percent per inch give a factor of 1.12.
    if (!FixScale || diagonal <= Setting::DiagonalInch + 0.1f)
        return 1;
    const float percent = PercentPerInch.value_or(Setting::PERCENT_PER_INCH);
    return (diagonal - Setting::DiagonalInch) * percent * 0.01f + 1;
}

static float user(bool Global_FixScale) { return Global_FixScale ? float(IOSDevices::PPIScale()) / 100 : 1; }

float Extensions::ToPixel(float Point, bool FixScale, std::optional<float> PercentPerInch,
                          bool Global_FixScale)
{
    const float base = Point / Setting::PPI * IOSDevices::PPI() * Setting::SCALE_FACTOR;
    return largerScreen(FixScale, PercentPerInch) * base * user(Global_FixScale);
}

double Extensions::ToPixel(double Point, bool FixScale, std::optional<float> PercentPerInch,
                           bool Global_FixScale)
{
    const double base = Point / Setting::PPI * double(IOSDevices::PPI()) * Setting::SCALE_FACTOR;
    return double(largerScreen(FixScale, PercentPerInch)) * base * double(user(Global_FixScale));
}

int Extensions::ToPixel(int Point, bool FixScale, std::optional<float> PercentPerInch, bool Global_FixScale)
{
    // Rounds towards negative infinity, so -1.5 becomes -2.
    return int(std::floor(ToPixel(float(Point), FixScale, PercentPerInch, Global_FixScale)));
}

float Extensions::ToPoint(float Pixel)
{
    // Reverts only the base conversion. The other two factors stay in the result: at a user scale
    // of 150 %, 10 points converted to pixels and back are 15.
    return Pixel / (IOSDevices::PPI() * Setting::SCALE_FACTOR) * Setting::PPI;
}
