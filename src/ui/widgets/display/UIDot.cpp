/*
 * Creates a dot and changes its colour and size together, so both follow the one flag that is
 * stored.
 */
#include "ui/widgets/display/UIDot.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

UIDot *UIDot::Load(bool IsOn)
{
    auto *dot = UIBase::Load<UIDot>();
    dot->SetIsOn(IsOn);
    return dot;
}

void UIDot::SetIsOn(bool on)
{
    m_on = on;
    Graphics::setColor(node(), on ? On : Off);
    Tweens::scale(node(), on ? 1.5 : 1, {.seconds = 0.2, .ease = QEasingCurve::OutBack});
}
