#include "ui/notifications/HeaderGap.h"

#include "platform/input/CanvasGroup.h"
#include "platform/input/HitTest.h"
#include "platform/input/PressHandler.h"
#include "platform/time/Clock.h"
#include "ui/scaling/Extensions.h"

// Headers don't grow with the user's scale.
static double pixels(double points) { return Extensions::ToPixel(points, false, {}, false); }

// The place of the button at this point. Null if there is none, or only something as wide as the page, such
// as the background of a sheet.
static QRectF buttonAt(const Node *area, QPointF point)
{
    const Node *node = Hit::at(area->mapToScene(point)).node;
    while (node && !node->component<PressHandler>())
        node = node->parentNode();
    const QRectF place = node ? node->mapRectToItem(area, node->boundingRect()) : QRectF();
    return place.width() < area->width() / 2 ? place : QRectF();
}

void HeaderGap::onEnable()
{
    s_all << this;
    m_frames = Clock::frameEnded().subscribe([this] { place(); });
}

void HeaderGap::onDisable()
{
    s_all.removeOne(this);
    m_frames = {};
}

void HeaderGap::place()
{
    if (std::ranges::none_of(node()->children(), &Node::active))
        return;
    const Room room = search();
    const double width = std::min(room.right - room.left, pixels(300));
    const double centred = (node()->parentNode()->width() - width) / 2;
    node()->setAnchoredPosition({std::clamp(centred, room.left, room.right - width), -pixels(2)});
    node()->setSizeAlong(Axis::X, width);
}

HeaderGap::Room HeaderGap::search() const
{
    const auto receiveTouches = [](bool receive) {
        for (const HeaderGap *gap : std::as_const(s_all))
            gap->node()->component<CanvasGroup>()->setBlocksRaycasts(receive);
    };
    receiveTouches(false);
    const Node *area = node()->parentNode();
    const double margin = pixels(50), end = area->width() - margin;
    const double step = pixels(20); // narrower than any button
    Room room{margin, margin};
    double free = margin; // end of the last button
    const auto close = [&](double at) {
        if (at - free > room.right - room.left)
            room = {free, at};
    };
    for (double x = margin; x < end + step; x += step) {
        const QRectF button = buttonAt(area, {std::min(x, end), pixels(24)});
        if (button.isNull())
            continue;
        close(std::min(button.left(), end));
        free = x = std::max(x, button.right());
    }
    close(end);
    receiveTouches(true);
    return room;
}
