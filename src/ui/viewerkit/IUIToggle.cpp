/*
 * Keeps the state of a toggle and repaints it on a change; in a group, SetIsOn hands the request
 * to the group instead of changing m_on itself.
 */
#include "ui/viewerkit/IUIToggle.h"

#include "core/tools/Debug2.h"
#include "platform/tree/Graphics.h"

QString IUIToggle::Text() const { return Graphics::text(node()->child("Text")); }
void IUIToggle::SetText(const QString &text) { Graphics::setText(node()->child("Text"), text); }

void IUIToggle::SetIsOn(bool on)
{
    if (on == m_on)
        return;
    if (m_group)
        return m_group->ToggleChanged(this, on);
    ToggleChanged(on);
    if (OnChanged)
        OnChanged(on);
}

void IUIToggle::ToggleChanged(bool on)
{
    m_on = on;
    paint(on);
}

void IUIToggle::SetUIToggleGroup(const Group &group)
{
    // A toggle can't move directly between groups; it keeps the old one until null is set.
    if (group && m_group)
        return Debug2::LogWarning("插入無效");
    if (m_group)
        m_group->m_toggles.removeOne(this);
    m_group = group;
    if (group)
        group->m_toggles << this;
}

void IUIToggle::tap()
{
    // Switching on is always passed on to SetIsOn.
    if (!m_on || !m_group || m_group->MultiToggle || m_group->AllowToggleOff)
        SetIsOn(!m_on);
}
