#pragma once

#include "platform/tree/Ref.h"

#include <QList>
#include <functional>

class IUIToggle;

namespace Welmar::UI {

// A group of toggles, one of which is on, unless the group allows several or none. The toggles share its
// ownership.
class UIToggleGroup {
public:
    bool AllowToggleOff = false; // allows switching off the last toggle that is on
    bool MultiToggle = false;

    // Called after every change with the toggles that are on, and those that are off.
    std::function<void(const QList<IUIToggle *> &, const QList<IUIToggle *> &)> OnChanged;

    const QList<Ref<IUIToggle>> &Toggles() const { return m_toggles; } // in the order in which they joined
    void ToggleChanged(IUIToggle *Target, bool value); // called by a toggle that should change

    // Changes the toggles one after another, each according to the rules of the group.
    void SetAllTogglesOn() { setAll(true); }
    void SetAllTogglesOff() { setAll(false); }

private:
    friend class ::IUIToggle;
    bool decide(const IUIToggle *Target, bool value) const;
    void setAll(bool on);

    QList<Ref<IUIToggle>> m_toggles;
};

} // namespace Welmar::UI
