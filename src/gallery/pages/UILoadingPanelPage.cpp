/*
 * Puts the loading panel into different states through its static functions, one state per button,
 * and reports its callbacks. Opening the page already shows the panel at 0.123 together with a
 * dialog.
 */
#include "ui/widgets/UILoadingPanel.h"

#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;
using TessaroUI::UIDialog;

EXHIBIT(UILoadingPanel)
{
    // The percentage is a fraction, so the 64.2 % on the button is passed as 0.642. The buttons
    // capture this lambda by copy, as they call it long after the page has been built.
    const auto show = [](const QString &text, float percent) {
        UILoadingPanel::SetTextInfo(text);
        UILoadingPanel::SetPercent01(percent);
        UILoadingPanel::KillSelf(3, [] { Exhibit::told("OnKilled"); });
    };
    page.add(UIButton::Load({.Text = "64.2 %", .OnClick = [=] { show("同步表格12/31", 0.642f); }}));
    page.add(UIButton::Load({.Text = "error", .OnClick = [=] {
                                 UILoadingPanel::DB_TableBase_OnSyncProgress(
                                     DB_TableBase::InfoState::Error, "讀取失敗，請重新同步"_text, 0.3f);
                                 UILoadingPanel::KillSelf(3);
                             }}));
    // No KillSelf here: this state sets up no end of its own and just listens for the panel being
    // closed.
    page.add(UIButton::Load({.Text = "with a button", .OnClick = [] {
                                 UILoadingPanel::SetTextInfo("正在同步資料"_text);
                                 UILoadingPanel::AddListenerClosed([] { Exhibit::told("OnClosed"); });
                             }}));
    page.add(UIButton::Load({.Text = "until it is touched", .OnClick = [] {
                                 UILoadingPanel::SetTextInfo("登入權限限制"_text + '\n' + "請重新登入"_text);
                                 UILoadingPanel::KillWhenTouched([] { Exhibit::told("OnKilled"); });
                             }}));
    show("登入成功，等待伺服器統計索引中..."_text, 0.123f);
    // The suffix applies to both joined literals, and {0} is filled in afterwards, so the size is
    // not part of the text given to _text.
    UIDialog::Load("資料下載"_text,
                   "登入成功，為方便您離線使用，現在將把修繕資料庫同步至您的裝置 (約 {0}) "
                   "，這可能會花費一些時間，建議您連線至 WIFI 後開始下載"_text.replace("{0}", "186.4 MB"));
}
