#pragma once

#include "platform/tree/Axis.h"

#include <QtGlobal>

class Node;

// Lays out all marked nodes once a frame, first their widths, then their heights.
//
// The size requests of a node are cached until the node is marked. A pass starts at the topmost marked node
// and skips branches without a mark.
class Layout {
public:
    static void rebuildNow(Node *node); // only for code that must read a size in the same frame
    static double wish(Node *node, Axis axis, Wish kind);
    static double preferredWidth(Node *node) { return wish(node, Axis::X, Wish::Preferred); }
    static double preferredHeight(Node *node) { return wish(node, Axis::Y, Wish::Preferred); }
    static bool due();
    static quint64 passes(); // the number of passes so far
};
