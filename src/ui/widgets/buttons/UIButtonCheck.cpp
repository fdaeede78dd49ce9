/*
 * Builds a row with a tick from its arguments; colour and height stay as in the template if they
 * aren't given.
 */
#include "ui/widgets/buttons/UIButtonCheck.h"

#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"

UIButtonCheck *UIButtonCheck::Load(const Arguments &arguments)
{
    auto *button = UIBase::Load<UIButtonCheck>();
    Fill::text(button->node()->child("Text"), arguments.Text, {}, arguments.TextColor);
    button->SetIsOn(arguments.IsOn);
    if (arguments.Color)
        Graphics::setColor(button->node(), *arguments.Color);
    if (arguments.Height)
        Fill::height(button->node(), double(Extensions::ToPixel(*arguments.Height, arguments.FixScale)));
    // The callback receives the row itself, so it can change the tick. Without one, the row
    // doesn't block touches.
    if (arguments.OnClick)
        button->OnClick = [button, OnClick = arguments.OnClick] { OnClick(button); };
    else
        button->SetBlocksRaycasts(false);
    button->SetInteractable(arguments.Interactable);
    return button;
}
