#pragma once

#include "platform/tree/Component.h"

#include <QList>

struct Motion;

// Rules over a part of the tree: how opaque it is, whether its controls react, whether it catches touches.
// Each counts together with those of the groups above, unless it ignores them. Transparent things are touched
// all the same.
class CanvasGroup : public Component {
    Q_OBJECT
    Q_PROPERTY(double alpha READ alpha WRITE setAlpha)
    Q_PROPERTY(bool interactable READ interactable WRITE setInteractable NOTIFY interactableChanged)
    Q_PROPERTY(bool blocksRaycasts READ blocksRaycasts WRITE setBlocksRaycasts)
    Q_PROPERTY(bool ignoreParentGroups READ ignoreParentGroups WRITE setIgnoreParentGroups)

public:
    double alpha() const { return m_alpha; }
    void setAlpha(double alpha);
    void fade(double to, Motion motion); // tweens "alpha" of the node

    // Controls that aren't interactable still swallow the touch.
    bool interactable() const { return m_interactable; }
    void setInteractable(bool interactable);
    static bool allowsInput(const Node *node); // no group at or above it says otherwise

    // Without it the touch goes to what lies behind.
    bool blocksRaycasts() const { return m_blocksRaycasts; }
    void setBlocksRaycasts(bool blocks) { m_blocksRaycasts = blocks; }

    // Stays as it is whatever the groups above say. They pass their alpha around it.
    bool ignoreParentGroups() const { return m_ignoresParents; }
    void setIgnoreParentGroups(bool ignore);
    static bool anyIgnoresParents() { return !s_ignoring.isEmpty(); }

signals:
    void interactableChanged();

protected:
    void onCreate() override;
    void onParentChange() override;
    void onDestroy() override;

private:
    void show() const;
    void watchParents();
    static bool leadsToOneThatIgnores(const Node *node);
    static void pass(Node *node, double above);
    static void forget(Node *node);

    static inline QList<const CanvasGroup *> s_ignoring;

    double m_alpha = 1;
    bool m_interactable = true;
    bool m_blocksRaycasts = true;
    bool m_ignoresParents = false;
    QList<QMetaObject::Connection> m_parents;
};
