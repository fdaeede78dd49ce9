#pragma once

#include "repair/texts/WebPages.h"

// The view of the requests to accept a repair, and of what came of them.
class Acceptances {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    using Requests = db_inter::List<DB_Rsc_Validate>;

    // `Read` is asked again once a form was closed and `fetch` has brought what was done there.
    static void open(const std::function<Requests()> &Read, OverviewState Overview,
                     const WebPages::Fetch &fetch);

    static bool isOwn(const DB_Rsc_Validate &request); // of the user or the user's company
};
