#pragma once

#include "platform/tree/Axis.h"

#include <QtGlobal>

class Node;

// Lays out once a frame what was marked at the nodes: widths first, then heights.
//
// Every node's wishes are measured once and kept until they are marked. The pass goes down from the topmost
// mark, and only where something is due.
class Layout {
public:
    static void rebuildNow(Node *node); // for the few who must read a size at once
    static double wish(Node *node, Axis axis, Wish kind);
    static double preferredWidth(Node *node) { return wish(node, Axis::X, Wish::Preferred); }
    static double preferredHeight(Node *node) { return wish(node, Axis::Y, Wish::Preferred); }
    static bool due();
    static quint64 passes(); // how often anything was laid out
};
