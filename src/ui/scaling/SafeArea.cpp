#include "scaling/SafeArea.h"

#include "scaling/Gorilla.h"
#include "scaling/IOSDevices.h"
#include "tree/Node.h"

void SafeArea::Redraw()
{
    const Node *parent = node()->parentNode();
    const bool scaled = parent && parent->component<Gorilla>();
    const double unit = scaled ? double(IOSDevices::ScaleFactor()) : 1;
    const QRectF area = IOSDevices::SafeArea();
    node()->setRectangle({}, {}, {}, area.topLeft() / unit, QPointF(area.width(), area.height()) / unit);
}
