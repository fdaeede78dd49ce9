#pragma once

#include "shell/lists/UIPageLoopRepair.h"
#include "shell/pages/NoData.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// Shows repair reports as cards. A tap on a card opens its report above the current page.
class ReportRows {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;
    using Reports = QList<std::shared_ptr<inter_DB_Rsc_Post>>;

    static NoData::Tables Tables(OverviewState Overview); // tables from which the list is read
    static void show(const Reports &RR, UIPageLoopRepair *Page, const std::function<void()> &OnClick_Back,
                     OverviewState Overview);
};
