#pragma once

#include "platform/tree/Axis.h"

#include <QPointer>
#include <QQuickItem>

class Fitter;
class LayoutElement;
class LayoutGroup;

// What the layout keeps with each node, and the marks that tell it where something is due. A mark climbs as
// long as a group above asks for the node's wishes.
class LayoutState {
public:
    explicit LayoutState(QQuickItem *node) : m_node(node) {}

    void mark(Axis from = Axis::X); // the node's children or what it wishes for changed
    void markAbove();               // the group above has to place its children anew
    void resized(bool inWidth);

    bool takesPart() const { return active && !ignored; } // when a group stands above
    bool placedByGroup() const { return above && above->group && takesPart(); }

    static std::vector<QPointer<QQuickItem>> takeQueue(); // the nodes at which a pass has to begin
    static bool queueEmpty();

    LayoutGroup *group = nullptr; // these three while they are enabled
    LayoutElement *element = nullptr;
    Fitter *fitter = nullptr;
    LayoutState *above = nullptr; // of the parent

    double wishes[2][3];
    quint8 known = 0; // a bit for each wish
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
