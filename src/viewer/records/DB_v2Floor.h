#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

#include <optional>

struct J_v2componets;

// A floor of the building.
struct DB_v2Floor : TableMarkers {
    RECORD(DB_v2Floor)
    FIELD(QString, guid, PrimaryKey{}, MaxLength{36});
    FIELD(QString, Name);
    FIELD(float, Elevation); // metres
    FIELD(int, Bimid);       // of its level, to which components refer as their floor
    FIELD(bool, Hide);

    // Creates a floor from a level. Nullopt if the level has no parameter for its height.
    static std::optional<DB_v2Floor> of(const J_v2componets &level);
};
