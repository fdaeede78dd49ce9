#pragma once

#include "bimkit/menu/UILeftPanel.h"

class ARSceneController;
class UIItemBase;
struct DB_v2Category;

// The viewer's menu with the floors, scenarios and display modes of categories.
class LeftMenu {
public:
    LeftMenu(ARSceneController &scene, Node *place);

    void Close();               // also returns to its first page
    void ForUI_FloorSelector(); // opens the list of floors
    void CloseFloors();

private:
    static UIPageBIM *makePage(const QString &title, PageNameEnum name, UIPageBIM *parent);
    void fillMain();
    void openScenarios();
    void openCategories();
    void openCategory(DB_v2Category &category, UIPageBIM *parent, UIItemBase *item);
    void checkRebar();

    ARSceneController &m_scene;
    UILeftPanel *m_panel;
    UIPageBIM *m_main = nullptr;
};
