/*
 * Converts a font size from points to pixels and sets it on the node's text, together with the
 * smallest size to which fitting may shrink it.
 */
#include "ui/scaling/Dinosaur.h"

#include "platform/tree/Graphics.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/Selected.h"

void Dinosaur::Set(const Values &values)
{
    FontSize = values.FontSize.value_or(FontSize);
    MinSize = values.MinSize.value_or(MinSize);
    MaxSize = values.MaxSize.value_or(MaxSize);
    Redraw();
}

int Dinosaur::Get(GetEnum value) const { return selected(value, {FontSize, MinSize, MaxSize}); }

void Dinosaur::Redraw()
{
    if (!enabled())
        return;
    const bool fits = Graphics::fitsText(node());
    const int points = fits ? MaxSize : FontSize;
    Graphics::setFontSize(node(), pixels(points), fits && MinSize ? pixels(MinSize) : smallest(points));
}

// For letters of 50 pixels without the user's scales, the limit is 43 (85 % is 42.5, rounded up).
// If the scales enlarge them to 75, it is 50.
int Dinosaur::smallest(int points) const
{
    constexpr float part = 0.85f;
    const float normal = Extensions::ToPixel(float(points), FixScale, PercentPerInch, false);
    return int(std::ceil(float(pixels(points)) > normal ? normal : part * normal));
}

int Dinosaur::pixels(int points) const
{
    float size = float(toPixel(points));
    // The mean of the scaled and the unscaled size: 60 and 40 pixels give 50. The text scale is
    // applied in full afterwards.
    if (m_growsHalf)
        size = (size + Extensions::ToPixel(float(points), FixScale, PercentPerInch, false)) / 2;
    return int(std::rint(float(IOSDevices::TextScale()) / 100 * size));
}
