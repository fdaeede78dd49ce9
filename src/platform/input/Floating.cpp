/*
 * Keeps a list of the enabled floating nodes, and computes from it how much of a view's height
 * remains usable above them. The list changes before the shared event is raised, so listeners that
 * call freeHeight() get the new result.
 */
#include "platform/input/Floating.h"

#include "platform/tree/Node.h"

#include <private/qquickitem_p.h>

static QList<const Floating *> s_shown;

// True if `upper` is painted over `lower` and isn't inside it.
static bool isOver(QQuickItem *upper, const QQuickItem *lower)
{
    // Climbs to the first ancestor that also holds lower, while upper becomes the child on that
    // path. The paint order of the children there decides.
    for (QQuickItem *above = upper->parentItem(); above; upper = above, above = above->parentItem()) {
        if (!above->isAncestorOf(lower))
            continue;
        const QList<QQuickItem *> order = QQuickItemPrivate::get(above)->paintOrderChildItems();
        const auto holdsLower = [lower](const QQuickItem *item) {
            return item == lower || item->isAncestorOf(lower);
        };
        return order.indexOf(upper) > std::ranges::find_if(order, holdsLower) - order.begin();
    }
    return false;
}

double Floating::freeHeight(const Node *view, const Node *content)
{
    double free = view->height();
    for (const Floating *each : std::as_const(s_shown)) {
        const QRectF area = view->mapRectFromItem(each->node(), each->node()->boundingRect());
        const bool coversTheEnd = area.top() > view->height() / 2 && area.top() < view->height() &&
                                  area.left() < view->width() && area.right() > 0;
        // In a view 800 high, a node from 700 to 760 leaves 40 below it, so 700 - 40 = 660 are
        // free.
        if (coversTheEnd && isOver(each->node(), content))
            free = std::min(free, area.top() - std::max(view->height() - area.bottom(), 0.0));
    }
    return free;
}

Event<> &Floating::onChange()
{
    static Event<> event;
    return event;
}

void Floating::onEnable()
{
    s_shown << this;
    onChange().raise();
}

void Floating::onDisable()
{
    s_shown.removeOne(this);
    onChange().raise();
}
