/*
 * Opens dialogs from buttons, and one more at once while the page is being built. A button keeps
 * its own copy of the arguments, and each tap loads a dialog from that copy.
 */
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "planned/ui/WelmarUIDialog.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;
using FrameDialog = Welmar::UI::UIDialog;

EXHIBIT(ViewerDialog)
{
    const auto add = [&page](const char *caption, const FrameDialog::Arguments &arguments) {
        // Captured by value because the reference can be to a temporary, as in the second call
        // below, which is gone long before the tap.
        page.add(caption, UIButton::Load({.Text = "question",
                                          .OnClick = [arguments] { FrameDialog::Load(arguments); }}));
    };
    const FrameDialog::Arguments question{.Title = "資料下載"_text,
                                          .Content = "已通知社區驗收"_text,
                                          .OnClick_LeftBTN = [] { Exhibit::told("OnClick_LeftBTN"); },
                                          .OnClick_RightBTN = [] { Exhibit::told("OnClick_RightBTN"); }};
    add("question", question);
    // No callbacks are given here, so the buttons of this dialog report nothing.
    add("texts and a colour", {.Content = "已通知社區驗收"_text,
                               .LeftText = "清空"_text,
                               .RightText = "完成"_text,
                               .LeftTextColor = ColorRainbow::Color("badge")});
    FrameDialog::Load(question);
}
