#include "rect/LineLayoutGroup.h"

#include "rect/Fitter.h"
#include "rect/Layout.h"
#include "tree/Node.h"

bool LineLayoutGroup::sizes(Node *child, Axis axis) const
{
    if (!(axis == Axis::X ? m_controlWidth : m_controlHeight))
        return false;
    const Fitter *fitter = child->layoutState().fitter;
    return !fitter || !fitter->size(axis);
}

double LineLayoutGroup::ownSize(Node *child, Axis axis) const
{
    const Fitter *fitter = child->layoutState().fitter;
    return (fitter ? fitter->size(axis) : std::nullopt).value_or(child->sizeAlong(axis));
}

double LineLayoutGroup::childWish(Node *child, Axis axis, Wish kind) const
{
    if (sizes(child, axis))
        return Layout::wish(child, axis, kind);
    return kind == Wish::Flexible ? 0 : ownSize(child, axis);
}

double LineLayoutGroup::weight(Node *child, Axis axis) const
{
    const bool expand = axis == Axis::X ? m_expandWidth : m_expandHeight;
    return std::max(expand ? 1.0 : 0.0, childWish(child, axis, Wish::Flexible));
}

double LineLayoutGroup::wish(Axis axis, Wish kind) const
{
    const QList<Node *> children = laidOut();
    double size = 0;
    for (Node *child : children) {
        const double one = childWish(child, axis, kind);
        size = axis == m_line ? size + one : std::max(size, one);
    }
    if (kind == Wish::Flexible)
        return size;
    if (axis == m_line && !children.isEmpty())
        size += m_spacing * double(children.size() - 1);
    return size + paddings(axis);
}

void LineLayoutGroup::arrange(Axis axis)
{
    if (axis == m_line)
        arrangeAlong(axis);
    else
        arrangeAcross(axis);
}

void LineLayoutGroup::arrangeAlong(Axis axis)
{
    const QList<Node *> children = laidOut();
    if (children.isEmpty())
        return;
    const double room = roomOf(axis) - m_spacing * double(children.size() - 1);

    // First everybody's wishes.
    struct Share {
        double minimum, preferred, flexible;
    };
    std::vector<Share> shares;
    shares.reserve(size_t(children.size()));
    Share all{};
    for (Node *child : children) {
        const Share share{childWish(child, axis, Wish::Minimum), childWish(child, axis, Wish::Preferred),
                          weight(child, axis)};
        all.minimum += share.minimum;
        all.preferred += share.preferred;
        all.flexible += share.flexible;
        shares.push_back(share);
    }

    // Too little room takes the same part of what each could do without; too much goes to the flexible ones.
    const double spare = all.preferred - all.minimum;
    const double kept = spare > 0 ? std::clamp((room - all.minimum) / spare, 0.0, 1.0) : 1;
    const double surplus = std::max(0.0, room - all.preferred);
    const double extra = all.flexible > 0 ? surplus / all.flexible : 0;
    double begin = before(axis) + (all.flexible > 0 ? 0 : surplus * aligned(axis));

    for (int i = 0; i < children.size(); ++i) {
        const Share &share = shares[size_t(i)];
        const double size = share.minimum + (share.preferred - share.minimum) * kept + share.flexible * extra;
        put(children[i], axis, begin, size);
        begin += size + m_spacing;
    }
}

void LineLayoutGroup::arrangeAcross(Axis axis)
{
    const double room = roomOf(axis);
    for (Node *child : laidOut()) {
        const bool fills = weight(child, axis) > 0;
        const double size = std::max(childWish(child, axis, Wish::Minimum),
                                     fills ? room : std::min(room, childWish(child, axis, Wish::Preferred)));
        put(child, axis, before(axis) + (room - size) * aligned(axis), size);
    }
}

double LineLayoutGroup::roomOf(Axis axis) const
{
    return (axis == Axis::X ? node()->width() : node()->height()) - paddings(axis);
}

void LineLayoutGroup::put(Node *child, Axis axis, double begin, double room)
{
    if (sizes(child, axis)) {
        child->setSpan(axis, begin, room);
        return;
    }
    const double size = ownSize(child, axis);
    child->setSpan(axis, begin + (room - size) * aligned(axis), size);
}
