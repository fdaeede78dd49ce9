/*
 * Builds an option whose callbacks follow its toggle, and records it in its group when it is
 * switched on. Load either sets the first state silently, or sets it after the callbacks are in
 * place so that they run.
 */
#include "ui/widgets/buttons/TessaroUIToggle.h"

#include "ui/scaling/Fill.h"

using TessaroUI::UIToggle;

UIToggle *UIToggle::Load(const Arguments &arguments)
{
    auto *option = UIBase::Load<UIToggle>();
    Toggle *toggle = option->toggle();
    Fill::text(option->node()->child("Text"), arguments.Text, arguments.Alignment, arguments.TextColor);
    if (arguments.Color)
        Graphics::setColor(option->node(), *arguments.Color);
    option->m_group = arguments.ToggleGroup;
    if (!arguments.ImmediateExecute) {
        toggle->setOnSilently(arguments.IsOn);
        // The silent change doesn't go through SetIsOn, so the group has to be told here.
        if (arguments.IsOn && option->m_group)
            option->m_group->Selected = option;
    }
    toggle->onChange.add([option, OnValueChanged = arguments.OnValueChanged](bool on) {
        if (OnValueChanged)
            OnValueChanged(on);
        // In a group, SetIsOn(true) sets Selected before it changes the toggle. This handler then
        // finds the option selected and doesn't call SetIsOn again, so OnSelected runs once.
        if (!on || !option->m_group || !(option->m_group->Selected == option))
            option->SetIsOn(on);
    });
    option->m_onSelected = arguments.OnSelected;
    if (arguments.ImmediateExecute)
        toggle->setOn(arguments.IsOn);
    if (option->m_group)
        toggle->setGroup(option->m_group->toggleGroup());
    return option;
}

void UIToggle::SetIsOn(bool on)
{
    if (on && m_group)
        m_group->Selected = this;
    toggle()->setOn(on);
    if (toggle()->isOn() && m_onSelected)
        m_onSelected();
}
