#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 養護巡檢, with the maintenance of a period and, for users with the right, the
// patrols of a day.
class PageMaintenance : public PageBase {
    Q_OBJECT

public:
    static constexpr int 養護 = 0, 巡檢 = 1; // the lists in their order, also for Aim()

    static void ClearFilter();
    static void Aim(int Area, int ID); // the next INIT lists the work for this facility

    void INIT() override;
    int Area() const override { return m_lists ? m_lists->Shown() : 養護; }

private:
    Ref<TabbedList> m_lists;
};
