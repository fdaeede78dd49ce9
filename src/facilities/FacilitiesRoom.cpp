/*
 * Fills the tables and function variables through which the shell opens these pages and views, so
 * the shell needn't include them. The entries are plain assignments: a second call would set the
 * same values again, and replace what others had entered since. Lookups that come before the call
 * don't find these pages.
 */
#include "facilities/FacilitiesRoom.h"

#include "facilities/PageAsset.h"
#include "facilities/PageFacilities.h"
#include "facilities/asset/UIAssetPanel.h"
#include "facilities/facility/UIFacilitiesPanel.h"
#include "facilities/facility/UIFacilityPanel.h"
#include "facilities/list/UIFacilityCell.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/lists/UIPageLoopFacilities.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"

void enterFacilities()
{
    FacilityCell::Load = UIFacilityCell::Load;
    RegionTable::Entries[RegionEnum_all::資產設備] = RegionTable::EntryOf<PageFacilities>();
    RegionTable::Entries[RegionEnum_all::財產] = RegionTable::EntryOf<PageAsset>();
    RecordViews::Facility = UIFacilityPanel::Load;
    RecordViews::Asset = UIAssetPanel::Load;
    HomeControllerRsc::ListFacilities = [](const QStringList &ids) { UIFacilitiesPanel::Load(nullptr, ids); };
}
