#pragma once

#include "storage/sync/SyncSession.h"
#include "storage/sync/SyncTimeCount.h"

// Requests the server's figures for tables: the newest change and the number of rows.
struct SyncIndex {
    using Figures = SyncTimeCount::SynctimeData;

    // Throws a SyncFailure if the response is invalid, and a SyncEnd if there is none. Tables without figures
    // are missing in the result.
    static TaskOf<TextMap<Figures>> ask(SyncSession &session, Database::Schemes tables);
};
