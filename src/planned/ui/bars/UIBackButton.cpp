#include "planned/ui/bars/UIBackButton.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"

void UIBackButton::onCreate()
{
    node()->component<Button>()->onClick.add([this] {
        if (OnClick)
            OnClick();
    });
}

void UIBackButton::SetIsVisible(bool visible)
{
    m_visible = visible;
    auto *group = node()->component<CanvasGroup>();
    group->setBlocksRaycasts(false);
    group->fade(visible, {.seconds = visible ? 0.2 : 0.1,
                          .done = [group, visible] { group->setBlocksRaycasts(visible); }});
}
