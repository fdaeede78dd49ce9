/*
 * Reserves a fixed strip for the tools and leaves the rest to the photo: 330 points of width if
 * the screen is wider than high, otherwise, also on a square one, 176 points of height.
 */
#include "capture/editor/PhotoTools.h"

#include "platform/tree/Node.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"

void PhotoTools::Redraw()
{
    const double width = Extensions::ToPixel(330.0, false, {}, false);
    const double height = Extensions::ToPixel(176.0, false, {}, false);
    if (IOSDevices::WidthPX() > IOSDevices::HeightPX()) {
        m_photo->setRectangle({0, 0}, {1, 1}, {0, 0}, {0, 0}, {-width, 0});
        const double shift = Extensions::ToPixel(m_shift, false, {}, false);
        node()->setRectangle({1, 0.5}, {1, 0.5}, {1, 0.5}, {shift, 0}, {width, height});
    } else {
        // The photo gives up exactly the height that the tools get below, so both have to change
        // together.
        m_photo->setRectangle({0, 0}, {1, 1}, {0, 0}, {0, height}, {0, -height});
        node()->setRectangle({0, 0}, {1, 0}, {0, 0}, {0, 0}, {0, height});
    }
}
