/*
 * Keeps a tree of nodes on top of Qt Quick items: it turns anchors, pivot and size delta into item
 * geometry, and runs the hooks of the components. Vertical values count upwards from the lower
 * edge of the parent, Qt's downwards from the upper, so place() and setSpan() convert between
 * them. Changes of parent and size arrive through itemChange() and geometryChange(), which pass
 * them on to the children and the layout state. Hooks wait for awake(); destroyNow() ends them,
 * and runDestroys() frees the memory later.
 */
#include "platform/tree/Node.h"

#include "platform/graphics/TextSize.h"
#include "platform/time/Clock.h"
#include "platform/time/Guard.h"
#include "platform/time/Tasks.h"
#include "platform/tree/CopyOf.h"

#include <private/qquickitem_p.h>

#include <QQuickWindow>

namespace {

double &along(QPointF &point, Axis axis) { return axis == Axis::X ? point.rx() : point.ry(); }
double along(const QPointF &point, Axis axis) { return axis == Axis::X ? point.x() : point.y(); }

std::vector<Ref<Node>> destroys;        // nodes to destroy at the end of the frame
std::vector<QPointer<QObject>> remains; // destroyed, memory not yet freed

// Counts both lists as due, since freeLater() can add an object without any node waiting in
// `destroys`.
const bool destroysGiven = Clock::give(
    Clock::Destroys, {.run = Node::runDestroys, .due = [] { return !destroys.empty() || !remains.empty(); }});

// The owner of nodes that have no parent yet.
QObject *looseNodes()
{
    static QObject *holder = new QObject;
    return holder;
}

void takeTextSize(const QQuickItem *text, bool inWidth)
{
    if (auto *node = qobject_cast<Node *>(text->parentItem()))
        node->layoutState().mark(inWidth ? Axis::X : Axis::Y);
}

} // namespace

Node::Node(QQuickItem *parent)
{
    if (parent) {
        setParent(parent);
        setParentItem(parent);
    }
}

Node::~Node()
{
    // Otherwise each child would remove itself from the list while the item is destroyed.
    m_children.clear();
}

Node *Node::create(const QString &name)
{
    auto *node = new Node;
    node->setObjectName(name);
    node->awake();
    return node;
}

QList<Node *> Node::withoutParent()
{
    QList<Node *> nodes;
    for (QObject *object : looseNodes()->children())
        nodes << static_cast<Node *>(object);
    return nodes;
}

void Node::setActive(bool active)
{
    if (m_active == active)
        return;
    m_active = m_layoutState.active = active;
    setVisible(active);
    updateActivity();
    // Asks the parent's group directly, because mark() on this node wouldn't climb once the node
    // is inactive.
    m_layoutState.markAbove();
}

QList<QQuickItem *> Node::graphics() const
{
    QList<QQuickItem *> graphics;
    for (QQuickItem *item : childItems()) {
        if (!qobject_cast<Node *>(item))
            graphics << item;
    }
    return graphics;
}

Node *Node::child(const QString &name) const
{
    for (Node *child : m_children) {
        if (child->objectName() == name)
            return child;
    }
    return nullptr;
}

void Node::setParentNode(Node *parent, int index)
{
    if (parent && parent->destroyed())
        qCritical().noquote() << objectName() << "gets a destroyed parent:" << parent->objectName();
    if (parent != parentNode() || !parent) {
        setParent(parent ? static_cast<QObject *>(parent) : looseNodes());
        setParentItem(parent);
    }
    if (index >= 0)
        setSiblingIndex(index);
}

void Node::setParentNodeKeepingPlace(Node *parent)
{
    const QSizeF size = this->size();
    const auto pivot = [&] { return QPointF(m_pivot.x() * size.width(), (1 - m_pivot.y()) * size.height()); };
    // Taken before the move: the pivot's point in the scene and the node's full transform are both
    // lost with the old parent.
    const QPointF place = mapToScene(pivot());
    const QTransform before = itemTransform(nullptr, nullptr);
    setParentNode(parent);
    if (!parent)
        return;
    // What remains to be done inside the new parent. A node drawn at scale 1 that moves below a
    // parent drawn at 2 gets scale 0.5. The first row of the matrix gives a single scale and
    // angle, and the angle is negated because setAngle() counts counterclockwise.
    const QTransform change = before * parent->itemTransform(nullptr, nullptr).inverted();
    const float scale = float(std::hypot(change.m11(), change.m12()));
    setLocalScale({scale, scale, m_localScale.z()});
    setAngle(-qRadiansToDegrees(std::atan2(change.m12(), change.m11())));
    const QPointF corner = parent->mapFromScene(place) - pivot();
    setPlace(corner.x(), parent->height() - corner.y() - size.height(), size.width(), size.height());
}

