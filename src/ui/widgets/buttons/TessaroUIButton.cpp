/*
 * Builds a button from a template and applies just those options that are set, so the others keep
 * the template's look.
 */
#include "ui/widgets/buttons/TessaroUIButton.h"

#include "ui/scaling/Fill.h"

using TessaroUI::UIButton;

UIButton *UIButton::Load(const Arguments &arguments)
{
    auto *button = UIBase::Load<UIButton>();
    Node *text = button->node()->child("Text"), *icon = button->node()->child("Icon");
    Fill::text(text, arguments.Text, arguments.Alignment, arguments.TextColor);
    button->node()->component<LayoutGroup>()->setChildAlignment(arguments.Alignment);
    if (arguments.Color)
        Graphics::setColor(button->node(), *arguments.Color);
    if (arguments.Height) {
        qDebug().noquote() << QString("=>Height:%1").arg(double(*arguments.Height));
        Fill::height(button->node(), double(*arguments.Height));
    }
    button->OnClick = arguments.OnClick;
    // Without a callback, the button's own node is no target for touches.
    button->node()->setRaycastTarget(bool(arguments.OnClick));
    // The icon's node is either filled or removed for good.
    if (arguments.Icon)
        Fill::icon(icon, arguments.Icon->first, arguments.Icon->second);
    else
        icon->destroyNow();
    return button;
}

void UIButton::SetBlocksRaycasts(bool blocks)
{
    // BlocksRaycasts reads its answer from the button, so both states have to change together.
    BTN()->setInteractable(blocks);
    UIBase::SetBlocksRaycasts(blocks);
}
