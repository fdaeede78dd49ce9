#pragma once

#include "platform/tree/Ref.h"

#include <QList>
#include <functional>

class IUIToggle;

namespace Welmar::UI {

// Toggles of which one is on, unless it allows more or none. Whoever makes the toggles makes their group;
// they keep it alive.
class UIToggleGroup {
public:
    bool AllowToggleOff = false; // of the last one
    bool MultiToggle = false;

    // After every choice: those that are on, then those that are off.
    std::function<void(const QList<IUIToggle *> &, const QList<IUIToggle *> &)> OnChanged;

    const QList<Ref<IUIToggle>> &Toggles() const { return m_toggles; } // in the order they joined
    void ToggleChanged(IUIToggle *Target, bool value);                 // one of them asks to change

    // One after the other, by the rules of the group.
    void SetAllTogglesOn() { setAll(true); }
    void SetAllTogglesOff() { setAll(false); }

private:
    friend class ::IUIToggle;
    bool decide(const IUIToggle *Target, bool value) const;
    void setAll(bool on);

    QList<Ref<IUIToggle>> m_toggles;
};

} // namespace Welmar::UI
