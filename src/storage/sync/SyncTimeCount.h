#pragma once

#include "core/replies/J_ServerResponse.h"

#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"

#include <optional>

// The server's figures, by its names of the tables. If a table is missing or null, its figures are unknown:
// it may still have rows.
struct SyncTimeCount : Tovrin::J_ServerResponseBase {
    struct SynctimeData {
        RECORD(SynctimeData)
        FIELD(DateTime, sync_time); // the newest change
        FIELD(int, count);          // number of rows that were changed at this time
        FIELD_SET(int, totalcount, -1);

        bool operator==(const SynctimeData &) const = default;
    };

    RECORD(SyncTimeCount)
    FIELD(std::optional<TextMap<SynctimeData>>, values);
};
