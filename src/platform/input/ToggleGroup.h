#pragma once

#include "platform/tree/Component.h"

class Toggle;

// Toggles of which at most one is on.
class ToggleGroup : public Component {
    Q_OBJECT
    Q_PROPERTY(bool allowSwitchOff READ allowSwitchOff WRITE setAllowSwitchOff)

public:
    bool allowSwitchOff() const { return m_allowSwitchOff; } // else one of them stays on
    void setAllowSwitchOff(bool allow) { m_allowSwitchOff = allow; }

private:
    friend class Toggle;

    bool m_allowSwitchOff = false;
    QList<Ref<Toggle>> m_toggles;
};
