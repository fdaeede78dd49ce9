#pragma once

#include "maintenance/patrol/PatrolViews.h"
#include "shell/listpages/FilterData.h"
#include "shell/listpages/TabbedList.h"
#include "shell/lists/UIMSCell.h"

class UIBottomButton;

// The patrols of a day in two tabs, and the buttons that go with them.
class PatrolMode {
public:
    static inline const std::array<QString, 2> Keys{"待巡檢", "已巡檢"};              // of the tabs
    static inline FilterData FData2{{"f.seq = ?", "f.name LIKE ?"}, "f.sysname = ?"}; // outlives the page
    static inline bool GOPatrol = false; // the page opens on these tabs the next time

    static void Aim(int facility); // the next page lists what is to be checked there today

    // `places` as FilterData::Places("f.") gives them.
    PatrolMode(UIPageGroup *PageGroup, std::array<UISwitchItem *, 2> Tabs,
               const QList<FilterData::Group> &places);

    void Choose(); // one of the tabs was
    void Leave();  // a tab of something else was chosen
    void Follow(); // a day that nobody picked ends at midnight

private:
    int read(int tab, int page, int perPage);
    UIPageLoop *makeList(int tab);
    std::shared_ptr<UIMSCell::Metadata> item(const PatrolViews::Patrol &patrol, bool pending);
    void pickDay();
    void showDay();

    DateTime PatrolDateSelected = DateTime::now().date();
    bool m_isPicked = false;
    DB_Facility_Aggregate m_shown;
    UIBottomButton *PatrolDTPicker;
    TabbedList m_list;
};
