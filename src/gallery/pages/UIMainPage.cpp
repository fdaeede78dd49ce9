#include "ui/viewerkit/frame/UIMain.h"

#include "gallery/frame/KitPage.h"
#include "ui/viewerkit/UIUtility.h"
#include "ui/viewerkit/frame/WelmarUIToolbarItemLabel.h"

EXHIBIT(UIMain)
{
    auto *main = UIUtility::Load<UIMain>();
    main->node()->setParentNode(openCanvas(page));
    main->UIStatusBox()->LoadStatusWithoutAnim("設備清單", "修繕");
    main->SetVisibleBackBTN(true);
    main->SetStatusBarInfo("離線");
    main->SetProgressTop(0.4);
    const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
    for (const char *name : {"修繕", "養護巡檢", "盤點"}) {
        auto *tab = UIUtility::Load<Welmar::UI::UIToolbarItemLabel>();
        tab->SetText(name);
        tab->SetNormalSP(Exhibit::icon(QString("New_") + name));
        tab->SetIsOn(group->Toggles().isEmpty());
        tab->SetUIToggleGroup(group);
        main->AddToolbarItem(tab);
    }
}
