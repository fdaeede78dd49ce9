#include "planned/ui/WelmarUIDialog.h"

#include "platform/tree/Graphics.h"
#include "ui/notifications/UIUtility.h"

using Welmar::UI::UIDialog;

void UIDialog::Load(const Arguments &arguments)
{
    if (s_instance)
        return;
    s_instance = UIUtility::Load<UIDialog>();
    const auto show = [](Node *node, const QString &text) {
        Graphics::setText(node, text);
        node->setActive(!text.isEmpty());
    };
    show(s_instance->s_TitleTXT, arguments.Title);
    show(s_instance->s_ContentTXT, arguments.Content);
    s_instance->ask({arguments.LeftText, arguments.LeftTextColor, arguments.OnClick_LeftBTN},
                    {arguments.RightText, arguments.RightTextColor, arguments.OnClick_RightBTN});
}
