#pragma once

#include "repair/list/ReportRows.h"
#include "repair/list/WorkSchedule.h"
#include "shell/listpages/FilterData.h"
#include "shell/listpages/InfoParams.h"
#include "shell/listpages/SortBar.h"
#include "shell/pages/PageBase.h"

class UISwitchItem;

// The page of the region 修繕, with the repair reports and the work orders of the day. A tap opens a report
// (ReportView), the button at the bottom a new one (NewReportForm).
class PageRepair : public PageBase {
    Q_OBJECT

public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    static inline FilterData FData{{"f_title LIKE ?", "p_name LIKE ?"}}; // kept when the page is closed
    static void ClearFilter();
    static void Aim(int Area, int ID); // the next INIT opens this report

    void INIT() override;

private:
    void addTabs();
    void choose(const QString &tab);
    void offerFilter();
    void openAimedAt();
    void Build();  // rebuilds the list from its top
    void follow(); // updates the list and keeps the scroll position

    static inline int s_aim = 0; // id of a report

    OverviewState m_overview = OverviewState::UserView; // lists all reports, or those of the user's company
    SortBar SortBy{{{"[[提報主題]]", {"f_title"}},
                    {"[[來源]]", {"f_type"}},
                    {"[[提報人員]]", {"p_name"}},
                    {"[[提報時間]]", {"c_date"}}},
                   3};
    InfoParams Info;
    UIPageGroup *PageGroup_3Page = nullptr;
    UIPageLoopRepair *PageLoopRepair = nullptr;
    std::unique_ptr<WorkSchedule> m_schedule;
};
