#pragma once

#include "platform/tree/Axis.h"

#include <QPointer>
#include <QQuickItem>

class Fitter;
class LayoutElement;
class LayoutGroup;

// The layout data of a node: its cached size requests, and marks for what must be laid out again. A mark is
// passed on to the ancestors as long as their layout groups depend on the size of the node.
class LayoutState {
public:
    explicit LayoutState(QQuickItem *node) : m_node(node) {}

    void mark(Axis from = Axis::X); // after the node's children or its size requests changed
    void markAbove();               // the parent's layout group must place its children again
    void resized(bool inWidth);

    bool takesPart() const { return active && !ignored; } // the parent's layout group places the node
    bool placedByGroup() const { return above && above->group && takesPart(); }

    static std::vector<QPointer<QQuickItem>> takeQueue(); // the nodes at which a layout pass must begin
    static bool queueEmpty();

    LayoutGroup *group = nullptr; // this and the next two are null while the component is disabled
    LayoutElement *element = nullptr;
    Fitter *fitter = nullptr;
    LayoutState *above = nullptr; // of the parent

    double wishes[2][3];
    quint8 known = 0; // a bit for each cached size request
    quint8 due = 0;   // a bit for each axis
    bool active = true;
    bool queued = false;
    bool ignored = false; // by the group above

    static constexpr quint8 dueBit(Axis axis) { return quint8(1 << int(axis)); }
    static constexpr quint8 wishBit(Axis axis, Wish kind) { return quint8(1 << (int(axis) * 3 + int(kind))); }
    static constexpr quint8 heightWishes = 7 << 3;

private:
    void enqueue();

    QQuickItem *m_node;
};
