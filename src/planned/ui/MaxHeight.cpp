#include "planned/ui/MaxHeight.h"

#include "platform/tree/Node.h"
#include "ui/scaling/IOSDevices.h"

void MaxHeight::grow()
{
    const double screen = double(IOSDevices::HeightPX());
    // Changing the offsets changes the rect, which calls grow() again. This check ends the cycle.
    if (qFuzzyCompare(node()->height(), screen))
        return;
    const QPointF lower = node()->offsetMin(), upper = node()->offsetMax();
    const double below = IOSDevices::SafeArea().y();
    // The height without offsets, so the new ones don't build on the old.
    const double spanned = node()->height() + lower.y() - upper.y();
    node()->setOffsetMin({lower.x(), -below});
    node()->setOffsetMax({upper.x(), std::max(0.0, screen - below - spanned)});
}
