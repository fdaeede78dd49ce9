/*
 * Registers the enabled element with its node and marks the layout when a request changes. A
 * changed size marks one axis, anything else marks the node and what is above it.
 */
#include "platform/rect/LayoutElement.h"

#include "platform/tree/Node.h"

void LayoutElement::onEnable()
{
    node()->layoutState().element = this;
    markChanged();
}

void LayoutElement::onDisable()
{
    if (node()->layoutState().element == this)
        node()->layoutState().element = nullptr;
    markChanged();
}

void LayoutElement::set(Axis axis, Wish kind, double value)
{
    // An unchanged value causes no new layout.
    if (std::exchange(m_wishes[int(axis)][int(kind)], value) != value && node())
        node()->layoutState().mark(axis);
}

void LayoutElement::setIgnoreLayout(bool ignore)
{
    if (std::exchange(m_ignoreLayout, ignore) != ignore)
        markChanged();
}

void LayoutElement::markChanged()
{
    if (!node())
        return;
    const LayoutElement *element = node()->layoutState().element;
    // Follows the registered element, so disabling it brings the node back into the layout.
    node()->layoutState().ignored = element && element->ignoreLayout();
    node()->layoutState().mark();
    node()->layoutState().markAbove(); // needed when the element now ignores the layout
}
