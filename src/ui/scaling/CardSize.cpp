#include "scaling/CardSize.h"

#include "rect/Layout.h"
#include "scaling/Extensions.h"
#include "tree/Node.h"

std::optional<double> CardSize::size(Axis axis) const
{
    const Node *parent = node()->parentNode();
    if (!parent)
        return {};
    if (axis == Axis::X)
        return std::min(parent->width(), std::round(double(Extensions::ToPixel(MostWidth))));
    return std::min(parent->height(), Layout::preferredHeight(node()));
}
