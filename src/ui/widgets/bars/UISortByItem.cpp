/*
 * Connects the toggle of a key with the state of its bar. A key that is switched on stores itself
 * as the bar's selection, turns its arrow and reports the direction.
 */
#include "ui/widgets/bars/UISortByItem.h"

#include "platform/tree/Graphics.h"

UISortByItem *UISortByItem::Load(const Arguments &arguments)
{
    auto *key = UIBase::Load<UISortByItem>();
    Graphics::setText(key->m_label, arguments.Text);
    key->m_bar = arguments.Parent;
    key->m_onSelected = arguments.OnSelected;
    key->node()->setParentNode(arguments.Parent->node());
    key->TGG()->setGroup(arguments.Parent->Group());
    key->SetIsOn(arguments.IsOn);
    key->TGG()->onChange.add([key](bool on) { key->onTap(on); });
    return key;
}

void UISortByItem::SetIsOn(bool on)
{
    // Silent, so that it doesn't call onTap(), which could reverse the order.
    TGG()->setOnSilently(on);
    if (!IsOn())
        return;
    m_bar->Selected = this;
    tellDirection();
}

void UISortByItem::onTap(bool on)
{
    if (!on)
        return;
    // This must come before SetIsOn(), which makes this key the selected one; otherwise every tap
    // would reverse the order.
    if (m_bar->Selected == this)
        m_bar->ToMax = !m_bar->ToMax;
    SetIsOn(true);
}

void UISortByItem::tellDirection() const
{
    m_arrow->setAngle(m_bar->ToMax ? 180 : 0);
    if (m_onSelected)
        m_onSelected(m_bar->ToMax);
}
