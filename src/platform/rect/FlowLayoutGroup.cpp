/*
 * Breaks children into lines with a single routine, walk, which serves both measuring and placing.
 * The wish for a height runs it without placing anything, while arrange runs it once per axis and
 * uses that axis of each rectangle. Both therefore agree on the line breaks as long as the width
 * stays the same.
 */
#include "platform/rect/FlowLayoutGroup.h"

#include "platform/rect/Fitter.h"
#include "platform/tree/Node.h"

static double sizeOf(Node *child, Axis axis)
{
    const Fitter *fitter = child->layoutState().fitter;
    return (fitter ? fitter->size(axis) : std::nullopt).value_or(child->sizeAlong(axis));
}

double FlowLayoutGroup::walk(const std::function<void(Node *, QRectF)> &tell) const
{
    const double room = node()->width() - paddings(Axis::X);
    double x = 0, y = 0, lineHeight = 0;
    for (Node *child : laidOut()) {
        const double width = std::min(sizeOf(child, Axis::X), room), height = sizeOf(child, Axis::Y);
        // The first child of a line stays there even if it fills the room. With a room of 100 and
        // a spacing of 10, children of 60 and 40 need 110, so the second one wraps.
        if (x > 0 && x + width > room) {
            x = 0;
            y += lineHeight + m_spacing.y();
            lineHeight = 0;
        }
        tell(child, {x, y, width, height});
        x += width + m_spacing.x();
        lineHeight = std::max(lineHeight, height);
    }
    return y + lineHeight;
}

double FlowLayoutGroup::wish(Axis axis, Wish kind) const
{
    if (kind == Wish::Flexible)
        return 0;
    double size = 0;
    // A minimum width stays at the paddings alone, because children can wrap.
    if (axis == Axis::Y)
        size = walk([](Node *, QRectF) {});
    else if (kind == Wish::Preferred)
        for (Node *child : laidOut())
            size += (size > 0 ? m_spacing.x() : 0) + sizeOf(child, axis);
    return size + paddings(axis);
}

void FlowLayoutGroup::arrange(Axis axis)
{
    walk([this, axis](Node *child, QRectF place) {
        if (axis == Axis::X)
            child->setSpan(axis, before(axis) + place.x(), place.width());
        else
            child->setSpan(axis, before(axis) + place.y(), place.height());
    });
}
