#pragma once

#include "bimkit/revit/BuiltInCategory.h"

#include <QSet>

// How the viewer treats the categories of building components.
struct CategoryLists {
    static const QSet<BuiltInCategory> plan;     // shown in the plan view
    static const QSet<BuiltInCategory> pickable; // faded and pickable in the 3D view
    static const QSet<BuiltInCategory> near;     // loaded only at a short distance
    static const QSet<BuiltInCategory> far;      // loaded at a long distance
    static const QSet<BuiltInCategory> hidden;   // never shown in the 3D view
};
