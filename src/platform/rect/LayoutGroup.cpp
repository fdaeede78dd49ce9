/*
 * Registers the enabled group with its node and gives derived groups the list of children to place
 * and the alignment as a fraction.
 */
#include "platform/rect/LayoutGroup.h"

#include "platform/tree/Node.h"

void LayoutGroup::onEnable()
{
    node()->layoutState().group = this;
    markChanged();
}

void LayoutGroup::onDisable()
{
    // Must come before the group is unregistered, because markChanged ignores a group that isn't
    // registered.
    markChanged();
    if (node()->layoutState().group == this)
        node()->layoutState().group = nullptr;
}

void LayoutGroup::markChanged()
{
    if (node() && node()->layoutState().group == this)
        node()->layoutState().mark();
}

QList<Node *> LayoutGroup::laidOut() const
{
    QList<Node *> children;
    children.reserve(node()->children().size());
    for (Node *child : node()->children()) {
        if (child->layoutState().takesPart())
            children << child;
    }
    return children;
}

double LayoutGroup::aligned(Axis axis) const
{
    // MiddleRight is 5, which gives 2 / 2 = 1 across and 1 / 2 = 0.5 down.
    return (axis == Axis::X ? int(m_alignment) % 3 : int(m_alignment) / 3) / 2.0;
}
