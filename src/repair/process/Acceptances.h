#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// The view of the requests to accept a repair, and of what came of them.
class Acceptances {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    static void open(db_inter::List<DB_Rsc_Validate> requests, OverviewState Overview);

    static bool isOwn(const DB_Rsc_Validate &request); // of the user or the user's company
};
