#pragma once

#include <QString>

// The tabs of a facility's view.
struct FacilityArea {
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4, 巡檢 = 5 };

    // Whether anybody shows what the tab lists, and this user may see it.
    static bool isOffered(AreaEnum Area);
};
