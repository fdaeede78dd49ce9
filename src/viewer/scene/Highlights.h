#pragma once

#include "bimkit/records/J_v2componets_min.h"

#include <QSet>

// The components for which the viewer was opened. They are highlighted until it closes.
struct Highlights {
    static inline QStringList HighlightFacilitiesID2; // requested ids that haven't been looked up yet
    static inline QList<J_v2componets_min> HighlightFacilities;
    static inline QSet<J_v2componets_min> HighlightFacilitiesHash;

    static bool contains(const J_v2componets_min &component)
    {
        return HighlightFacilitiesHash.contains(component);
    }
    static void set(const QList<J_v2componets_min> &components)
    {
        HighlightFacilities = components;
        HighlightFacilitiesHash = {components.begin(), components.end()};
    }
};
