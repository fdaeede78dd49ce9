/*
 * Passes radius and border to the node in pixels, the border rounded to whole ones.
 */
#include "ui/scaling/Outline.h"

#include "platform/tree/Graphics.h"

void Outline::Redraw()
{
    if (enabled())
        Graphics::setOutline(node(), double(toPixel(Radius)), std::round(double(toPixel(Border))));
}
