#pragma once

#include "platform/tree/Component.h"

class Toggle;

// Toggles of which at most one is on.
class ToggleGroup : public Component {
    Q_OBJECT
    Q_PROPERTY(bool allowSwitchOff READ allowSwitchOff WRITE setAllowSwitchOff)

public:
    bool allowSwitchOff() const
    {
        return m_allowSwitchOff;
    } // if false, the toggle that is on can't be switched off
    void setAllowSwitchOff(bool allow) { m_allowSwitchOff = allow; }

private:
    friend class Toggle;

    bool m_allowSwitchOff = false;
    QList<Ref<Toggle>> m_toggles;
};
