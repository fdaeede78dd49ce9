/*
 * Lays out children along one line and aligns them across it. The line's direction is settled in
 * the width pass, and the height pass then relies on it, so widths must be arranged first. Sizes
 * come from childWish, which asks the layout for children that the group controls and otherwise
 * takes the size they already have. Both arranging methods hand each child a slot through put,
 * which decides whether the child fills it or is only aligned in it.
 */
#include "platform/rect/LineLayoutGroup.h"

#include "platform/graphics/Label.h"
#include "platform/rect/Fitter.h"
#include "platform/rect/Layout.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

#include <numeric>

// Its words only break if they don't fit otherwise.
static bool keepsWords(Node *child)
{
    const LayoutElement *element = child->layoutState().element;
    return element && element->keepsWords();
}

// A fitter that controls the axis takes precedence over the group.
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

// A child that the group doesn't size reports the same minimum and preferred size, so it has
// nothing to give when the others shrink.
double LineLayoutGroup::childWish(Node *child, Axis axis, Wish kind) const
{
    if (sizes(child, axis))
        return Layout::wish(child, axis, kind);
    return kind == Wish::Flexible ? 0 : ownSize(child, axis);
}

double LineLayoutGroup::weight(Node *child, Axis axis) const
{
    const bool expand = axis == Axis::X ? m_expandWidth : m_expandHeight;
    // Expanding raises each weight to at least 1, but larger weights still get more.
    return std::max(expand ? 1.0 : 0.0, childWish(child, axis, Wish::Flexible));
}

double LineLayoutGroup::wish(Axis axis, Wish kind) const
{
    const QList<Node *> children = laidOut();
    double size = 0;
    for (Node *child : children) {
        const double one = childWish(child, axis, kind);
        // Sizes add up along the line, and the largest one counts across it.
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
    if (axis == Axis::X && (m_leastWidth > 0 || m_mostLines > 0))
        arrangeWidths();
    else if (axis == m_line)
        arrangeAlong(axis);
    else
        arrangeAcross(axis);
}

// Tries the row first, because the number of lines in its text depends on the width that the row
// gives it. If the row fails, arrangeAcross replaces these widths with those of a column.
void LineLayoutGroup::arrangeWidths()
{
    const bool wasColumn = isColumn();
    // Starts again from the width each time, so a column can become a row again when there is
    // room.
    m_line = node()->width() < m_leastWidth ? Axis::Y : Axis::X;
    if (!isColumn())
        arrangeAlong(Axis::X);
    if (!isColumn() && leavesTooLittle())
        m_line = Axis::Y;
    if (isColumn())
        arrangeAcross(Axis::X);
    // Compared at the end, so that a row which was only tried emits nothing.
    if (isColumn() != wasColumn)
        emit isColumnChanged();
}

bool LineLayoutGroup::leavesTooLittle() const
{
    const QList<Node *> children = laidOut();
    Label *text = m_mostLines > 0 && !children.isEmpty() ? Graphics::label(children.first()) : nullptr;
    const auto hasWidth = [](const Node *child) { return child->width() > 0; };
    const bool isTitle = text && !text->text().contains('\n'); // not a caption above its value
    // If nothing beside the text takes up width, a column would give it no more room.
    if (!isTitle || std::none_of(children.begin() + 1, children.end(), hasWidth))
        return false;
    text->settle();
    return text->lineCount() > m_mostLines;
}

void LineLayoutGroup::arrangeAlong(Axis axis)
{
    const QList<Node *> children = laidOut();
    const auto ofEach = [&](auto &&ask) {
        std::vector<double> values(size_t(children.size()));
        std::ranges::transform(children, values.begin(), ask);
        return values;
    };
    const auto wishes = [&](Wish kind) {
        return ofEach([&](Node *child) { return childWish(child, axis, kind); });
    };
    const auto sum = [](const std::vector<double> &values) {
        return std::accumulate(values.begin(), values.end(), 0.0);
    };

    std::vector<double> sizes = wishes(Wish::Preferred);
    const double preferred = sum(sizes);
    // The room that remains after all preferred sizes and gaps, negative if they don't fit.
    const double left = roomOf(axis) - m_spacing * (double(sizes.size()) - 1) - preferred;
    double begin = before(axis);
    if (left < 0) { // all shrink by the same part of what they have above their minimum
        const std::vector<double> least = wishes(Wish::Minimum);
        const double spare = preferred - sum(least);
        // Preferred sizes of 100 and 60 with minimums of 60 and 40 in a room of 130 lack 30 of 60
        // spare pixels. Each child gives up half of its spare part, which leaves 80 and 50.
        const double part = spare > 0 ? std::min(1.0, -left / spare) : 0;
        for (size_t i = 0; i < sizes.size(); ++i)
            sizes[i] -= (sizes[i] - least[i]) * part;
        // In a room of 90, the same children still lack 10 at their minimums. If both keep their
        // words, they give up 6 and 4. If none does, the line runs past the room.
        if (const double missing = -left - spare;
            missing > 0) { // below the minimum, only elements that keep their words shrink, in proportion
            const std::vector<double> words = ofEach(
                [&](Node *child) { return keepsWords(child) ? childWish(child, axis, Wish::Minimum) : 0; });
            const double all = sum(words);
            for (size_t i = 0; i < sizes.size() && all > 0; ++i)
                sizes[i] -= missing * words[i] / all;
        }
    } else if (left > 0) { // flexible children share the rest by weight
        const std::vector<double> weights = ofEach([&](Node *child) { return weight(child, axis); });
        const double all = sum(weights);
        for (size_t i = 0; i < sizes.size() && all > 0; ++i)
            sizes[i] += left * weights[i] / all;
        // Without any weight the rest stays empty, and the alignment moves the whole line.
        if (all == 0)
            begin += left * aligned(axis);
    }
    for (size_t i = 0; i < sizes.size(); ++i) {
        put(children[qsizetype(i)], axis, begin, sizes[i]);
        begin += sizes[i] + m_spacing;
    }
}

void LineLayoutGroup::arrangeAcross(Axis axis)
{
    const double room = roomOf(axis);
    for (Node *child : laidOut()) {
        // A group with a leastWidth stretches its children to the full width once it is a column.
        const bool fills = weight(child, axis) > 0 || (m_leastWidth > 0 && axis == Axis::X);
        const double least = childWish(child, axis, Wish::Minimum);
        // A minimum may exceed the room, but not for children that keep their words: with a
        // minimum of 120 in a room of 100 they get 100, others 120.
        const double size = std::max(axis == Axis::X && keepsWords(child) ? std::min(least, room) : least,
                                     fills ? room : std::min(room, childWish(child, axis, Wish::Preferred)));
        put(child, axis, before(axis) + (room - size) * aligned(axis), size);
    }
}

double LineLayoutGroup::roomOf(Axis axis) const
{
    return (axis == Axis::X ? node()->width() : node()->height()) - paddings(axis);
}

// The slot can be larger than a child that keeps its own size, for example when expanding shares
// out the rest. Such a child is aligned within the slot.
void LineLayoutGroup::put(Node *child, Axis axis, double begin, double room)
{
    if (sizes(child, axis)) {
        child->setSpan(axis, begin, room);
        return;
    }
    const double size = ownSize(child, axis);
    child->setSpan(axis, begin + (room - size) * aligned(axis), size);
}
