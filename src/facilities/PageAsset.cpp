/*
 * Supplies what GroupPage needs to list assets. Filter() hands the shared FData to the filter
 * button, and Read() turns the same FData into conditions for the query, so a choice takes effect
 * at the next read. The other methods turn a row that was read into its key, name, card and head,
 * and a click ends in AssetView.
 */
#include "facilities/PageAsset.h"

#include "facilities/asset/AssetView.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/records/DB_Asset.h"

void PageAsset::ClearFilter()
{
    FData.Clear();
    AutoClick = {};
}

NoData::Tables PageAsset::Tables() const { return NoData::Of<DB_Asset>(); }

FilterButton::Arguments PageAsset::Filter()
{
    // The choices are offered before the button gets the filter.
    FData.Offer(FilterData::Catalogue());
    return {.Key = "財產_篩選", .Filter = &FData, .Placeholder = "[[財產名稱]], [[財產編號]]"};
}

PageAsset::Items PageAsset::Read(int page, int perPage, int &totalcount)
{
    return rowsOf(DB_Asset_Aggregate::Groups_By_Assets(FData.WHEREs(), page, perPage, totalcount));
}

int PageAsset::keyOf(const inter_DB_Asset &asset) const { return asset.Asset->id; }
QString PageAsset::nameOf(const inter_DB_Asset &asset) const { return asset.Asset->product_name; }

FacilityCell::Metadata PageAsset::cardOf(const inter_DB_Asset &view) const
{
    const DB_Asset &asset = *view.Asset;
    // An asset without a status gets an empty text.
    const QString status = asset.PP_property_status().value_or(QString());
    // The number is copied because remove() changes the string in place. Line breaks are dropped:
    // "A1\nB2" becomes "A1B2".
    return {.Title = {.Text = view.GetDisplayName2(true, true, true).text},
            .Text0 = {"[[類別]]", asset.type_name + '/' + asset.item_name},
            .Text1 = {"[[財產編號]]", QString(asset.property_no).remove('\n')},
            .Text2 = {"[[儲位]]", Translator::Translate(asset.PP_location_no())},
            .Text3 = {"[[財產狀態]]", Translator::Translate(status)}};
}

UIInfo::Arguments PageAsset::headOf(const inter_DB_Asset &asset, const Marked &count) const
{
    return AssetView::head(*asset.Asset, texts().Count, count);
}

void PageAsset::openRecord(const Record &asset, int Area, const std::function<void()> &OnPhotoSaved)
{
    AssetView::open(asset, Area, OnPhotoSaved);
}
