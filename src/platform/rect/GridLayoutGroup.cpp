/*
 * Computes the position of each cell from its index, with the same extent for the size request and
 * for the alignment of the whole block.
 */
#include "platform/rect/GridLayoutGroup.h"

#include "platform/tree/Node.h"

double GridLayoutGroup::wish(Axis axis, Wish kind) const
{
    if (kind == Wish::Flexible)
        return 0;
    return paddings(axis) + extent(axis, int(laidOut().size()));
}

void GridLayoutGroup::arrange(Axis axis)
{
    const QList<Node *> children = laidOut();
    const int count = int(children.size());
    const double room = (axis == Axis::X ? node()->width() : node()->height()) - paddings(axis);
    const double first = before(axis) + (room - extent(axis, count)) * aligned(axis);
    const double step = cell(axis) + gap(axis);
    // Can't be zero inside the loop, because the loop needs at least one child.
    const int perRow = m_columns > 0 ? m_columns : count;
    for (int i = 0; i < count; ++i)
        children[i]->setSpan(axis, first + step * (axis == Axis::X ? i % perRow : i / perRow), cell(axis));
}

double GridLayoutGroup::extent(Axis axis, int count) const
{
    const int perRow = m_columns > 0 ? std::min(m_columns, count) : count;
    // Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
    const int cells = axis == Axis::X || !perRow ? perRow : (count + perRow - 1) / perRow;
    // The last cell has no gap after it.
    return cells ? cells * (cell(axis) + gap(axis)) - gap(axis) : 0;
}
