#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// The view of a repair report above the current page.
class ReportView {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    struct Arguments {
        std::shared_ptr<inter_DB_Rsc_Post> R; // null if it was deleted; nothing opens then
        QString Status = {};                  // the state that the list of reports shows
        // Overview for the manager of the community, UserView for the company that does the repair.
        OverviewState Overview = OverviewState::Overview;
        std::function<void()> OnClick_Back = {};
    };
    static void open(const Arguments &arguments);
};
