#pragma once

#include "platform/tree/Component.h"

#include <QList>

struct Motion;

// Sets the opacity of a subtree, whether its controls react, and whether it receives touches. The settings
// combine with those of the groups above, unless the group ignores them. Transparent nodes still receive
// touches.
class CanvasGroup : public Component {
    Q_OBJECT
    Q_PROPERTY(double alpha READ alpha WRITE setAlpha)
    Q_PROPERTY(bool interactable READ interactable WRITE setInteractable NOTIFY interactableChanged)
    Q_PROPERTY(bool blocksRaycasts READ blocksRaycasts WRITE setBlocksRaycasts)
    Q_PROPERTY(bool ignoreParentGroups READ ignoreParentGroups WRITE setIgnoreParentGroups)

public:
    double alpha() const { return m_alpha; }
    void setAlpha(double alpha);
    void fade(double to, Motion motion); // starts the tween "alpha" of the node

    // Controls that aren't interactable still receive the touch, so that nothing behind them does.
    bool interactable() const { return m_interactable; }
    void setInteractable(bool interactable);
    static bool allowsInput(const Node *node); // true if the node and all groups above it are interactable

    // If false, touches go to the nodes behind.
    bool blocksRaycasts() const { return m_blocksRaycasts; }
    void setBlocksRaycasts(bool blocks) { m_blocksRaycasts = blocks; }

    // Makes the group independent of the groups above.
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
