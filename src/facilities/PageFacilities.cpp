/*
 * Supplies what GroupPage needs to list facilities. The static FData links the steps: Filter()
 * gives it to the button, and Read() builds the conditions of the query from it. Cards and heads
 * come from FacilityLook and FacilityTexts, so that other views can show a facility in the same
 * way.
 */
#include "facilities/PageFacilities.h"

#include "capture/scan/FilterScan.h"
#include "facilities/facility/FacilityLook.h"
#include "facilities/facility/FacilityView.h"
#include "shell/views/FacilityTexts.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"

void PageFacilities::ClearFilter()
{
    FData.Clear();
    AutoClick = {};
}

NoData::Tables PageFacilities::Tables() const { return NoData::Of<DB_Facility>(); }

FilterButton::Arguments PageFacilities::Filter()
{
    // Unlike the asset page, this one offers places, and adds the buttons of FilterScan.
    FData.Offer(FilterData::Places());
    return {.Key = "資產設備_篩選",
            .Filter = &FData,
            .Placeholder = "[[設備名稱]], [[設備編號]]",
            .Buttons = FilterScan::Buttons};
}

PageFacilities::Items PageFacilities::Read(int page, int perPage, int &totalcount)
{
    // totalcount is handed on by reference, so the query can report the total beside the rows of
    // one page.
    return rowsOf(DB_Facility_Aggregate::Groups_By_Facility(FData.WHEREs(), page, perPage, totalcount));
}

int PageFacilities::keyOf(const inter_DB_Facility &facility) const { return facility.Facility->seq; }
QString PageFacilities::nameOf(const inter_DB_Facility &facility) const { return facility.Facility->name; }

FacilityCell::Metadata PageFacilities::cardOf(const inter_DB_Facility &facility) const
{
    // The name is left out of the card's title; nameOf() provides it separately.
    return FacilityLook::card(*facility.Facility, false);
}

UIInfo::Arguments PageFacilities::headOf(const inter_DB_Facility &facility, const Marked &count) const
{
    return FacilityTexts::head(*facility.Facility, texts().Count, count);
}

void PageFacilities::openRecord(const Record &facility, int Area, const std::function<void()> &OnPhotoSaved)
{
    FacilityView::open({.dbf = facility, .Area = Area, .OnPhotoSaved = OnPhotoSaved});
}
