#include "facilities/PageAsset.h"

#include "facilities/asset/AssetLook.h"
#include "facilities/asset/AssetView.h"
#include "storage/aggregates/DB_Asset_Aggregate.h"
#include "storage/records/DB_Asset.h"

void PageAsset::ClearFilter()
{
    FData.Clear();
    AutoClick = {};
}

FilterButton::Arguments PageAsset::Filter()
{
    FData.Offer(FilterData::Catalogue());
    return {.Key = "財產_篩選", .Filter = &FData, .Placeholder = "[[財產名稱]], [[財產編號]]"};
}

PageAsset::Items PageAsset::Read(int page, int perPage, int &totalcount)
{
    return rowsOf(DB_Asset_Aggregate::Aggregate_By_Assets(FData.WHEREs(), page, perPage, totalcount));
}

int PageAsset::keyOf(const inter_DB_Asset &asset) const { return asset.Asset->id; }
QString PageAsset::nameOf(const inter_DB_Asset &asset) const { return asset.Asset->product_name; }
FacilityCell::Metadata PageAsset::cardOf(const inter_DB_Asset &asset) const { return AssetLook::card(asset); }

UIInfo::Arguments PageAsset::headOf(const inter_DB_Asset &asset, const Marked &count) const
{
    return AssetLook::head(*asset.Asset, texts().Count, count);
}

void PageAsset::openRecord(const Record &asset, int Area, const std::function<void()> &OnPhotoSaved)
{
    AssetView::open(asset, Area, OnPhotoSaved);
}
