#pragma once

class Node;

// Lays out once a frame what was marked: widths first, then heights.
class Layout {
public:
    static void mark(Node *node);       // its children, its size or what it wishes for changed
    static void rebuildNow(Node *node); // for the few who must read a size at once

    // For the clock.
    static void run();
    static bool due();
};
