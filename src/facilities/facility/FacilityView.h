#pragma once

#include <functional>
#include <memory>

class inter_DB_Facility;

// The view of a facility above its list, with a tab for its data and one for each history.
class FacilityView {
public:
    enum AreaEnum { 內容 = 0, IOT = 1, 修繕 = 2, 養護 = 3, 盤點 = 4, 巡檢 = 5 }; // its tabs

    // True if a room has registered the tab's content and the user may see it.
    static bool isOffered(int Area);

    struct Arguments {
        std::shared_ptr<inter_DB_Facility> dbf;
        int Area = 內容;                         // initial tab; the first one if this isn't available
        std::function<void()> OnPhotoSaved = {}; // called before the home scene is reloaded
    };
    static void open(const Arguments &arguments);
};
