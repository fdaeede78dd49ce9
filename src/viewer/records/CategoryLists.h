#pragma once

#include "bimkit/revit/BuiltInCategory.h"

#include <QSet>

// How the viewer treats what a part of the building is.
struct CategoryLists {
    static const QSet<BuiltInCategory> plan;     // shown in the plan view
    static const QSet<BuiltInCategory> pickable; // faded and pickable in the 3D view
    static const QSet<BuiltInCategory> near;     // loaded only when they are near
    static const QSet<BuiltInCategory> far;      // loaded from afar
    static const QSet<BuiltInCategory> hidden;   // never shown in the 3D view
};
