#include "planned/bimkit/PressButton.h"

#include "bimkit/kit/ui_bim.h"
#include "platform/tree/Node.h"

using namespace ui_corvane;

void PressButton::onDisable() { m_guard.giveBack(); }
void PressButton::onPointerDown(const PointerEvent &) { m_guard.down(node()->componentAbove<ui_bim>()); }
void PressButton::onPointerUp(const PointerEvent &) { m_guard.up(); }
void PressButton::onPointerExit(const PointerEvent &) { m_guard.leave(); }

void PressButton::onPointerClick(const PointerEvent &)
{
    if (m_guard.click())
        onClick.raise();
}
