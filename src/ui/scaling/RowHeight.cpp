#include "scaling/RowHeight.h"

#include "rect/Layout.h"
#include "scaling/Extensions.h"

std::optional<double> RowHeight::size(Axis axis) const
{
    if (axis == Axis::X)
        return {};
    return std::max(std::round(double(Extensions::ToPixel(Least))), Layout::preferredHeight(node()));
}
