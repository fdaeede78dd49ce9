#pragma once

#include "maintenance/patrol/PatrolMode.h"
#include "maintenance/upkeep/MaintenanceMode.h"
#include "platform/time/Event.h"
#include "shell/pages/PageBase.h"

// The page of the region 養護巡檢: the maintenance that is due in a period and, for those who may see them,
// the patrols of a day. Each of both modes has two tabs.
class PageMaintenance : public PageBase {
    Q_OBJECT

public:
    static constexpr int 養護 = 0, 巡檢 = 1; // areas to aim at

    static void ClearFilter();
    static void Aim(int Area, int ID); // the next INIT lists what is due for this facility

    void INIT() override;
    void Reopen() override { follow(); }

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    std::array<UISwitchItem *, 2> addTabs(UISwitch *tabs, const std::array<QString, 2> &names, bool patrol);
    void choose(bool patrol);
    void follow(); // a period that nobody picked moves on with the calendar

    std::unique_ptr<MaintenanceMode> m_maintenance;
    std::unique_ptr<PatrolMode> m_patrol; // null without the right
    Event<bool>::Id m_resume = {};
};
