/*
 * Applies the group's rules to a toggle that asks to change, updates the others, then reports who
 * is on and off.
 */
#include "ui/viewerkit/WelmarUIToggleGroup.h"

#include "ui/viewerkit/IUIToggle.h"

using Welmar::UI::UIToggleGroup;

// Switching on is always granted. Switching off is refused without AllowToggleOff, unless
// MultiToggle is set and another toggle is still on.
bool UIToggleGroup::decide(const IUIToggle *Target, bool value) const
{
    const auto isOther = [&](const Ref<IUIToggle> &toggle) {
        return toggle && toggle != Target && toggle->IsOn();
    };
    return value || (!AllowToggleOff && (!MultiToggle || std::ranges::none_of(m_toggles, isOther)));
}

void UIToggleGroup::ToggleChanged(IUIToggle *Target, bool value)
{
    const bool isOn = decide(Target, value);
    QList<IUIToggle *> on, off;
    for (const auto &toggle : std::as_const(m_toggles)) {
        if (!toggle)
            continue;
        if (toggle == Target)
            toggle->ToggleChanged(isOn);
        else if (!MultiToggle)
            toggle->ToggleChanged(false);
        (toggle->IsOn() ? on : off) << toggle.get();
    }
    if (OnChanged && !(on.isEmpty() && off.isEmpty()))
        OnChanged(on, off);
}

void UIToggleGroup::setAll(bool on)
{
    // Walks a copy, so the loop holds even if a callback changes the list.
    for (const auto &toggle : QList(m_toggles)) {
        if (toggle)
            toggle->SetIsOn(on);
    }
}
