#include "ui/viewerkit/WelmarUIToggleGroup.h"

#include "ui/viewerkit/UIItemToggle.h"

void Welmar::UI::UIToggleGroup::ToggleChanged(UIItemToggle *Target)
{
    QList<UIItemToggle *> on, off;
    for (const auto &toggle : std::as_const(m_toggles)) {
        if (!toggle)
            continue;
        toggle->ToggleChanged(toggle == Target);
        (toggle == Target ? on : off) << toggle.get();
    }
    if (OnChanged && !(on.isEmpty() && off.isEmpty()))
        OnChanged(on, off);
}
