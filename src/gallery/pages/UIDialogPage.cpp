/*
 * Opens the question dialog as soon as the page is shown, and again from a button. A second button
 * opens a notice that has only the OK handler.
 */
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;
using TessaroUI::UIDialog;

EXHIBIT(UIDialog)
{
    const auto cancel = [] { Exhibit::told("OnClick_Cancel"); };
    const auto ok = [] { Exhibit::told("OnClick_OK"); };
    const auto ask = [=] {
        // The suffix applies to both joined literals, so replace() works on the whole text and {0}
        // becomes 186.4 MB.
        UIDialog::Load("資料下載"_text,
                       "登入成功，為方便您離線使用，現在將把修繕資料庫同步至您的裝置 (約 {0}) "
                       "，這可能會花費一些時間，建議您連線至 WIFI 後開始下載"_text.replace("{0}", "186.4 MB"),
                       cancel, ok);
    };
    page.add("two buttons", UIButton::Load({.Text = "question", .OnClick = ask}));
    // The cancel handler is left empty, and the final true selects the mode named in the caption.
    page.add("OKModeOnly", UIButton::Load({.Text = "notice", .OnClick = [=] {
                                               UIDialog::Load("施工驗收"_text, "已通知社區驗收"_text, {}, ok,
                                                              true);
                                           }}));
    ask();
}
