#include "rect/Layout.h"

#include "rect/Fitter.h"
#include "rect/LayoutElement.h"
#include "rect/LayoutGroup.h"
#include "time/Clock.h"
#include "tree/Label.h"
#include "tree/Node.h"

#include <QtQuick/private/qquickitem_p.h>
#include <QtQuick/private/qquicktext_p.h>
#include <QtQuick/private/qquicktextedit_p.h>
#include <QtQuick/private/qquicktextinput_p.h>

namespace {

constexpr int mostRounds = 16; // fitters that contradict each other would go on for ever

std::vector<Ref<Node>> queue;
bool running = false;
quint64 passCount = 0;

constexpr quint8 dueBit(Axis axis) { return quint8(1 << int(axis)); }
constexpr quint8 wishBit(Axis axis, Wish kind) { return quint8(1 << (int(axis) * 3 + int(kind))); }
constexpr quint8 heightWishes = 7 << 3;
constexpr quint8 allWishes = 7 | heightWishes;

void enqueue(Node *node)
{
    if (std::exchange(node->layoutState().queued, true))
        return;
    queue.emplace_back(node);
    Clock::wake();
}

bool isText(const QQuickItem *item)
{
    return qobject_cast<const QQuickText *>(item) || qobject_cast<const QQuickTextEdit *>(item) ||
           qobject_cast<const QQuickTextInput *>(item);
}

// A text knows its height from when it was broken into lines; implicitHeight() would break it once more.
double heightOf(QQuickItem *text)
{
    return qobject_cast<QQuickText *>(text) ? QQuickItemPrivate::get(text)->implicitHeight
                                            : text->implicitHeight();
}

// In whole pixels, which keep what follows sharp. Pictures and shapes take the room that they get.
double textSize(const Node *node, Axis axis)
{
    double size = 0;
    for (QQuickItem *item : QQuickItemPrivate::get(node)->childItems) {
        if (auto *label = qobject_cast<Label *>(item))
            label->settle();
        if (isText(item))
            size = std::max(size, axis == Axis::X ? item->implicitWidth() : heightOf(item));
    }
    return std::ceil(size);
}

double measure(Node *node, Axis axis, Wish kind)
{
    const LayoutState &state = node->layoutState();
    double size = state.element ? state.element->wish(axis, kind) : -1;
    if (size < 0 && state.group)
        size = state.group->wish(axis, kind);
    if (size < 0 && kind == Wish::Preferred)
        size = textSize(node, axis);
    const bool hasMinimum = state.element && kind == Wish::Preferred;
    return std::max({0.0, size, hasMinimum ? state.element->wish(axis, Wish::Minimum) : 0});
}

class TextWatch : public QQuickItemChangeListener {
    void itemImplicitWidthChanged(QQuickItem *text) override { mark(text, Axis::X); }
    void itemImplicitHeightChanged(QQuickItem *text) override { mark(text, Axis::Y); }
    static void mark(const QQuickItem *text, Axis from)
    {
        if (const auto *label = qobject_cast<const Label *>(text); label && label->settling())
            return; // nobody has measured it before
        if (auto *node = qobject_cast<Node *>(text->parentItem()))
            Layout::mark(node, from);
    }
};

constexpr auto watched = QQuickItemPrivate::ImplicitWidth | QQuickItemPrivate::ImplicitHeight;

TextWatch *textWatch()
{
    static auto *watch = new TextWatch; // texts that go with the program still know it
    return watch;
}

void arrange(Node *node, Axis axis)
{
    LayoutState &state = node->layoutState();
    if (state.fitter && !Layout::placedByGroup(node)) {
        if (const auto size = state.fitter->size(axis))
            node->setSizeAlong(axis, *size);
    }
    state.due &= ~dueBit(axis);
    if (state.group)
        state.group->arrange(axis);
    if (axis == Axis::X)
        state.known &= ~heightWishes; // texts break anew
    for (Node *child : QList(node->children())) {
        if (child->layoutState().due & dueBit(axis) && child->active())
            arrange(child, axis);
    }
}

// The highest node above that is due too: what it does to this one comes first.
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
        if (node->layoutState().due & dueBit(axis))
            arrange(node, axis);
    }
    return true;
}

} // namespace

void Layout::mark(Node *node, Axis from)
{
    Node *top = nullptr;
    for (;;) {
        LayoutState &state = node->layoutState();
        state.known &= ~(from == Axis::X ? allWishes : heightWishes);
        if (state.group || state.fitter) {
            state.due |= from == Axis::X ? dueBit(Axis::X) | dueBit(Axis::Y) : dueBit(Axis::Y);
            top = node;
        }
        if (!placedByGroup(node))
            break;
        node = node->parentNode();
    }
    if (top)
        enqueue(top);
}

void Layout::markAbove(Node *node)
{
    Node *parent = node->parentNode();
    if (parent && parent->layoutState().group)
        mark(parent);
}

bool Layout::placedByGroup(Node *node)
{
    Node *parent = node->parentNode();
    return parent && parent->layoutState().group && node->takesPart();
}

void Layout::resized(Node *node, bool inWidth)
{
    LayoutState &state = node->layoutState();
    if (inWidth)
        state.known &= ~heightWishes;
    if (!state.group)
        return;
    state.due |= inWidth ? dueBit(Axis::X) | dueBit(Axis::Y) : dueBit(Axis::Y);
    enqueue(node);
}

double Layout::wish(Node *node, Axis axis, Wish kind)
{
    LayoutState &state = node->layoutState();
    double &size = state.wishes[int(axis)][int(kind)];
    if (!(state.known & wishBit(axis, kind))) {
        size = measure(node, axis, kind);
        state.known |= wishBit(axis, kind);
    }
    return size;
}

void Layout::run()
{
    if (queue.empty() || std::exchange(running, true))
        return;
    bool any = false;
    for (int round = 0; !queue.empty(); ++round) {
        for (const auto &node : std::exchange(queue, {})) {
            if (!node)
                continue;
            node->layoutState().queued = false;
            if (!node->layoutState().due)
                continue;
            if (round == mostRounds) {
                qWarning().noquote() << "The layout of" << node->objectName() << "contradicts itself";
                continue;
            }
            any |= layOut(topOf(node.get()));
            any |= layOut(node.get());
        }
    }
    passCount += any;
    running = false;
}

void Layout::rebuildNow(Node *node)
{
    mark(node);
    run();
}

quint64 Layout::passes() { return passCount; }

bool Layout::due() { return !queue.empty(); }

void Layout::watch(QQuickItem *graphic)
{
    if (isText(graphic))
        QQuickItemPrivate::get(graphic)->addItemChangeListener(textWatch(), watched);
}

void Layout::unwatch(QQuickItem *graphic)
{
    if (isText(graphic))
        QQuickItemPrivate::get(graphic)->removeItemChangeListener(textWatch(), watched);
}