int Node::siblingIndex() const
{
    const Node *parent = parentNode();
    return parent ? int(parent->m_children.indexOf(const_cast<Node *>(this))) : 0;
}

void Node::setSiblingIndex(int index)
{
    Node *parent = parentNode();
    if (!parent)
        return;
    auto &siblings = parent->m_children;
    const int from = int(siblings.indexOf(this));
    const int to = std::clamp(index, 0, int(siblings.size()) - 1);
    if (from == to)
        return;
    siblings.move(from, to);
    // Qt paints by its own order of child items, so that has to follow m_children. At the end
    // there is no next sibling, but one before it exists, since `from` and `to` differ.
    if (to + 1 < siblings.size())
        stackBefore(siblings[to + 1]);
    else
        stackAfter(siblings[to - 1]);
    m_layoutState.markAbove();
}

void Node::add(Component *component)
{
    component->setParent(this);
    component->m_node = this;
    m_components << component;
    // Before awake() the component is only recorded; awake() then runs its hooks together with
    // those of the whole tree.
    if (!m_awake)
        return;
    guarded("A creation hook", [&] { component->onCreate(); });
    if (component->running())
        component->show();
}

void Node::setAnchorMin(QPointF value)
{
    m_anchorMin = value;
    resize();
}

void Node::setAnchorMax(QPointF value)
{
    m_anchorMax = value;
    resize();
}

void Node::setPivot(QPointF value)
{
    m_pivot = value;
    // Qt numbers its nine transform origins row by row from the upper left. The pivot (0.5, 1)
    // gives column 1 and row 0, so 1, the middle of the upper edge; (0, 0) gives 0 and 2, so 6,
    // the lower left. A pivot such as 0.25 matches none and leaves the correction to place().
    const double column = value.x() * 2, row = (1 - value.y()) * 2;
    const auto isWhole = [](double step) { return step == 0 || step == 1 || step == 2; };
    m_pivotIsOrigin = isWhole(column) && isWhole(row);
    setTransformOrigin(m_pivotIsOrigin ? TransformOrigin(int(row) * 3 + int(column)) : TopLeft);
    place();
}

void Node::setAnchoredPosition(QPointF value)
{
    m_anchoredPosition = value;
    // The position has no part in the size, so unlike the anchors this needs no resize().
    place();
}

void Node::setSizeDelta(QPointF value)
{
    m_sizeDelta = value;
    resize();
}

QPointF Node::offsetMin() const
{
    return m_anchoredPosition - QPointF(m_pivot.x() * m_sizeDelta.x(), m_pivot.y() * m_sizeDelta.y());
}

QPointF Node::offsetMax() const
{
    return m_anchoredPosition +
           QPointF((1 - m_pivot.x()) * m_sizeDelta.x(), (1 - m_pivot.y()) * m_sizeDelta.y());
}

void Node::setOffsetMin(QPointF value)
{
    // Moves the lower left corner and keeps the upper right. With pivot 0.5, position 10 and size
    // delta 20 the offsets are 0 and 20; a new minimum of 4 gives size delta 16 and position 12,
    // so the maximum is still 20.
    const QPointF moved = value - offsetMin();
    m_sizeDelta -= moved;
    m_anchoredPosition += QPointF((1 - m_pivot.x()) * moved.x(), (1 - m_pivot.y()) * moved.y());
    resize();
}

void Node::setOffsetMax(QPointF value)
{
    const QPointF moved = value - offsetMax();
    m_sizeDelta += moved;
    m_anchoredPosition += QPointF(m_pivot.x() * moved.x(), m_pivot.y() * moved.y());
    resize();
}

void Node::setLocalScale(QVector3D value)
{
    m_localScale = value;
    setScale(value.x());
    // Qt scales about the pivot itself if that is its origin. Otherwise the upper left corner
    // depends on the scale and has to be worked out again.
    if (!m_pivotIsOrigin)
        place();
}

void Node::setAngle(double degrees)
{
    setRotation(-degrees);
    if (!m_pivotIsOrigin)
        place();
}

void Node::setRectangle(QPointF anchorMin, QPointF anchorMax, QPointF pivot, QPointF position,
                        QPointF sizeDelta)
{
    m_anchorMin = anchorMin;
    m_anchorMax = anchorMax;
    m_anchoredPosition = position;
    m_sizeDelta = sizeDelta;
    setPivot(pivot);
    resize();
}

void Node::setPlace(double left, double bottom, double width, double height)
{
    setSpan(Axis::X, left, width);
    setSpan(Axis::Y, outerSize(Axis::Y) - bottom - height, height);
}

double Node::outerSize(Axis axis) const
{
    if (!m_parent)
        return 0;
    return axis == Axis::X ? m_parent->width() : m_parent->height();
}

