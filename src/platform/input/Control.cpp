#include "input/Control.h"

void Control::setInteractable(bool interactable)
{
    if (std::exchange(m_interactable, interactable) != interactable)
        emit interactableChanged();
}

void Control::onPointerClick(const PointerEvent &)
{
    if (m_interactable)
        onTap();
}

void Control::setPressed(bool pressed)
{
    if (std::exchange(m_pressed, pressed) != pressed)
        emit pressedChanged();
}
