#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"

// An open repair report, above whatever page it was opened from.
class ReportView {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    struct Arguments {
        std::shared_ptr<inter_DB_Rsc_Post> R; // null: it was deleted, and nothing opens
        QString Status = {};                  // as the list calls it
        OverviewState Overview =
            OverviewState::Overview; // whose side is shown: the manager's, else the vendor's
        std::function<void()> OnClick_Back = {};
    };
    static void open(const Arguments &arguments);
};
