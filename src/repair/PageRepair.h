#pragma once

#include "repair/list/ReportRows.h"
#include "repair/list/WorkSchedule.h"
#include "shell/listpages/FilterData.h"
#include "shell/listpages/InfoParams.h"
#include "shell/listpages/SortBar.h"
#include "shell/pages/PageBase.h"

class UISwitchItem;

// The page of the region 修繕. Its tabs list repair reports, or the user's work orders for a day. A tap on a
// report opens it in a ReportView, the button at the bottom opens the form for a new one (NewReportForm).
class PageRepair : public PageBase {
    Q_OBJECT

public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    // The user's filter. It is kept when the page is closed.
    static inline FilterData FData{{"f_title LIKE ?", "p_name LIKE ?"}};
    static void ClearFilter();
    static void Aim(int Area, int ID); // the next INIT() opens the report with this ID

    void INIT() override;

private:
    void addTabs();
    void choose(const QString &tab);
    void offerFilter();
    void openAimedAt();
    void Build();  // updates the list and scrolls to its top
    void follow(); // updates the list and keeps the scroll position

    static inline int s_aim = 0; // ID of the report that the next INIT() opens, or 0

    // Overview lists all reports, UserView only those that are assigned to the user's company.
    OverviewState m_overview = OverviewState::UserView;
    SortBar SortBy{{{"[[提報主題]]", {"f_title"}},
                    {"[[來源]]", {"f_type"}},
                    {"[[提報人員x]]", {"p_name"}},
                    {"[[提報時間x]]", {"c_date"}}},
                   3};
    InfoParams Info;
    UIPageGroup *PageGroup_3Page = nullptr;
    UIPageLoopRepair *PageLoopRepair = nullptr;
    std::unique_ptr<WorkSchedule> m_schedule;
};
