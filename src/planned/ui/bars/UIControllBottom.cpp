#include "planned/ui/bars/UIControllBottom.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"

constexpr double fade = 0.15; // seconds

void UIControllBottom::AddChild(UIGroupBTN *Group, const QString &Key)
{
    const QString key = Key.isEmpty() ? "" : Key;
    if (const Ref<UIGroupBTN> former = m_groups.value(key)) {
        if (!key.isEmpty())
            return;
        former->DestroySelf();
    }
    m_groups.insert(key, Group);
    Group->node()->setParentNode(node());
    showGroup();
}

void UIControllBottom::Fade(FadeEnum Fade, const QString &Key)
{
    const bool in = Fade == FadeEnum::FadeIn;
    m_shown = in ? std::optional(Key.isEmpty() ? "" : Key) : std::nullopt;
    showGroup();
    auto *group = node()->component<CanvasGroup>();
    group->setBlocksRaycasts(false);
    group->fade(in, {.seconds = fade, .done = [this, group, in] {
                         group->setBlocksRaycasts(in);
                         if (RefHippo)
                             RefHippo->Set({.Bottom = in ? node()->component<Hippo>()->Height : 0});
                     }});
}

void UIControllBottom::showGroup()
{
    for (const auto &[key, group] : m_groups) {
        if (group)
            group->SetIsVisible(key == m_shown);
    }
}
