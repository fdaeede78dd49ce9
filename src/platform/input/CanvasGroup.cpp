#include "platform/input/CanvasGroup.h"

#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

void CanvasGroup::setAlpha(double alpha)
{
    m_alpha = alpha;
    if (node())
        node()->setOpacity(alpha);
}

void CanvasGroup::fade(double to, Motion motion)
{
    Tweens::run(node(), "alpha", std::move(motion),
                [group = Ref(this), to, from = std::optional<double>()](double way) mutable {
                    if (!group)
                        return;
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
        if (group && !group->interactable())
            return false;
    }
    return true;
}
