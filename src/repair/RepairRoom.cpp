/*
 * Connects the repair pages to the shell by filling its static hooks with the cell loader, the
 * page of the region, the report list and the collector.
 */
#include "repair/RepairRoom.h"

#include "repair/PageRepair.h"
#include "repair/collector/Collector.h"
#include "repair/list/UIRepairCell.h"
#include "repair/texts/Rights.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"

void enterRepair()
{
    using OverviewState = inter_DB_Rsc_Post::OverviewState;
    RepairCell::Load = UIRepairCell::Load;
    RegionTable::Entries[RegionEnum_all::修繕] = RegionTable::EntryOf<PageRepair>();
    // The rights are read at each call, not when the hook is set.
    RecordViews::Reports = [](const auto &reports, UIPageLoopRepair *list, const RecordViews::Back &OnBack) {
        ReportRows::show(reports, list, OnBack,
                         Rights::view() ? OverviewState::Overview : OverviewState::UserView);
    };
    HomeControllerRsc::OfferCollection = Collector::Offer;
}
