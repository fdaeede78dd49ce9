#pragma once

#include "core/replies/J_ServerResponse.h"

#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"

#include <optional>

// What the server has, by its own names of the tables. A table that is missing or null isn't empty: the
// server just doesn't tell its figures.
struct SyncTimeCount : Tovrin::J_ServerResponseBase {
    struct SynctimeData {
        RECORD(SynctimeData)
        FIELD(DateTime, sync_time); // of the newest row
        FIELD(int, count);          // of the rows with this time
        FIELD_SET(int, totalcount, -1);

        bool operator==(const SynctimeData &) const = default;
    };

    RECORD(SyncTimeCount)
    FIELD(std::optional<TextMap<SynctimeData>>, values);
};
