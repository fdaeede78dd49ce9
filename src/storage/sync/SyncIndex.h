#pragma once

#include "storage/sync/SyncSession.h"
#include "storage/sync/SyncTimeCount.h"

// Requests the server's figures for tables: the newest change and the number of rows.
struct SyncIndex {
    using Figures = SyncTimeCount::SynctimeData;

    // Throws a SyncFailure if the server doesn't respond. Tables without figures are missing in the result.
    static TaskOf<TextMap<Figures>> ask(SyncSession &session, Database::Schemes tables);
};
