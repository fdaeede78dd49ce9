/*
 * Builds the page from a list of maintenance and, if the user has the right, one of patrols.
 * Filters and aims are held by the two modes and not by the page.
 */
#include "maintenance/PageMaintenance.h"

#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "maintenance/patrol/PatrolMode.h"
#include "maintenance/schedules/MaintenanceMode.h"
#include "shell/pages/PageHead.h"

void PageMaintenance::ClearFilter()
{
    MaintenanceMode::ClearFilter();
    PatrolMode::FData2.Clear();
    PatrolMode::PatrolDateSelected = {};
    PatrolMode::GOPatrol = false;
}

// An ID of 0 leaves maintenance as it is, but is passed on for patrols.
void PageMaintenance::Aim(int Area, int ID)
{
    if (Area == 巡檢)
        PatrolMode::Aim(ID);
    else if (ID != 0)
        MaintenanceMode::Aim(ID);
}

void PageMaintenance::INIT()
{
    Debug2::Log("初始化-養護");
    PageHead::Show();
    const auto places = FilterData::Places("f.");
    QList<TabbedList::Arguments> lists{MaintenanceMode::List(places)};
    // Reads the flag and clears it in one step, so it counts for one INIT only, even when the user
    // may not see patrols. In that case there is one list and 養護 is shown.
    const bool isPatrol = std::exchange(PatrolMode::GOPatrol, false);
    if (OAuthController::User().can("dorel", "patrol_check"))
        lists.append(PatrolMode::List(places));
    m_lists = TabbedList::Show(lists, isPatrol && lists.size() > 1 ? 巡檢 : 養護);
}
