#pragma once

#include "repair/texts/WebPages.h"

// The view with the acceptance requests of a repair and their results.
class Acceptances {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    using Requests = db_inter::List<DB_Rsc_Validate>;

    // `Read` returns the requests to show. It is called again after the user has closed the web page of a
    // request and `fetch` has downloaded the changes.
    static void open(const std::function<Requests()> &Read, OverviewState Overview,
                     const WebPages::Fetch &fetch);

    static bool isOwn(const DB_Rsc_Validate &request); // true for requests of the user or their company
};
