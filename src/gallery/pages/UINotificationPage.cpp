/*
 * Gives each text a button that shows it as a notification. The longest one is also shown as soon
 * as the page opens.
 */
#include "ui/notifications/UINotification.h"

#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

EXHIBIT(UINotification)
{
    page.ground("", 60);
    const QString texts[] = {"請填寫必填項目", "詢價取得失敗，伺服器沒有回應。請確認網路連線後再試一次",
                             "您有新訊息"};
    for (const QString &text : texts)
        page.add(UIButton::Load({.Text = text, .OnClick = [text] { UINotification::Show(text); }}));
    UINotification::Show(texts[1]);
}
