#pragma once

#include <QString>

#include <memory>
#include <vector>

// How the viewer shows the components of a category.
struct DB_v2Category {
    enum IFC_Category_Mode { AR_Plan = 0, AR_3D = 1, WV = 2 };
    using List = std::vector<std::shared_ptr<DB_v2Category>>;

    int Index = 0; // a BuiltInCategory; -1 for components without a known one
    QString Name;  // the number of the category as text
    // In the current mode.
    bool Visible = false;
    bool Fade = false; // transparent
    bool Clickable = false;
    float LoadDistance = 0; // factors
    float LoadPriority = 10;
    // In each mode.
    bool AR_Plan_Visible = false;
    bool AR_3D_Fade = false;
    bool AR_3D_Visible = false;
    bool AR_3D_Clickable = false;
    bool Invisable = false;

    DB_v2Category() = default;
    explicit DB_v2Category(int category);
    static DB_v2Category Others(); // for components without a known category

    static void ChangeToMode(IFC_Category_Mode mode, const List &categories);
};
