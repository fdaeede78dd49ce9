/*
 * Shows notification cards and a plain message, each from a button whose text is also the text of
 * the notification. The cards are held by the notification host and not by the page, so the page
 * has them cleared when it's destroyed.
 */
#include "ui/notifications/NotificationItem.h"

#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

// countdown is in seconds, as in the card that goes after 3 s. The cards without a time limit pass
// -1.
static void showCard(const QString &text, float countdown, bool withOK)
{
    NotificationItem *card = UINotification::Keep(text);
    card->SetSupportMultiButton(withOK);
    card->SetCountdown(countdown);
    card->OnClick_OK = [] { Exhibit::told("OnClick_OK"); };
    card->OnClick_Notify = [] { Exhibit::told("OnClick_Notify"); };
}

EXHIBIT(NotificationItem)
{
    page.ground("", 130);
    const auto add = [&page](const char *caption, const QString &text,
                             const std::function<void(const QString &)> &show) {
        page.add(caption, UIButton::Load({.Text = text, .OnClick = [=] { show(text); }}));
    };
    const auto withOK = [](const QString &text) { showCard(text, -1, true); };
    add("swiped to the left it shows its OK button", "已通知社區驗收"_text, withOK);
    add("goes after 3 s", "您有新訊息"_text, [](const QString &text) { showCard(text, 3, true); });
    add("without an OK button", "圖資已清空"_text, [](const QString &text) { showCard(text, -1, false); });
    add("a message", "請填寫必填項目"_text, UINotification::Show);
    // The host may be gone by the time this runs, for instance when the page is destroyed, so the
    // reference is tested first.
    const auto clear = [host = Ref(UINotification::Instance())] {
        if (host)
            host->Clear();
    };
    page.add("Clear", UIButton::Load({.Text = "清空"_text, .OnClick = clear}));
    // Without this, cards could stay on the screen after the page that showed them.
    QObject::connect(page.page(), &QObject::destroyed, clear);
    withOK("已通知社區驗收"_text);
}
