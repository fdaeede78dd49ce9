#include "platform/rect/TableLayoutGroup.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Letters.h"
#include "platform/rect/Layout.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

void TableLayoutGroup::arrange(Axis axis)
{
    if (axis == Axis::X) {
        shareWidth();
    } else {                                // heights, after all widths are final
        constexpr double leastValue = 0.75; // a single long word doesn't make all values tiny
        shareLetters(cells(LayoutElement::Label), 0);
        shareLetters(cells(LayoutElement::Value), leastValue);
    }
    VerticalLayoutGroup::arrange(axis);
}

static void collect(const Node *row, LayoutElement::Cell kind, QList<Node *> &cells)
{
    for (Node *part : row->children()) {
        const LayoutState &state = part->layoutState();
        if (!part->active() ||
            dynamic_cast<const TableLayoutGroup *>(state.group)) // a nested table has its own columns
            continue;
        if (!state.element || state.element->cell() == LayoutElement::None)
            collect(part, kind, cells);
        else if (state.element->cell() == kind)
            cells << part;
    }
}

QList<Node *> TableLayoutGroup::cells(LayoutElement::Cell kind) const
{
    QList<Node *> cells;
    collect(node(), kind, cells);
    return cells;
}

static double widestWord(const QList<Node *> &labels)
{
    double widest = 0;
    for (const Node *cell : labels)
        widest = std::max(widest, Graphics::label(cell)->widestWord());
    return widest;
}

// Returns how much of `width` a label can take without breaking a word of its value. The longest word of all
// labels, which `word` caches, always keeps its room.
static double besideValue(Node *cell, double width, double room, const QList<Node *> &labels, double &word)
{
    Node *row = cell->parentNode();
    for (Node *other : row->children()) {
        const LayoutState &state = other->layoutState();
        if (!state.takesPart() || !state.element || state.element->cell() != LayoutElement::Value)
            continue;
        const Label *value = Graphics::label(other);
        if (value->wrapMode() == Label::NoWrap)
            break;
        const double both = room - row->layoutState().group->wish(Axis::X, Wish::Minimum) +
                            Layout::wish(cell, Axis::X, Wish::Minimum);
        if (width + value->widestLine() <= both)
            break;
        if (word == 0)
            word = widestWord(labels);
        return std::min(width, std::max(both - value->widestWord(), word));
    }
    return width;
}

// A row that is too narrow has its label above its field, where it needs no column.
static bool standsAbove(const Node *label, double room)
{
    const auto *row = dynamic_cast<const LineLayoutGroup *>(label->parentNode()->layoutState().group);
    return row && room < row->leastWidth();
}

void TableLayoutGroup::shareWidth() const
{
    constexpr double most = 0.36, mostForWord = 0.5; // widest label column, as fractions of the row
    const double room = node()->width() - paddings(Axis::X);
    QList<Node *> labels = cells(LayoutElement::Label);
    labels.removeIf([room](const Node *label) { return standsAbove(label, room); });
    double least = 0, wanted = 0;
    for (Node *cell : labels) {
        const Label *label = Graphics::label(cell);
        const double line = label->widestLine();
        least = std::max(least, cell->layoutState().element->leastWidth());
        wanted = std::max(wanted, line <= room * most ? line : label->widestWord());
    }
    double width = std::min(wanted, room * mostForWord), word = 0;
    for (auto cell = labels.begin(); cell != labels.end() && width > least; ++cell)
        width = besideValue(*cell, width, room, labels, word);
    width = std::max(width, least);
    for (Node *cell : labels) {
        if (!cell->layoutState().element->setColumnWidth(width))
            continue;
        for (Node *node : {cell, cell->parentNode()}) { // they are laid out later in the same pass
            node->layoutState().known = 0;
            node->layoutState().due |= LayoutState::dueBit(Axis::X) | LayoutState::dueBit(Axis::Y);
        }
    }
}

void TableLayoutGroup::shareLetters(const QList<Node *> &cells, double least)
{
    std::vector<Letters::Place> places;
    for (const Node *cell : cells)
        places.push_back({Graphics::label(cell), cell->width()});
    Letters::share(places, least);
}
