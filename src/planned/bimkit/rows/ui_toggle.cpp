/*
 * Handles selecting a row, alone or under the rules of a group. A tap asks the group first, then
 * flips the state, plays the animation and raises the event.
 */
#include "planned/bimkit/rows/ui_toggle.h"

#include "planned/bimkit/rows/ui_toggle_group.h"

using namespace ui_corvane;

void ui_toggle::tapped()
{
    ui_item_fade::tapped();
    // Check may already have deselected other toggles when it returns.
    if (m_group && !m_group->Check(this))
        return;
    SetIsSelect(!m_isSelect);
    OnValueChanged.raise(this);
}

void ui_toggle::onDestroy()
{
    // The group holds plain pointers, so the toggle must leave its list before it is gone.
    SetGroup(nullptr);
    ui_item_fade::onDestroy();
}

void ui_toggle::RemoveAllListeners()
{
    ui_item_fade::RemoveAllListeners();
    OnValueChanged.clear();
}

void ui_toggle::SetIsSelect(bool select)
{
    m_isSelect = select;
    PlayAnim();
}

void ui_toggle::SetGroup(const std::shared_ptr<ui_toggle_group> &group)
{
    if (m_group)
        m_group->m_toggles.removeOne(this);
    m_group = group;
    if (m_group)
        m_group->m_toggles << this;
}
