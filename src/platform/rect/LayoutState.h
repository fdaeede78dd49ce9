#pragma once

#include "rect/Axis.h"

#include <QtGlobal>

class Fitter;
class LayoutElement;
class LayoutGroup;

// What the layout keeps with each node.
struct LayoutState {
    LayoutGroup *group = nullptr; // these three while they are enabled
    LayoutElement *element = nullptr;
    Fitter *fitter = nullptr;

    double wishes[2][3];
    quint8 known = 0; // a bit for each wish
    quint8 due = 0;   // a bit for each axis
    bool queued = false;
    bool ignored = false; // by the group above
};
