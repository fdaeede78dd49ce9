/*
 * Shows the user info with the bell, with unread numbers of one, two and three digits, and without
 * the bell.
 */
#include "gallery/frame/Exhibit.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "ui/widgets/pages/TessaroUIBox.h"

using TessaroUI::UIBox;

EXHIBIT(UIUserInfo)
{
    const auto add = [&](const QString &name, UIUserInfo *info) {
        auto *strip = UIBox::Load();
        strip->SetHeight(UIBox::Height255);
        strip->AddChild(info);
        page.add(name, strip);
    };
    add("with the bell", UIUserInfo::Load("工務組 早班", "晴川大樓"));
    for (const char *unread : {"3", "48", "120"}) {
        UIUserInfo *info = UIUserInfo::Load("工務組 早班", "晴川大樓");
        // The badge is reached through the names of its nodes, Num below the bell and Text below
        // Num. Its alpha is set to 1 so that it is visible, and the number is written straight
        // into the text.
        Node *badge = info->UI_Bell->child("Num");
        badge->component<CanvasGroup>()->setAlpha(1);
        Graphics::setText(badge->child("Text"), unread);
        add("with unread messages", info);
    }
    add("without", UIUserInfo::Load("工務組 早班", "晴川大樓", false));
}
