#pragma once

#include "rect/Axis.h"

#include <QtGlobal>

class Node;
class QQuickItem;

// Lays out once a frame what was marked: widths first, then heights.
//
// Every node's wishes are measured once and kept until they are marked. A mark climbs as long as a group
// above asks for the node's wishes; the pass goes down from there, and only where something is due.
class Layout {
public:
    static void mark(Node *node, Axis from = Axis::X); // its children or what it wishes for changed
    static void rebuildNow(Node *node);                // for the few who must read a size at once
    static double wish(Node *node, Axis axis, Wish kind);
    static double preferredWidth(Node *node) { return wish(node, Axis::X, Wish::Preferred); }
    static double preferredHeight(Node *node) { return wish(node, Axis::Y, Wish::Preferred); }
    static quint64 passes(); // how often anything was laid out

    // For the clock.
    static void run();
    static bool due();

    // For nodes.
    static void markAbove(Node *node); // the group above has to place its children anew
    static void resized(Node *node, bool inWidth);
    static bool placedByGroup(Node *node);
    static void watch(QQuickItem *graphic); // a text that changes marks its node
    static void unwatch(QQuickItem *graphic);
};
