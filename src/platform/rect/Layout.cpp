#include "rect/Layout.h"

void Layout::mark(Node *) {}
void Layout::rebuildNow(Node *) {}
void Layout::run() {}
bool Layout::due() { return false; }
