/*
 * Turns the alpha of nested groups into opacities of nodes and graphics, and decides whether input
 * may reach a node. Changes of the alpha, the ancestors or the ignore flag lead to show(), which
 * picks the node to start from and lets pass() walk down. The shared list s_ignoring decides how
 * far that walk goes: without an entry below a node, one opacity on the node is enough.
 */
#include "platform/input/CanvasGroup.h"

#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

#include <algorithm>

void CanvasGroup::setAlpha(double alpha)
{
    m_alpha = alpha;
    // Without a node only the value is kept, and onCreate() shows it later.
    if (node())
        show();
}

void CanvasGroup::onCreate()
{
    if (m_ignoresParents) {
        s_ignoring << this;
        watchParents();
    }
    show();
}

void CanvasGroup::onParentChange()
{
    if (m_ignoresParents)
        watchParents();
    // With an empty list, the opacity set on the node stays right after a move, as Qt multiplies
    // it with those above.
    if (anyIgnoresParents())
        show();
}

// s_ignoring holds bare pointers, so the group must leave it before it is gone.
void CanvasGroup::onDestroy() { setIgnoreParentGroups(false); }

void CanvasGroup::setIgnoreParentGroups(bool ignore)
{
    if (std::exchange(m_ignoresParents, ignore) == ignore || !node())
        return;
    if (ignore) {
        s_ignoring << this;
    } else {
        // This must run while the group is still in the list: forget() follows
        // leadsToOneThatIgnores() to find what pass() has changed. After the removal it could stop
        // at the ancestor, and the graphics would keep an alpha that then counts twice.
        for (Node *above = node()->parentNode(); above; above = above->parentNode()) {
            if (above->component<CanvasGroup>())
                forget(above);
        }
        s_ignoring.removeOne(this);
    }
    watchParents();
    show();
}

// Nodes that are added later to one of the ancestors need the alpha, too: see show().
void CanvasGroup::watchParents()
{
    for (const auto &watched : std::exchange(m_parents, {}))
        disconnect(watched);
    for (Node *above = m_ignoresParents ? node()->parentNode() : nullptr; above; above = above->parentNode())
        m_parents << connect(above, &QQuickItem::childrenChanged, this, &CanvasGroup::show);
}

// Qt draws nothing inside a transparent item. If a group below ignores its parents, its ancestors therefore
// stay opaque, and the alpha is applied to their other children.
void CanvasGroup::show() const
{
    Node *top = node();
    if (!s_ignoring.isEmpty()) {
        // Climbs on after a match, so that top becomes the highest such group and pass() can
        // multiply the alphas from there.
        for (Node *above = top->parentNode(); above; above = above->parentNode()) {
            if (above->component<CanvasGroup>() && leadsToOneThatIgnores(above))
                top = above;
        }
    }
    pass(top, 1);
}

bool CanvasGroup::leadsToOneThatIgnores(const Node *node)
{
    return std::ranges::any_of(s_ignoring, [node](const CanvasGroup *group) {
        return group->node() != node && node->isAncestorOf(group->node());
    });
}

void CanvasGroup::pass(Node *node, double above)
{
    const auto *group = node->component<CanvasGroup>();
    // Below a group with 0.8, a group with 0.5 gets 0.5 * 0.8 = 0.4, or 0.5 if it ignores its
    // parents.
    const double alpha = (group ? group->alpha() : 1) * (group && group->m_ignoresParents ? 1 : above);
    if (!leadsToOneThatIgnores(node))
        return node->setOpacity(alpha);
    node->setOpacity(1);
    for (QQuickItem *graphic : node->graphics())
        graphic->setOpacity(alpha);
    for (Node *child : node->children())
        pass(child, alpha);
}

void CanvasGroup::forget(Node *node)
{
    const auto *group = node->component<CanvasGroup>();
    node->setOpacity(group ? group->alpha() : 1);
    if (!leadsToOneThatIgnores(node))
        return;
    for (QQuickItem *graphic : node->graphics())
        graphic->setOpacity(1);
    for (Node *child : node->children())
        forget(child);
}

void CanvasGroup::fade(double to, Motion motion)
{
    Tweens::run(node(), "alpha", std::move(motion),
                [group = Ref(this), to, from = std::optional<double>()](double way) mutable {
                    if (!group)
                        return;
                    // The start is read at the first call and then kept. From 1 to 0.2, a way of
                    // 0.5 gives 1 + (0.2 - 1) * 0.5 = 0.6.
                    from = from.value_or(group->alpha());
                    group->setAlpha(*from + (to - *from) * way);
                });
}

void CanvasGroup::setInteractable(bool interactable)
{
    if (std::exchange(m_interactable, interactable) != interactable)
        emit interactableChanged();
}

bool CanvasGroup::allowsInput(const Node *node)
{
    for (; node; node = node->parentNode()) {
        const auto *group = node->component<CanvasGroup>();
        // Tested before the ignore flag, since a group that ignores its parents can still refuse
        // input itself.
        if (group && !group->interactable())
            return false;
        if (group && group->ignoreParentGroups())
            return true;
    }
    return true;
}
