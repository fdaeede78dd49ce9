/*
 * Connects a toggle to its bar, so that switching it on records the tab in the bar's Selected and
 * calls the tab's callback. Both a change of the toggle and a call from code end in SetIsOn.
 */
#include "ui/widgets/bars/UISwitchItem.h"

#include "platform/tree/Graphics.h"

UISwitchItem *UISwitchItem::Load(const Arguments &arguments)
{
    auto *tab = UIBase::Load<UISwitchItem>();
    tab->SetText(arguments.Text);
    tab->m_bar = arguments.Parent;
    tab->node()->setParentNode(arguments.Parent->node());
    tab->TGG()->setGroup(arguments.Parent->Group());
    // Must come before m_onSelected is set, which keeps the initial state from calling it.
    tab->SetIsOn(arguments.IsOn);
    tab->m_onSelected = arguments.OnSelected;
    tab->TGG()->onChange.add([tab](bool on) {
        if (on && !(tab->m_bar->Selected == tab))
            tab->SetIsOn(true);
    });
    // Needs the tab's text and its place under the bar, as both affect the cell size.
    arguments.Parent->FixSize();
    return tab;
}

QString UISwitchItem::Text() const { return Graphics::text(m_label); }
void UISwitchItem::SetText(const QString &text) { Graphics::setText(m_label, text); }
Label *UISwitchItem::Words() const { return Graphics::label(m_label); }

void UISwitchItem::SetIsOn(bool on)
{
    TGG()->setOnSilently(on);
    // Asks the toggle for its actual state. A tab that is off leaves the bar's Selected as it was.
    if (!IsOn())
        return;
    m_bar->Selected = this;
    if (m_onSelected)
        m_onSelected(this);
}
