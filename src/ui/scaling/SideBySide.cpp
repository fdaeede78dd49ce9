/*
 * Works out whether a landscape screen is lower than Height, and redraws the adapters below when
 * the answer changes.
 */
#include "ui/scaling/SideBySide.h"

#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"

void SideBySide::Redraw()
{
    const QSizeF screen = IOSDevices::SafeArea().size();
    const bool needed = screen.width() > screen.height() && double(toPixel(Height)) > screen.height();
    // m_needed is updated before anyone is told, so a repeated Redraw with the same answer ends
    // here.
    if (std::exchange(m_needed, needed) == needed)
        return;
    emit neededChanged();
    for (Base *adapter : node()->componentsBelow<Base>()) // bindings have changed their values
        adapter->Redraw();
}
