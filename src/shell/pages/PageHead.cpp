/*
 * Adds the region's title to the status group and fills Row0 with the user and community.
 * PageBase::Target() must hold the region's views by then.
 */
#include "shell/pages/PageHead.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIHellper.h"
#include "ui/widgets/display/UIUserInfo.h"

void PageHead::Show(bool ShowBell)
{
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->AddTitle(Translator::Translate("[[" + NameOf(PageBase::OnRegion) + "]]"));
    views.Row0->SetHeight(TessaroUI::UIBox::Height255);
    const auto [user, community] = UIHellper::GetUserInfo();
    views.Row0->AddChild(UIUserInfo::Load(user, community, ShowBell));
}
