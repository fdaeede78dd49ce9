/*
 * INIT builds the head, then an empty page whose node it keeps in m_page. Tell writes there, so it
 * must come after that assignment.
 */
#include "shell/pages/PageStandIn.h"

#include "core/signin/OAuthController.h"
#include "shell/pages/PageHead.h"
#include "ui/widgets/pages/TessaroUIPage.h"

void PageStandIn::INIT()
{
    PageHead::Show(OAuthController::homeType == OAuthController::RSC);
    auto *page = TessaroUI::UIPage::Load();
    Target().PageGroup->AddChild(page);
    m_page = page->node();
    Tell(OnRegion == RegionEnum_all::BIM ? "[[尚無3D圖資]]" : "[[無資料]]");
    FillNullItem();
}

void PageStandIn::Tell(const QString &why) { ShowNoData(m_page, why); }
