/*
 * Answers with the cached preferred size of its node on each axis that is switched on, and marks
 * the node whenever a switch is set.
 */
#include "platform/rect/ContentSizeFitter.h"

#include "platform/rect/Layout.h"
#include "platform/tree/Node.h"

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
