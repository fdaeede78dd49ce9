#include "shell/pages/PageStandIn.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/pages/UIHellper.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "ui/widgets/pages/TessaroUIPage.h"

void PageStandIn::INIT()
{
    const UIViewGroup &views = Target();
    views.StatusGroup->AddTitle(Translator::Translate("[[" + NameOf(OnRegion) + "]]"));
    views.Row0->SetHeight(TessaroUI::UIBox::Height255);
    const auto [user, community] = UIHellper::GetUserInfo();
    views.Row0->AddChild(
        UIUserInfo::Load(user, community, OAuthController::homeType == OAuthController::RSC));
    auto *page = TessaroUI::UIPage::Load();
    views.PageGroup->AddChild(page);
    ShowNoData(page->node(), OnRegion == RegionEnum_all::BIM ? "[[尚無3D圖資]]" : "[[無資料]]");
    FillNullItem();
}
