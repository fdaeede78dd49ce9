/*
 * Places its node at the screen's safe area, converted to the units of the parent.
 */
#include "ui/scaling/SafeArea.h"

#include "platform/tree/Node.h"
#include "ui/scaling/Gorilla.h"
#include "ui/scaling/IOSDevices.h"

void SafeArea::Redraw()
{
    const Node *parent = node()->parentNode();
    const bool scaled = parent && parent->component<Gorilla>();
    // Below a Gorilla with a factor of 3, an area 1125 wide becomes 375 units.
    const double unit = scaled ? double(IOSDevices::ScaleFactor()) : 1;
    const QRectF area = IOSDevices::SafeArea();
    node()->setRectangle({}, {}, {}, area.topLeft() / unit, QPointF(area.width(), area.height()) / unit);
}
