/*
 * Switches toggles and keeps the others of a group off, by way of change(), which calls itself on
 * each other toggle that is on.
 */
#include "platform/input/Toggle.h"

void Toggle::setGroup(ToggleGroup *group)
{
    if (m_group == group)
        return;
    if (m_group)
        m_group->m_toggles.removeOne(this);
    m_group = group;
    if (!group)
        return;
    group->m_toggles.removeIf([](const auto &toggle) { return !toggle; });
    group->m_toggles << this;
    if (m_on)
        switchOthersOff(true);
}

void Toggle::change(bool on, bool telling)
{
    if (m_on == on)
        return;
    const bool keptOn = !on && m_group && !m_group->allowSwitchOff() && othersOn().isEmpty();
    if (!keptOn) {
        // Set before the others are switched off: they then find this one in othersOn(), so even a
        // group that must keep one on lets them go.
        m_on = on;
        emit isOnChanged();
        if (on)
            switchOthersOff(telling);
    }
    if (telling)
        onChange.raise(m_on);
}

QList<Ref<Toggle>> Toggle::othersOn() const
{
    QList<Ref<Toggle>> others;
    if (m_group) {
        std::ranges::copy_if(m_group->m_toggles, std::back_inserter(others), [this](const auto &toggle) {
            return toggle && toggle.get() != this && toggle->isOn();
        });
    }
    return others;
}

void Toggle::switchOthersOff(bool telling)
{
    // Handlers may alter the group meanwhile, so this loops over a copy.
    for (const auto &other : othersOn()) {
        if (other)
            other->change(false, telling);
    }
}
