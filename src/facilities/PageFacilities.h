/*
 * Declares the facility page as a set of overrides for GroupPage, with one static filter for all
 * instances. The conditions in the filter are SQL with "?" for the value, so their column names
 * must match the table of DB_Facility.
 */
#pragma once

#include "facilities/list/GroupPage.h"
#include "storage/views/inter_DB_Facility.h"

// The page of the region 資產設備: the facilities of a community.
class PageFacilities : public GroupPage<inter_DB_Facility> {
    Q_OBJECT

public:
    static inline FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"}; // kept when the page is closed
    static void ClearFilter();

protected:
    NoData::Tables Tables() const override;
    FilterButton::Arguments Filter() override;
    Items Read(int page, int perPage, int &totalcount) override;

    Texts texts() const override { return {"[[系統類別]]", "[[設備列表]]", "[[設備數量]]"}; }
    // The key is the facility's seq, the column that the filter's first condition compares.
    int keyOf(const inter_DB_Facility &facility) const override;
    QString nameOf(const inter_DB_Facility &facility) const override;
    FacilityCell::Metadata cardOf(const inter_DB_Facility &facility) const override;
    UIInfo::Arguments headOf(const inter_DB_Facility &facility, const Marked &count) const override;
    void openRecord(const Record &facility, int Area, const std::function<void()> &OnPhotoSaved) override;
};
