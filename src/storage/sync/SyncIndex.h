#pragma once

#include "storage/sync/SyncSession.h"
#include "storage/sync/SyncTimeCount.h"

// What the server says of its tables.
struct SyncIndex {
    using Figures = SyncTimeCount::SynctimeData;

    // Raises a SyncFailure if the server doesn't answer. Tables without figures aren't in the answer.
    static TaskOf<TextMap<Figures>> ask(SyncSession &session, Database::Schemes tables);
};
