#pragma once

#include "platform/data/Record.h"
#include "storage/schema/TableMarkers.h"

#include <optional>

struct J_v2componets;

// A storey.
struct DB_v2Floor : TableMarkers {
    RECORD(DB_v2Floor)
    FIELD(QString, guid, PrimaryKey{}, MaxLength{36});
    FIELD(QString, Name);
    FIELD(float, Elevation); // metres
    FIELD(int, Bimid);       // of its level, which its components name as their floor
    FIELD(bool, Hide);

    // From a level with its parameters; nothing if none of them tells its height.
    static std::optional<DB_v2Floor> of(const J_v2componets &level);
};
