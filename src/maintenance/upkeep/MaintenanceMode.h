#pragma once

#include "maintenance/upkeep/MaintenanceViews.h"
#include "shell/listpages/FilterData.h"
#include "shell/listpages/PickedPeriod.h"
#include "shell/listpages/SortBar.h"
#include "shell/listpages/TabbedList.h"
#include "shell/lists/UIMSCell.h"

class UIBottomButton;

// The maintenance of a period in two tabs, and the buttons that go with them.
class MaintenanceMode {
public:
    static inline const std::array<QString, 2> Keys{"待養護", "已養護"}; // of the tabs

    // These outlive the page.
    static inline FilterData FData{{"f.seq = ?", "f.name LIKE ?"}, "f.sysname = ?"};
    static inline PickedPeriod Period;
    static inline SortBar SortBy{SortBar::OfFacilities()};

    static void ClearFilter();
    static void
    Aim(int facility); // the next page lists what is due for it, in the last month that has anything

    // `places` as FilterData::Places("f.") gives them.
    MaintenanceMode(UIPageGroup *PageGroup, std::array<UISwitchItem *, 2> Tabs,
                    const QList<FilterData::Group> &places);

    void Choose(bool NullStay = true); // one of the tabs was; false: by nobody, so an empty one may give way
    void Leave();                      // a tab of something else was chosen
    void Follow();                     // a month that nobody picked ends with it

private:
    void showPeriod();
    int read(int tab, int page, int perPage);
    UIPageLoop *makeList(int tab);
    std::shared_ptr<UIMSCell::Metadata> item(const MaintenanceViews::Maintenance &maintenance, bool pending);

    DateTime2 SelectMonth; // what is listed
    DB_Facility_Aggregate m_shown;
    UIBottomButton *MonthPickerBTN;
    TabbedList m_list;
};
