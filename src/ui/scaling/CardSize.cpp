/*
 * Limits a card to its parent: MostWidth in whole pixels across, the preferred height of its
 * content down, and no value without a parent.
 */
#include "ui/scaling/CardSize.h"

#include "platform/rect/Layout.h"
#include "platform/tree/Node.h"
#include "ui/scaling/Extensions.h"

std::optional<double> CardSize::size(Axis axis) const
{
    const Node *parent = node()->parentNode();
    if (!parent)
        return {};
    if (axis == Axis::X)
        return std::min(parent->width(), std::round(double(Extensions::ToPixel(MostWidth))));
    return std::min(parent->height(), Layout::preferredHeight(node()));
}
