#pragma once

#include <functional>
#include <memory>

class inter_DB_Facility;

// An open facility, above the list that it was opened from: what it is, and a tab for each of its histories.
class FacilityView {
public:
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4, 巡檢 = 5 }; // its tabs

    // Whether anybody shows what the tab lists, and this user may see it.
    static bool isOffered(int Area);

    struct Arguments {
        std::shared_ptr<inter_DB_Facility> dbf;
        int Area = 內容;                         // the tab that opens; the first one if there is none for it
        std::function<void()> OnPhotoSaved = {}; // before the home scene is loaded anew
    };
    static void open(const Arguments &arguments);
};
