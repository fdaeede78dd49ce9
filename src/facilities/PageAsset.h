/*
 * Declares the asset page as a set of overrides for GroupPage. Its filter is static, so it is
 * shared by all instances and can be set while no page exists. It lasts until ClearFilter() is
 * called or another choice is made.
 */
#pragma once

#include "facilities/list/GroupPage.h"
#include "storage/views/inter_DB_Asset.h"

// The page of the region 財產: the assets of a company or a community.
class PageAsset : public GroupPage<inter_DB_Asset> {
    Q_OBJECT

public:
    // Kept when the page is closed.
    static inline FilterData FData{{"id = ?", "product_name LIKE ?", FilterData::Number("property_no")}};
    static void ClearFilter();
    // Takes the id of a location, and can be called before the page is opened.
    static void ChooseLocation(int ID) { FData.ChooseOnly("location_no = ?", ID); }

protected:
    bool ShowBell() const override { return false; }
    NoData::Tables Tables() const override;
    FilterButton::Arguments Filter() override;
    Items Read(int page, int perPage, int &totalcount) override;

    // headOf() uses the Count of these texts as the label beside the number.
    Texts texts() const override { return {"[[類別]]", "[[財產列表]]", "[[財產數量]]"}; }
    int keyOf(const inter_DB_Asset &asset) const override;
    QString nameOf(const inter_DB_Asset &asset) const override;
    FacilityCell::Metadata cardOf(const inter_DB_Asset &asset) const override;
    UIInfo::Arguments headOf(const inter_DB_Asset &asset, const Marked &count) const override;
    void openRecord(const Record &asset, int Area, const std::function<void()> &OnPhotoSaved) override;
};
