#include "facilities/FacilitiesRoom.h"

#include "facilities/PageAsset.h"
#include "facilities/PageFacilities.h"
#include "facilities/asset/UIAssetPanel.h"
#include "facilities/cell/UIFacilityCell.h"
#include "facilities/panels/UIFacilitiesPanel.h"
#include "facilities/panels/UIFacilityPanel.h"
#include "facilities/picker/UIFacilityPicker.h"
#include "shell/entries/RecordViews.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/pages/RegionTable.h"

void enterFacilities()
{
    FacilityCell::Load = UIFacilityCell::Load;
    RegionTable::Entries[RegionEnum_all::資產設備] = RegionTable::EntryOf<PageFacilities>();
    RegionTable::Entries[RegionEnum_all::財產] = RegionTable::EntryOf<PageAsset>();
    RecordViews::Facility = UIFacilityPanel::Load;
    RecordViews::Asset = UIAssetPanel::Load;
    HomeControllerRsc::ListFacilities = [](const QStringList &ids) { UIFacilitiesPanel::Load(nullptr, ids); };
}
