#include "Exhibit.h"
#include "widgets/display/UIUserInfo.h"
#include "widgets/pages/TessaroUIBox.h"

using TessaroUI::UIBox;

EXHIBIT(UIUserInfo)
{
    for (const bool bell : {true, false}) {
        auto *strip = UIBox::Load();
        strip->SetHeight(UIBox::Height255);
        strip->AddChild(UIUserInfo::Load("工務組 早班", "晴川大樓", bell));
        page.add(bell ? "with the bell" : "without", strip);
    }
}
