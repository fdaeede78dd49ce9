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
    std::vector<double> sizes(size_t(children.size()));
    const auto each = [&](auto &&call) {
        double sum = 0;
        for (size_t i = 0; i < sizes.size(); ++i)
            sum += call(children[qsizetype(i)], sizes[i]);
        return sum;
    };

    const double preferred =
        each([&](Node *child, double &size) { return size = childWish(child, axis, Wish::Preferred); });
    const double left = roomOf(axis) - m_spacing * (double(children.size()) - 1) - preferred;
    double begin = before(axis);
    if (left < 0) { // all do without the same part of what they could spare
        const double minimum =
            each([&](Node *child, double &) { return childWish(child, axis, Wish::Minimum); });
        const double part = preferred > minimum ? std::min(1.0, -left / (preferred - minimum)) : 0;
        each([&](Node *child, double &size) {
            return size -= (size - childWish(child, axis, Wish::Minimum)) * part;
        });
    } else if (left > 0) { // the flexible ones share it by weight
        const double weights = each([&](Node *child, double &) { return weight(child, axis); });
        if (weights > 0)
            each([&](Node *child, double &size) { return size += left * weight(child, axis) / weights; });
        else
            begin += left * aligned(axis);
    }
    each([&](Node *child, double size) {
        put(child, axis, begin, size);
        return begin += size + m_spacing;
    });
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
