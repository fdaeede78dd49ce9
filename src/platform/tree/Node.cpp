#include "tree/Node.h"

#include "device/Guard.h"
#include "rect/Layout.h"
#include "time/Clock.h"
#include "time/Tasks.h"
#include "time/Tweens.h"
#include "tree/Lifecycle.h"
#include "tree/Scenes.h"

#include <QQuickWindow>

Node::Node(QQuickItem *parent)
{
    setTransformOriginPoint({});
    if (parent) {
        setParent(parent);
        setParentItem(parent);
    }
}

Node::~Node()
{
    // Children leave one by one while the item is taken apart; nobody needs the list then.
    m_children.clear();
}

Node *Node::create(const QString &name)
{
    auto *node = new Node;
    node->setObjectName(name);
    node->setParent(Scenes::looseNodes());
    node->awake();
    return node;
}

void Node::setActive(bool active)
{
    if (m_active == active)
        return;
    m_active = active;
    setVisible(active);
    updateActivity();
    if (auto *parent = parentNode())
        Layout::mark(parent);
}

Node *Node::parentNode() const { return qobject_cast<Node *>(parentItem()); }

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
    if (parent != parentNode() || !parent) {
        setParent(parent ? static_cast<QObject *>(parent) : Scenes::looseNodes());
        setParentItem(parent);
    }
    if (index >= 0)
        setSiblingIndex(index);
}

void Node::setParentNodeKeepingPlace(Node *parent)
{
    const QPointF corner = mapToScene({0, height()});
    const QSizeF size = this->size();
    setParentNode(parent);
    if (!parent)
        return;
    const QPointF inParent = parent->mapFromScene(corner);
    setPlace(inParent.x(), parent->height() - inParent.y(), size.width(), size.height());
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
    if (to + 1 < siblings.size())
        stackBefore(siblings[to + 1]);
    else
        stackAfter(siblings[to - 1]);
    Layout::mark(parent);
}

void Node::add(Component *component)
{
    component->setParent(this);
    component->m_node = this;
    m_components << component;
    if (!m_awake)
        return;
    guarded("A creation hook", [&] { component->onCreate(); });
    if (component->running())
        Lifecycle::enable(component);
}

void Node::setAnchorMin(QPointF value)
{
    m_anchorMin = value;
    place();
}

void Node::setAnchorMax(QPointF value)
{
    m_anchorMax = value;
    place();
}

void Node::setPivot(QPointF value)
{
    m_pivot = value;
    place();
}

void Node::setAnchoredPosition(QPointF value)
{
    m_anchoredPosition = value;
    place();
}

void Node::setSizeDelta(QPointF value)
{
    m_sizeDelta = value;
    place();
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
    const QPointF moved = value - offsetMin();
    m_sizeDelta -= moved;
    m_anchoredPosition += QPointF((1 - m_pivot.x()) * moved.x(), (1 - m_pivot.y()) * moved.y());
    place();
}

void Node::setOffsetMax(QPointF value)
{
    const QPointF moved = value - offsetMax();
    m_sizeDelta += moved;
    m_anchoredPosition += QPointF(m_pivot.x() * moved.x(), m_pivot.y() * moved.y());
    place();
}

void Node::setLocalScale(QVector3D value)
{
    m_localScale = value;
    setScale(value.x());
}

void Node::setPlace(double left, double bottom, double width, double height)
{
    const Node *parent = parentNode();
    const QSizeF outer = parent ? parent->size() : QSizeF();
    const QPointF span = m_anchorMax - m_anchorMin;
    m_sizeDelta = {width - outer.width() * span.x(), height - outer.height() * span.y()};
    m_anchoredPosition = {
        left + m_pivot.x() * width - outer.width() * (m_anchorMin.x() + span.x() * m_pivot.x()),
        bottom + m_pivot.y() * height - outer.height() * (m_anchorMin.y() + span.y() * m_pivot.y())};
    place();
}

