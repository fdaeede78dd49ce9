/*
 * Walks the items below the stage's root, parents before their children, and records how each one
 * appears on the canvas. The walk hands path, alpha and the clipped opening down from parent to
 * child. A record is a snapshot that keeps a plain pointer to its item, while reachable() runs a
 * new hit test with the stored rectangle, so use it before the tree changes.
 */
#include "platform/inspector/Seen.h"

#include "platform/input/HitTest.h"
#include "platform/input/PressHandler.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <QJsonArray>
#include <QRegularExpression>
#include <private/qquickitem_p.h>

namespace {

const Node *nodeOf(const QQuickItem *item)
{
    // The item must be a node or lie below one, as nothing else ends the loop.
    while (!qobject_cast<const Node *>(item))
        item = item->parentItem();
    return static_cast<const Node *>(item);
}

QString typeOf(const QObject *object)
{
    // Strips both ends: "QQuickText_QML_12" becomes "Text".
    static const QRegularExpression decoration("^QQuick|_QML(TYPE)?_\\d+$");
    return QString(object->metaObject()->className()).remove(decoration);
}

QString typeOf(const Node *node)
{
    QStringList types;
    for (const Component *component : node->components())
        types << typeOf(static_cast<const QObject *>(component));
    return types.isEmpty() ? "Node" : types.join(' ');
}

void collect(QQuickItem *parent, const Seen &above, const QRectF &opening, QList<Seen> &all)
{
    for (QQuickItem *item : QQuickItemPrivate::get(parent)->paintOrderChildItems()) {
        const auto *node = qobject_cast<Node *>(item);
        Seen seen;
        seen.item = item;
        seen.path = above.path;
        if (!item->objectName().isEmpty())
            seen.path += (above.path.isEmpty() ? "" : "/") + item->objectName();
        seen.type = node ? typeOf(node) : typeOf(item);
        seen.text = item->property("text").toString();
        seen.rect = item->mapRectToItem(Stage::root(), {0, 0, item->width(), item->height()});
        seen.visible = item->isVisible();
        seen.alpha = above.alpha * item->opacity();
        // An item without width or height intersects nothing, so it never counts as shown.
        seen.shown = seen.visible && seen.alpha > 0 && seen.rect.intersects(opening);
        all << seen;
        // Only clipping items narrow the opening: if it ends at x = 400, one from 300 to 500
        // leaves its children 300 to 400.
        collect(item, seen, item->clip() ? opening & seen.rect : opening, all);
    }
}

double tidy(double number) { return std::round(number * 100) / 100; }

} // namespace

QJsonObject Seen::json() const
{
    const QJsonArray place{tidy(rect.x()), tidy(rect.y()), tidy(rect.width()), tidy(rect.height())};
    QJsonObject json{
        {"path", path}, {"type", type}, {"rect", place}, {"visible", visible}, {"alpha", tidy(alpha)}};
    if (!text.isNull())
        json["text"] = text;
    return json;
}

bool Seen::reachable() const
{
    const Hit hit = Hit::at(Stage::root()->mapToScene(rect.center()));
    if (!hit.node)
        return false;
    if (item == hit.graphic || item->isAncestorOf(hit.graphic) || hit.node->isAncestorOf(item))
        return true;
    // The background of a button may be beside its label.
    const auto *button = hit.node->componentAbove<PressHandler>();
    // Without the null check, two places outside any button would match.
    return button && button == nodeOf(item)->componentAbove<PressHandler>();
}

QList<Seen> Seen::all()
{
    QList<Seen> all;
    Node *root = Stage::root();
    // The root itself isn't listed, and its own opacity isn't counted.
    collect(root, {}, {0, 0, root->width(), root->height()}, all);
    return all;
}
