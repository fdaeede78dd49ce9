#pragma once

#include "replies/J_ServerResponse.h"

#include "data/DateTime.h"
#include "data/OrderedMap.h"

#include <optional>

// What the server has, by its own names of the tables.
struct SyncTimeCount : Tovrin::J_ServerResponseBase {
    struct SynctimeData {
        RECORD(SynctimeData)
        FIELD(DateTime, sync_time); // of the newest row
        FIELD(int, count);          // of the rows with this time
        FIELD(int, totalcount);

        bool operator==(const SynctimeData &) const = default;
    };

    RECORD(SyncTimeCount)
    FIELD(std::optional<TextMap<SynctimeData>>, values);
};