double Node::sizeAlong(Axis axis) const
{
    // Between anchors 0.25 and 0.75 in a parent of 200, a size delta of 10 gives 110.
    return outerSize(axis) * (along(m_anchorMax, axis) - along(m_anchorMin, axis)) + along(m_sizeDelta, axis);
}

void Node::setSizeAlong(Axis axis, double size)
{
    along(m_sizeDelta, axis) += size - sizeAlong(axis);
    place();
}

void Node::setSpan(Axis axis, double begin, double size)
{
    const double outer = outerSize(axis);
    const double anchor = along(m_anchorMin, axis), span = along(m_anchorMax, axis) - anchor;
    const double pivot = along(m_pivot, axis);
    const double low = axis == Axis::X ? begin : outer - begin - size;
    // Solves the equations of place() backwards, so a later place() gives the same result. With
    // outer 200, anchors 0 and 1, pivot 0.5, begin 20 and size 100, the size delta becomes -100
    // and the position 20 + 50 - 100 = -30.
    along(m_sizeDelta, axis) = size - outer * span;
    along(m_anchoredPosition, axis) = low + pivot * size - outer * (anchor + span * pivot);
    if (axis == Axis::X) {
        setX(begin);
        if (size != width())
            setWidth(size);
    } else {
        setY(begin);
        if (size != height())
            setHeight(size);
    }
    if (!m_pivotIsOrigin)
        place();
}

void Node::place()
{
    const QSizeF size(sizeAlong(Axis::X), sizeAlong(Axis::Y));
    if (!m_parent) { // without a parent there is a size, but no position
        setSize(size);
        if (parentItem()) // the stage; its window scales it from the upper left
            setTransformOrigin(TopLeft);
        return;
    }
    const QPointF span = m_anchorMax - m_anchorMin;
    const QPointF pivot(m_pivot.x() * size.width(), (1 - m_pivot.y()) * size.height());
    // The pivot's point in the parent, measured from above. With parent height 100, both vertical
    // anchors 0, pivot 0 and position 10 it lies at 90; a height of 20 then puts the upper edge at
    // 70.
    const QPointF place(
        m_parent->width() * (m_anchorMin.x() + span.x() * m_pivot.x()) + m_anchoredPosition.x(),
        m_parent->height() * (1 - m_anchorMin.y() - span.y() * m_pivot.y()) - m_anchoredPosition.y());
    setPosition(place - (m_pivotIsOrigin ? pivot : turned(pivot)));
    setSize(size);
}

// Qt maps points wrongly if the transform origin isn't a corner, the middle of an edge or the centre. For
// other pivots the node is rotated about its upper left corner and moved by the difference.
QPointF Node::turned(QPointF point) const
{
    return QTransform().rotate(rotation()).scale(scale(), scale()).map(point);
}

void Node::resize()
{
    const QSizeF before = size();
    place();
    if (size() != before)
        m_layoutState.mark(width() != before.width() ? Axis::X : Axis::Y);
}

// Finds the graphics that fill the node. With anchors, each would need a binding, which takes as long as
// creating the graphic.
void Node::componentComplete()
{
    QQuickItem::componentComplete();
    for (QQuickItem *item : QQuickItemPrivate::get(this)->childItems) {
        const QQuickItemPrivate *graphic = QQuickItemPrivate::get(item);
        // A size or anchors of its own exclude a graphic; child nodes are sized by place().
        if (graphic->widthValid() || graphic->heightValid() || graphic->_anchors ||
            qobject_cast<Node *>(item))
            continue;
        m_filling << item;
        item->setSize(size());
    }
}

void Node::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() == before.size())
        return;
    for (QQuickItem *graphic : std::as_const(m_filling))
        graphic->setSize(now.size());
    m_layoutState.resized(now.width() != before.width());
    for (Node *child : std::as_const(m_children)) {
        // A child in a layout group gets its place from the layout pass that resized() has queued.
        if (!child->m_layoutState.placedByGroup())
            child->place();
        if (child->m_layoutState.fitter) // it can depend on the size of the parent
            child->m_layoutState.mark();
    }
    if (!m_awake)
        return;
    for (Component *component : copyOf(m_components))
        guarded("A size hook", [&] { component->onRectChange(); });
}

void Node::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemChildAddedChange) {
        if (auto *child = qobject_cast<Node *>(data.item))
            m_children << child;
        else
            TextSize::watch(data.item, takeTextSize);
    } else if (change == ItemChildRemovedChange) {
        // Tried by pointer, without a cast: a node being destroyed reaches this from the
        // destructor of QQuickItem, when qobject_cast no longer finds a Node in it.
        if (!m_children.removeOne(data.item)) {
            TextSize::unwatch(data.item);
            m_filling.removeOne(data.item);
        } else if (m_layoutState.group) {
            m_layoutState.mark();
        }
    } else if (change == ItemParentHasChanged) {
        m_parent = qobject_cast<Node *>(data.item);
        m_layoutState.above = m_parent ? &m_parent->m_layoutState : nullptr;
        if (data.item) // without a parent the node keeps its size
            place();
        // Marks made earlier didn't reach the new ancestors, so they are passed on again.
        if (m_layoutState.due)
            m_layoutState.mark();
        m_layoutState.markAbove();
        updateActivity();
        if (m_awake)
            tellParentChange();
    }
    QQuickItem::itemChange(change, data);
}

