/*
 * Derives a node's width or height from its other side or from its parent's size, with the ratio
 * as width divided by height. An axis without a result isn't controlled.
 */
#include "platform/rect/AspectRatioFitter.h"

#include "platform/tree/Node.h"

void AspectRatioFitter::setAspectMode(Mode mode)
{
    m_mode = mode;
    markChanged();
}

void AspectRatioFitter::setAspectRatio(double ratio)
{
    m_ratio = ratio;
    markChanged();
}

std::optional<double> AspectRatioFitter::size(Axis axis) const
{
    const QSizeF own = node()->size();
    if (m_ratio <= 0 || m_mode == None)
        return {};
    if (m_mode == WidthControlsHeight)
        return axis == Axis::Y ? std::optional(own.width() / m_ratio) : std::nullopt;
    if (m_mode == HeightControlsWidth)
        return axis == Axis::X ? std::optional(own.height() * m_ratio) : std::nullopt;
    if (!node()->parentNode())
        return {};
    const QSizeF outer = node()->parentNode()->size();
    // With a ratio of 1 in a parent of 200 by 100, the comparison is false. FitInParent thus goes
    // by height and gives 100 by 100, while the remaining mode goes by width and gives 200 by 200,
    // which covers the parent.
    const bool byWidth = (outer.width() < outer.height() * m_ratio) == (m_mode == FitInParent);
    const QSizeF size = byWidth ? QSizeF(outer.width(), outer.width() / m_ratio)
                                : QSizeF(outer.height() * m_ratio, outer.height());
    return axis == Axis::X ? size.width() : size.height();
}

void AspectRatioFitter::onRectChange()
{
    for (const Axis axis : {Axis::X, Axis::Y}) {
        if (const auto wanted = size(axis); wanted && *wanted != node()->sizeAlong(axis))
            markChanged();
    }
}
