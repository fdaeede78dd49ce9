#include "rect/ContentSizeFitter.h"

#include "rect/Layout.h"
#include "tree/Node.h"

void ContentSizeFitter::setFitWidth(bool fit)
{
    m_fitWidth = fit;
    markChanged();
}

void ContentSizeFitter::setFitHeight(bool fit)
{
    m_fitHeight = fit;
    markChanged();
}

std::optional<double> ContentSizeFitter::size(Axis axis) const
{
    if (!(axis == Axis::X ? m_fitWidth : m_fitHeight))
        return {};
    return Layout::wish(node(), axis, Wish::Preferred);
}