void Node::tellParentChange()
{
    for (Component *component : copyOf(m_components))
        guarded("A parent hook", [&] { component->onParentChange(); });
    for (Node *child : copyOf(m_children))
        child->tellParentChange();
}

void Node::collect(QList<Node *> &nodes)
{
    nodes << this;
    for (Node *child : std::as_const(m_children))
        child->collect(nodes);
}

// Qt's default list property is several times slower.
QQmlListProperty<QObject> Node::parts()
{
    return {this,
            nullptr,
            [](QQmlListProperty<QObject> *list, QObject *part) {
                auto *node = static_cast<Node *>(list->object);
                part->setParent(node);
                if (auto *item = qobject_cast<QQuickItem *>(part)) {
                    item->setParentItem(node);
                } else if (auto *component = qobject_cast<Component *>(part)) {
                    component->m_node = node;
                    node->m_components << component;
                }
            },
            nullptr,
            nullptr,
            nullptr};
}

void Node::awake()
{
    setParent(looseNodes());
    QList<Node *> nodes;
    collect(nodes);
    // Two passes over the tree: the enabling hooks below come after the creation hooks of all
    // collected nodes, so they can rely on components elsewhere in the tree.
    for (Node *node : std::as_const(nodes)) {
        node->m_awake = !node->m_destroyed; // a hook of an ancestor may have destroyed the node
        for (Component *component : copyOf(node->m_components)) {
            if (!component->destroyed())
                guarded("A creation hook", [&] { component->onCreate(); });
        }
    }
    for (Node *node : std::as_const(nodes)) {
        for (Component *component : copyOf(node->m_components)) {
            // add() has already shown those that a creation hook added to a node that was awake.
            if (!component->destroyed() && component->running() && !component->m_shown)
                component->show();
        }
    }
}

void Node::updateActivity()
{
    const Node *parent = parentNode();
    const bool active = m_active && (!parent || parent->m_activeInHierarchy);
    // Nothing below can change either, since the children only look at this result and their own
    // m_active.
    if (active == m_activeInHierarchy)
        return;
    m_activeInHierarchy = active;
    for (Component *component : copyOf(m_components)) {
        if (!m_awake || !component->enabled() || component->m_shown == active)
            continue;
        if (active)
            component->show();
        else
            component->hide();
    }
    for (Node *child : copyOf(m_children))
        child->updateActivity();
}

void Node::destroy()
{
    // A node queued twice is destroyed once, because destroyNow() returns early the second time.
    destroys.emplace_back(this);
    Clock::wake();
}

void Node::destroyNow()
{
    if (m_destroyed || !m_awake)
        return;
    QList<Node *> nodes;
    collect(nodes);
    // Each pass covers the whole subtree before the next begins, so the onDestroy() hooks follow
    // the onDisable() hooks of all collected nodes. Clearing m_shown before the hook keeps a
    // nested call from running onDisable() twice.
    for (Node *node : std::as_const(nodes)) {
        for (Component *component : copyOf(node->m_components)) {
            if (std::exchange(component->m_shown, false))
                guarded("A disabled hook", [&] { component->onDisable(); });
        }
    }
    for (Node *node : std::as_const(nodes)) {
        if (!std::exchange(node->m_awake, false))
            continue; // a hook destroyed it already
        for (Component *component : copyOf(node->m_components))
            component->end();
    }
    for (Node *node : std::as_const(nodes)) {
        node->m_destroyed = true;
        Tasks::stopOwnedBy(node);
        for (const Component *component : copyOf(node->m_components))
            Tasks::stopOwnedBy(component);
    }
    setVisible(false);
    // Detaching tells the former parent, whose layout group then places the rest again. m_awake is
    // already false, so no hooks of this node run through itemChange(). The object stays alive
    // until runDestroys(), since the caller may be a hook of this very node.
    setParentItem(nullptr);
    setParent(nullptr);
    freeLater(this);
}

void Node::freeLater(QObject *destroyed)
{
    remains.emplace_back(destroyed);
    Clock::wake();
}

void Node::runDestroys()
{
    // The queue is emptied first, so nodes that a hook passes to destroy() wait for the next run.
    // What destroyNow() hands to freeLater() is picked up by the second loop and freed in this
    // call.
    for (const auto &node : std::exchange(destroys, {})) {
        if (node)
            node->destroyNow();
    }
    for (const auto &object : std::exchange(remains, {}))
        delete object;
}
