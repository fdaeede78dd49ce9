/*
 * Finds the topmost graphic at a point of the scene. From the root, hitBelow() goes through the
 * items against their paint order, converts the point into the coordinates of each, descends into
 * child nodes and tests other items as graphics of the current node. The first match ends the
 * search.
 */
#include "platform/input/HitTest.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <private/qquickrectangle_p.h>

namespace {

// The point in the item's coordinates. Nullopt if the item is scaled to 0.
std::optional<QPointF> inside(QQuickItem *item, QPointF pointInParent)
{
    QTransform toParent;
#if QT_VERSION < QT_VERSION_CHECK(6, 8, 0)
    QQuickItemPrivate::get(item)->itemToParentTransform(toParent);
#else
    QQuickItemPrivate::get(item)->itemToParentTransform(&toParent);
#endif
    bool possible = false;
    const QTransform toItem = toParent.inverted(&possible);
    return possible ? std::optional(toItem.map(pointInParent)) : std::nullopt;
}

// Qt's contains() ignores round corners.
bool covers(const QQuickItem *item, QPointF point)
{
    if (!item->contains(point))
        return false;
    const auto *plate = qobject_cast<const QQuickRectangle *>(item);
    // Capped at half of the shorter side, since clamp() below needs a lower bound that isn't above
    // the upper one.
    const double radius = plate ? std::min({plate->radius(), plate->width() / 2, plate->height() / 2}) : 0;
    // The nearest point of the area inset by the radius. For 100 by 40 with radius 10, (2, 2)
    // gives (10, 10), about 11.3 away, so the corner isn't hit.
    const QPointF within(std::clamp(point.x(), radius, item->width() - radius),
                         std::clamp(point.y(), radius, item->height() - radius));
    return radius <= 0 || std::hypot(point.x() - within.x(), point.y() - within.y()) <= radius;
}

Hit hitBelow(Node *node, QPointF point, bool blocks = true)
{
    // Children can reach beyond a node that doesn't clip, so its bounds only count if it does.
    if (!node->isVisible() || (node->clip() && !node->contains(point)))
        return {};
    if (const auto *group = node->component<CanvasGroup>())
        blocks = group->blocksRaycasts() && (blocks || group->ignoreParentGroups());
    // Only a group that ignores its parents could turn blocks on again further down, so without
    // one the subtree is skipped.
    if (!blocks && !CanvasGroup::anyIgnoresParents())
        return {};
    const QList<QQuickItem *> items = QQuickItemPrivate::get(node)->paintOrderChildItems();
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        const auto place = inside(*item, point);
        if (!place)
            continue;
        if (auto *child = qobject_cast<Node *>(*item)) {
            if (const Hit hit = hitBelow(child, *place, blocks); hit.node)
                return hit;
        } else if (blocks && node->raycastTarget() && (*item)->isVisible() && covers(*item, *place)) {
            return {node, *item};
        }
    }
    return {};
}

} // namespace

Hit Hit::at(QPointF point)
{
    Node *root = Stage::root();
    return hitBelow(root, root->mapFromScene(point));
}
