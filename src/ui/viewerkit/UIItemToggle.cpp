#include "ui/viewerkit/UIItemToggle.h"

#include "core/tools/Debug2.h"
#include "platform/input/Button.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/viewerkit/UIUtility.h"

UIItemToggle *UIItemToggle::Load(const Arguments &arguments)
{
    auto *row = UIUtility::Load<UIItemToggle>();
    Node *text = row->node()->child("Text");
    row->ID = arguments.ID.isNull() ? "" : arguments.ID;
    Fill::text(text, arguments.Text, arguments.Alignment, arguments.TextColor);
    if (arguments.Icon) {
        Node *icon = Templates::load("UI/UIItemToggle/Icon");
        icon->setParentNode(row->node(), 0);
        Fill::icon(icon, arguments.Icon, arguments.IconColor);
        text->component<Hippo>()->Set({.Left = 36, .Right = 36});
    }
    row->SetIsOn(arguments.IsOn);
    row->SetUIToggleGroup(arguments.Group);
    if (arguments.BackgroundColor)
        Graphics::setColor(row->node(), *arguments.BackgroundColor);
    row->node()->setRaycastTarget(arguments.Interatable);
    return row;
}

void UIItemToggle::onStart()
{
    node()->component<Button>()->onClick.add([this] {
        if (!m_on)
            SetIsOn(true);
    });
}

QString UIItemToggle::Text() const { return Graphics::text(node()->child("Text")); }
void UIItemToggle::SetText(const QString &text) { Graphics::setText(node()->child("Text"), text); }

void UIItemToggle::SetIsOn(bool on)
{
    if (on == m_on)
        return;
    if (m_group)
        return m_group->ToggleChanged(this);
    ToggleChanged(on);
    if (OnChanged)
        OnChanged(on);
}

void UIItemToggle::ToggleChanged(bool on)
{
    m_on = on;
    node()->child("Check")->setActive(on);
}

void UIItemToggle::SetUIToggleGroup(const Group &group)
{
    if (group && m_group)
        return Debug2::LogWarning("插入無效");
    if (m_group)
        m_group->m_toggles.removeOne(this);
    m_group = group;
    if (group)
        group->m_toggles << this;
}
