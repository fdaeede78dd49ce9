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

void PageMaintenance::Aim(int Area, int ID)
{
    if (ID == 0)
        return;
    if (Area == 巡檢)
        PatrolMode::Aim(ID);
    else
        MaintenanceMode::Aim(ID);
}

void PageMaintenance::INIT()
{
    Debug2::Log("初始化-養護");
    PageHead::Show();
    const auto places = FilterData::Places("f.");
    if (!OAuthController::User().can("dorel", "patrol_check"))
        return TabbedList::Show({MaintenanceMode::List(places)});
    TabbedList::Show({MaintenanceMode::List(places), PatrolMode::List(places)},
                     std::exchange(PatrolMode::GOPatrol, false));
}
