/*
 * Tints the node's graphic with m_pressColor on a press and sets it to white on release or when
 * the pointer leaves.
 */
#include "ui/helpers/ButtonHelper.h"

#include "platform/tree/Graphics.h"

void ButtonHelper::onPointerDown(const PointerEvent &) { Graphics::setColor(node(), m_pressColor); }

void ButtonHelper::onPointerUp(const PointerEvent &) { Graphics::setColor(node(), Qt::white); }

void ButtonHelper::onPointerExit(const PointerEvent &) { Graphics::setColor(node(), Qt::white); }
