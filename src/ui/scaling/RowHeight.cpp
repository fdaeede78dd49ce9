/*
 * Yields the larger of the rounded minimum and the content's preferred height, and no value for
 * the width.
 */
#include "ui/scaling/RowHeight.h"

#include "platform/rect/Layout.h"
#include "ui/scaling/Extensions.h"

std::optional<double> RowHeight::size(Axis axis) const
{
    if (axis == Axis::X)
        return {};
    return std::max(std::round(double(Extensions::ToPixel(Least))), Layout::preferredHeight(node()));
}
