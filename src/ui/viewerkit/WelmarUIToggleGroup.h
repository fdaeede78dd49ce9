#pragma once

#include "platform/tree/Ref.h"

#include <QList>
#include <functional>

class UIItemToggle;

namespace Welmar::UI {

// Rows of which one is chosen. Whoever makes the rows makes their group; they keep it alive.
class UIToggleGroup {
public:
    // After every choice: the rows that are on, then those that are off.
    std::function<void(const QList<UIItemToggle *> &, const QList<UIItemToggle *> &)> OnChanged;

    const QList<Ref<UIItemToggle>> &Toggles() const { return m_toggles; } // in the order they joined
    void ToggleChanged(UIItemToggle *Target);                             // this one is chosen now

private:
    friend class ::UIItemToggle;

    QList<Ref<UIItemToggle>> m_toggles;
};

} // namespace Welmar::UI
