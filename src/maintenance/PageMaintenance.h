#pragma once

#include "shell/pages/PageBase.h"

// The page of the region 養護巡檢: the maintenance that is due in a period and, for those who may see them,
// the patrols of a day.
class PageMaintenance : public PageBase {
    Q_OBJECT

public:
    static constexpr int 養護 = 0, 巡檢 = 1; // areas to aim at

    static void ClearFilter();
    static void Aim(int Area, int ID); // the next INIT lists what is due for this facility

    void INIT() override;
};
