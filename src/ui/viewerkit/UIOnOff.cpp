/*
 * Flips the switch on a tap and announces each set, by signal first, then by callback.
 */
#include "ui/viewerkit/UIOnOff.h"

#include "platform/input/Button.h"
#include "platform/tree/Node.h"

void UIOnOff::onCreate()
{
    node()->component<Button>()->onClick.add([this] { SetIsOn(!m_on); });
}

void UIOnOff::SetIsOn(bool on)
{
    m_on = on;
    emit isOnChanged();
    if (OnChanged)
        OnChanged(on);
}
