/*
 * Works off the queue of marked nodes in a function registered with the clock. For each node it
 * climbs to the topmost marked ancestor and arranges downwards from there, the widths of the whole
 * branch before the heights. Groups ask for the wishes of their children through Layout::wish,
 * which measures once and then answers from the node's LayoutState until the bit in `known` is
 * cleared. Marks made during a pass enter the queue again and are handled in a further round.
 */
#include "platform/rect/Layout.h"

#include "platform/graphics/TextSize.h"
#include "platform/rect/Fitter.h"
#include "platform/rect/LayoutElement.h"
#include "platform/rect/LayoutGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/CopyOf.h"
#include "platform/tree/Node.h"

#include <private/qquickitem_p.h>

namespace {

constexpr int mostRounds = 16; // fitters that contradict each other would never settle

// Keeps a rebuildNow during a pass from nesting. Its mark stays queued for the loop that is
// already running.
bool running = false;
quint64 passCount = 0;

// Only texts have a size of their own: pictures and shapes adapt to the node.
double textSize(const Node *node, Axis axis)
{
    double size = 0;
    for (QQuickItem *item : QQuickItemPrivate::get(node)->childItems) {
        if (TextSize::isText(item))
            size = std::max(size, axis == Axis::X ? TextSize::width(item) : TextSize::height(item));
    }
    return size;
}

// The width at which no word breaks, but at least `least`.
double widthOfWords(const Node *node, double least)
{
    // Stays negative without a text, so that measure goes on to ask the group.
    double size = -1;
    for (QQuickItem *item : node->graphics()) {
        // A short text needn't reach `least`: with a least of 80, a width of 50 and a widest word
        // of 30, the result is 50.
        if (TextSize::isText(item))
            size = std::max(TextSize::widestWord(item), std::min(least, TextSize::width(item)));
    }
    return size;
}

double measure(Node *node, Axis axis, Wish kind)
{
    const LayoutState &state = node->layoutState();
    // A negative size means no request, and the next source is asked: the element, then the group,
    // then the texts.
    double size = state.element ? state.element->wish(axis, kind) : -1;
    if (axis == Axis::X && kind == Wish::Minimum && state.element && state.element->keepsWords())
        size = widthOfWords(node, size);
    if (size < 0 && state.group)
        size = state.group->wish(axis, kind);
    if (size < 0 && kind == Wish::Preferred)
        size = textSize(node, axis);
    // The preferred size never falls below the minimum. With keepsWords that minimum comes from
    // the words, which the element itself doesn't know.
    if (state.element && kind == Wish::Preferred)
        size = std::max(size, state.element->keepsWords() ? Layout::wish(node, axis, Wish::Minimum)
                                                          : state.element->wish(axis, Wish::Minimum));
    return std::max(0.0, size);
}

void arrange(Node *node, Axis axis)
{
    LayoutState &state = node->layoutState();
    // In a group's place, the group has already applied the fitter's size.
    if (state.fitter && !state.placedByGroup()) {
        if (const auto size = state.fitter->size(axis))
            node->setSizeAlong(axis, *size);
    }
    // Cleared before the group runs, so that a new mark made meanwhile isn't lost.
    state.due &= ~LayoutState::dueBit(axis);
    if (state.group)
        state.group->arrange(axis);
    if (axis == Axis::X)
        state.known &= ~LayoutState::heightWishes; // lines break differently at another width
    for (Node *child : copyOf(node->children())) {
        if (child->layoutState().due & LayoutState::dueBit(axis) && child->active())
            arrange(child, axis);
    }
}

// The highest ancestor that must be laid out as well, because its pass also changes this node.
Node *topOf(Node *node)
{
    Node *top = node;
    while ((node = node->parentNode())) {
        if (node->layoutState().due)
            top = node;
    }
    return top;
}

bool layOut(Node *node)
{
    if (!node->layoutState().due || !node->activeInHierarchy())
        return false;
    for (const Axis axis : {Axis::X, Axis::Y}) {
        if (node->layoutState().due & LayoutState::dueBit(axis))
            arrange(node, axis);
    }
    return true;
}

void run()
{
    if (!Layout::due() || std::exchange(running, true))
        return;
    bool any = false;
    for (int round = 0; Layout::due(); ++round) {
        for (const auto &item : LayoutState::takeQueue()) {
            const Ref<Node> node(static_cast<Node *>(item.data()));
            if (!node)
                continue;
            // Cleared first, so that the node can be queued again during its own layout.
            node->layoutState().queued = false;
            if (!node->layoutState().due)
                continue;
            // The last round only empties the queue, which ends the loop.
            if (round == mostRounds) {
                qWarning().noquote() << "The layout of" << node->objectName() << "contradicts itself";
                continue;
            }
            any |= layOut(topOf(node.get()));
            // The way down from the top skips unmarked and inactive branches, so the node may
            // still be due.
            any |= layOut(node.get());
        }
    }
    // Counts runs that laid out something, not rounds.
    passCount += any;
    running = false;
}

const bool given = Clock::give(Clock::Layouts, {.run = run, .due = Layout::due});

} // namespace

double Layout::wish(Node *node, Axis axis, Wish kind)
{
    LayoutState &state = node->layoutState();
    double &size = state.wishes[int(axis)][int(kind)];
    if (!(state.known & LayoutState::wishBit(axis, kind))) {
        size = measure(node, axis, kind);
        state.known |= LayoutState::wishBit(axis, kind);
    }
    return size;
}

void Layout::rebuildNow(Node *node)
{
    node->layoutState().mark();
    run();
}

quint64 Layout::passes() { return passCount; }

bool Layout::due() { return !LayoutState::queueEmpty(); }
