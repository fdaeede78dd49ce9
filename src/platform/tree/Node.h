#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/LayoutState.h"

#include <QPointF>
#include <QQmlListProperty>
#include <QQuickItem>

// A named rectangle in the scene tree, with components and child nodes. Its visible parts are its graphics:
// the Qt Quick items (texts, pictures, shapes) directly inside it. In a template, a graphic without a size or
// anchors fills its node.
//
// Rectangles are in pixels, y up, origin at the lower left. Anchors are fractions of the parent.
class Node : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString name READ objectName WRITE setObjectName)
    Q_PROPERTY(bool active READ active WRITE setActive)
    Q_PROPERTY(QPointF anchorMin READ anchorMin WRITE setAnchorMin)
    Q_PROPERTY(QPointF anchorMax READ anchorMax WRITE setAnchorMax)
    Q_PROPERTY(QPointF pivot READ pivot WRITE setPivot)
    Q_PROPERTY(QPointF anchoredPosition READ anchoredPosition WRITE setAnchoredPosition)
    Q_PROPERTY(QPointF sizeDelta READ sizeDelta WRITE setSizeDelta)
    Q_PROPERTY(bool raycastTarget READ raycastTarget WRITE setRaycastTarget)
    Q_PROPERTY(QQmlListProperty<QObject> parts READ parts)
    Q_CLASSINFO("DefaultProperty", "parts")

public:
    explicit Node(QQuickItem *parent = nullptr);
    ~Node() override;
    static Node *create(const QString &name); // a new node without a parent

    // Activity. An inactive node and its descendants aren't drawn, touched or laid out.
    bool active() const { return m_active; }
    bool activeInHierarchy() const { return m_activeInHierarchy; }
    void setActive(bool active);

    // Tree. The scene owns nodes without a parent.
    Node *parentNode() const { return m_parent; }
    static QList<Node *> withoutParent();
    const QList<Node *> &children() const { return m_children; }
    QList<QQuickItem *> graphics() const;
    Node *child(const QString &name) const;
    void setParentNode(Node *parent, int index = -1);
    void setParentNodeKeepingPlace(Node *parent); // stays where it is on the screen
    int siblingIndex() const;
    void setSiblingIndex(int index);

    // Components.
    const QList<Component *> &components() const { return m_components; }
    template<class T> T *component() const;      // on this node
    template<class T> T *componentAbove() const; // on this node or the nearest above it
    template<class T> T *componentBelow() const; // on this node or the first below it, hidden ones too
    template<class T> QList<T *> componentsBelow() const;
    template<class T> T *add();
    void add(Component *component);

    // Rectangle. Writing anchors or pivot keeps position and size delta.
    QPointF anchorMin() const { return m_anchorMin; }
    QPointF anchorMax() const { return m_anchorMax; }
    QPointF pivot() const { return m_pivot; }
    QPointF anchoredPosition() const { return m_anchoredPosition; }
    QPointF sizeDelta() const { return m_sizeDelta; }
    void setAnchorMin(QPointF value);
    void setAnchorMax(QPointF value);
    void setPivot(QPointF value);
    void setAnchoredPosition(QPointF value);
    void setSizeDelta(QPointF value);
    QPointF offsetMin() const;
    QPointF offsetMax() const;
    void setOffsetMin(QPointF value); // moves only the left or bottom edge
    void setOffsetMax(QPointF value); // moves only the right or top edge
    QVector3D localScale() const { return m_localScale; }
    void setLocalScale(QVector3D value);
    double angle() const { return -rotation(); } // degrees, anticlockwise
    void setAngle(double degrees);
    // Gives the node this place in its parent, whatever its anchors.
    void setPlace(double left, double bottom, double width, double height);
    // Sets several values at once, so that the children are laid out only once.
    void setRectangle(QPointF anchorMin, QPointF anchorMax, QPointF pivot, QPointF position,
                      QPointF sizeDelta);

    // For the layout: one axis at a time, y down from the upper edge.
    LayoutState &layoutState() { return m_layoutState; }
    double sizeAlong(Axis axis) const; // as given by anchors and size delta
    void setSizeAlong(Axis axis, double size);
    void setSpan(Axis axis, double begin, double size);

    // Whether the node's graphics receive touches.
    bool raycastTarget() const { return m_raycastTarget; }
    void setRaycastTarget(bool target) { m_raycastTarget = target; }

    // destroy() takes effect at the end of the frame, and the node stays usable until then. destroyNow() is
    // immediate.
    void destroy();
    void destroyNow();
    bool destroyed() const { return m_destroyed; }
    static void runDestroys(); // also frees the memory of nodes that destroyNow() destroyed

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    friend class Component;
    friend class Templates;

    QQmlListProperty<QObject> parts(); // what a template writes inside the node: items and components
    void awake();                      // runs onCreate() and onEnable() in a new tree
    void updateActivity();             // after a change above: runs onEnable() or onDisable()
    void place();                      // sets the geometry of the Qt item
    void resize();                     // place(), and notifies the parent's layout group
    QPointF turned(QPointF point) const;
    double outerSize(Axis axis) const;  // of the parent
    void collect(QList<Node *> &nodes); // this node and all below, parents first
    void tellParentChange();
    static void freeLater(QObject *destroyed);

    Node *m_parent = nullptr;
    QList<Node *> m_children;
    QList<Component *> m_components;
    QList<QQuickItem *> m_filling; // graphics as large as the node
    QPointF m_anchorMin{0.5, 0.5};
    QPointF m_anchorMax{0.5, 0.5};
    QPointF m_pivot{0.5, 0.5};
    QPointF m_anchoredPosition;
    QPointF m_sizeDelta;
    QVector3D m_localScale{1, 1, 1};
    LayoutState m_layoutState{this};
    bool m_active = true;
    bool m_activeInHierarchy = true;
    bool m_awake = false;
    bool m_destroyed = false;
    bool m_raycastTarget = true;
    bool m_pivotIsOrigin = true; // Qt can use the pivot as transform origin
};

template<class T> T *Node::component() const
{
    for (Component *component : m_components) {
        if (auto *found = dynamic_cast<T *>(component))
            return found;
    }
    return nullptr;
}

template<class T> T *Node::componentAbove() const
{
    for (const Node *node = this; node; node = node->parentNode()) {
        if (auto *found = node->component<T>())
            return found;
    }
    return nullptr;
}

template<class T> T *Node::componentBelow() const
{
    if (auto *found = component<T>())
        return found;
    for (const Node *child : m_children) {
        if (auto *found = child->componentBelow<T>())
            return found;
    }
    return nullptr;
}

template<class T> QList<T *> Node::componentsBelow() const
{
    QList<T *> found;
    for (Component *component : m_components) {
        if (auto *match = dynamic_cast<T *>(component))
            found << match;
    }
    for (const Node *child : m_children)
        found << child->componentsBelow<T>();
    return found;
}

template<class T> T *Node::add()
{
    auto *component = new T;
    add(component);
    return component;
}
