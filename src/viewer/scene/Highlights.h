#pragma once

#include "bimkit/records/J_v2componets_min.h"

#include <QSet>

// The components that somebody came to see. They glow until the viewer closes.
struct Highlights {
    static inline QStringList HighlightFacilitiesID2; // as they were asked for; empty: nothing waits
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
