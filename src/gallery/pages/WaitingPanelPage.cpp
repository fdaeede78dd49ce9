/*
 * Shows waiting panels that end in three ways: with a close button, closed by a timer, and
 * destroyed by a timer. Each tap loads a new panel and opens it, and the first two kinds then get
 * the same two lines. A panel with the close button is also opened at once, when the page is
 * built.
 */
#include "planned/ui/WaitingPanel.h"

#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "platform/tree/Tweens.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

static void addLines(WaitingPanel *panel)
{
    panel->AddInfo("正在登入系統"_text);
    panel->AddInfo("登入失敗"_text, QColor("#FF7A7F"));
}

EXHIBIT(WaitingPanel)
{
    const auto withButton = [] {
        WaitingPanel *panel = WaitingPanel::Load("嘗試登入"_text);
        panel->SupportCloseButton([] { Exhibit::told("OnClick"); });
        panel->SetOpen(true);
        addLines(panel);
    };
    page.add(UIButton::Load({.Text = "with a button", .OnClick = withButton}));
    page.add(UIButton::Load({.Text = "for 3 seconds", .OnClick = [] {
                                 WaitingPanel *panel = WaitingPanel::Load("嘗試登入"_text);
                                 // Set before the panel is opened, so it is in place when the
                                 // timer closes the panel three seconds later.
                                 panel->OnComplete_Close = [] { Exhibit::told("OnComplete_Close"); };
                                 panel->SetOpen(true);
                                 addLines(panel);
                                 Tweens::after(panel->node(), 3, [panel] { panel->SetOpen(false); });
                             }}));
    page.add(UIButton::Load({.Text = "the title alone, destroyed after 3 seconds", .OnClick = [] {
                                 WaitingPanel *panel = WaitingPanel::Load(
                                     "登入成功，等待伺服器統計索引中..."_text, WaitingPanel::ModeEnum::Title);
                                 panel->SetOpen(true);
                                 // This panel is destroyed without a SetOpen(false) before it and
                                 // has no OnComplete_Close, so its end is not reported. It gets no
                                 // lines either, since it is loaded for the title alone.
                                 panel->DestroySelf(3);
                             }}));
    withButton();
}
