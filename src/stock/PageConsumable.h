#pragma once

#include "shell/listpages/ListPage.h"
#include "shell/listpages/RecordLink.h"
#include "shell/lists/UIPageLoopFacilities.h"

class inter_DB_Consumable;

// The page of the region 耗材: the consumables of a company or a community.
class PageConsumable : public ListPage<UIPageLoopFacilities> {
    Q_OBJECT

public:
    // Kept when the page is closed.
    static inline FilterData FData{{"id = ?", "product_name LIKE ?", FilterData::Number("product_id")}};
    static inline RecordLink AutoClick; // reset when a consumable is opened
    static void ClearFilter();
    static void Aim(int Area, int ID) { AutoClick = RecordLink::To(Area, ID); }
    static void ChooseLocation(int ID) { FData.ChooseOnly("location_no = ?", ID); }

protected:
    bool ShowBell() const override { return false; }
    int PerPage() const override { return 5; }
    NoData::Tables Tables() const override;
    FilterButton::Arguments Filter() override;
    Items Read(int page, int perPage, int &totalcount) override;
    void OpenLink() override;

private:
    static void OnView_Content(const std::shared_ptr<inter_DB_Consumable> &consumable, int Area);
};