void Node::place()
{
    if (!isComponentComplete())
        return;
    const Node *parent = parentNode();
    if (!parent) { // nothing to stand in yet: the size alone is known
        setSize({m_sizeDelta.x(), m_sizeDelta.y()});
        return;
    }
    const double outerWidth = parent->width(), outerHeight = parent->height();
    const QPointF span = m_anchorMax - m_anchorMin;
    const double width = outerWidth * span.x() + m_sizeDelta.x();
    const double height = outerHeight * span.y() + m_sizeDelta.y();
    const double left = outerWidth * (m_anchorMin.x() + span.x() * m_pivot.x()) + m_anchoredPosition.x() -
                        m_pivot.x() * width;
    const double bottom = outerHeight * (m_anchorMin.y() + span.y() * m_pivot.y()) + m_anchoredPosition.y() -
                          m_pivot.y() * height;
    setPosition({left, outerHeight - bottom - height});
    setSize({width, height});
    setTransformOriginPoint({m_pivot.x() * width, (1 - m_pivot.y()) * height});
}

void Node::componentComplete()
{
    QQuickItem::componentComplete();
    place();
}

void Node::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() == before.size())
        return;
    for (Node *child : std::as_const(m_children))
        child->place();
    if (!m_awake)
        return;
    Layout::mark(this);
    for (Component *component : QList(m_components))
        guarded("A size hook", [&] { component->onRectChange(); });
}

void Node::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemChildAddedChange) {
        if (auto *child = qobject_cast<Node *>(data.item)) {
            m_children << child;
            Layout::mark(this);
        }
    } else if (change == ItemChildRemovedChange) {
        if (m_children.removeIf([&](const Node *child) { return child == data.item; }))
            Layout::mark(this);
    } else if (change == ItemParentHasChanged) {
        place();
        updateActivity();
        if (m_awake)
            tellParentChange();
    }
    QQuickItem::itemChange(change, data);
}

void Node::tellParentChange()
{
    for (Component *component : QList(m_components))
        guarded("A parent hook", [&] { component->onParentChange(); });
    for (Node *child : QList(m_children))
        child->tellParentChange();
}

void Node::collect(QList<Node *> &nodes)
{
    nodes << this;
    for (Node *child : std::as_const(m_children))
        child->collect(nodes);
}

void Node::awake()
{
    QList<Node *> nodes;
    collect(nodes);
    for (Node *node : std::as_const(nodes)) {
        for (QObject *object : node->QObject::children()) {
            if (auto *component = qobject_cast<Component *>(object)) {
                component->m_node = node;
                node->m_components << component;
            }
        }
    }
    for (Node *node : std::as_const(nodes)) {
        node->m_awake = true;
        for (Component *component : QList(node->m_components))
            guarded("A creation hook", [&] { component->onCreate(); });
    }
    for (Node *node : std::as_const(nodes)) {
        for (Component *component : QList(node->m_components)) {
            if (component->running() && !component->m_shown)
                Lifecycle::enable(component);
        }
    }
    Layout::mark(this);
}

void Node::updateActivity()
{
    const Node *parent = parentNode();
    const bool active = m_active && (!parent || parent->m_activeInHierarchy);
    if (active == m_activeInHierarchy)
        return;
    m_activeInHierarchy = active;
    for (Component *component : QList(m_components)) {
        if (!m_awake || !component->enabled() || component->m_shown == active)
            continue;
        if (active)
            Lifecycle::enable(component);
        else
            Lifecycle::disable(component);
    }
    for (Node *child : QList(m_children))
        child->updateActivity();
}

void Node::destroy()
{
    Lifecycle::s_destroys.emplace_back(this);
    Clock::wake();
}

void Node::destroyNow()
{
    if (m_destroyed || !m_awake)
        return;
    QList<Node *> nodes;
    collect(nodes);
    for (Node *node : std::as_const(nodes)) {
        for (Component *component : QList(node->m_components)) {
            if (std::exchange(component->m_shown, false))
                guarded("A disabled hook", [&] { component->onDisable(); });
        }
    }
    for (Node *node : std::as_const(nodes)) {
        if (!std::exchange(node->m_awake, false))
            continue; // a hook destroyed it already
        for (Component *component : QList(node->m_components))
            guarded("A destroyed hook", [&] { component->onDestroy(); });
    }
    for (Node *node : std::as_const(nodes)) {
        node->m_destroyed = true;
        Tasks::stopOwnedBy(node);
        Tweens::kill(node);
    }
    setVisible(false);
    setParentItem(nullptr);
    setParent(nullptr);
    Lifecycle::s_remains.emplace_back(this);
    Clock::wake();
}
