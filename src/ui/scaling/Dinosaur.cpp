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
    const int usual = int(std::rint(Extensions::ToPixel(float(MaxSize), FixScale, PercentPerInch, false)));
    if (Graphics::fitsText(node()))
        Graphics::setFontSize(node(), pixels(MaxSize), MinSize ? pixels(MinSize) : usual);
    else
        Graphics::setFontSize(node(), pixels(FontSize));
}

int Dinosaur::pixels(int points) const
{
    return int(std::rint(float(IOSDevices::TextScale()) / 100 * float(toPixel(points))));
}
