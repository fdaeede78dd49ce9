/*
 * Shows or hides a control through its CanvasGroup: at once, with a fade or with a slide. The
 * touch flag and the alpha agree at the end of each way, so the flag can be read as the control's
 * state.
 */
#pragma once

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

inline void showAtOnce(Node *node, bool shown)
{
    auto *group = node->component<CanvasGroup>();
    group->setAlpha(shown);
    group->setBlocksRaycasts(shown);
}

// Fades a control in or out. Hidden controls don't receive touches.
inline void showFaded(Node *node, bool shown)
{
    auto *group = node->component<CanvasGroup>();
    // The flag changes when a fade starts, so repeating the call during the fade doesn't restart
    // it.
    if (group->blocksRaycasts() == shown)
        return;
    group->setBlocksRaycasts(shown);
    group->fade(shown, {.seconds = 1, .ease = QEasingCurve::Linear});
}

// Slides a button in from below, or out.
inline void showSliding(Node *button, bool shown)
{
    auto *group = button->component<CanvasGroup>();
    // No touches while the button moves. It stays opaque on the way out too, and arrived sets the
    // final state for both directions.
    group->setBlocksRaycasts(false);
    group->setAlpha(1);
    // y points up, so a button 40 high starts or ends at -80.
    const double below = -button->height() * 2;
    button->setAnchoredPosition({0, shown ? below : 0});
    const auto arrived = [=] {
        group->setAlpha(shown);
        group->setBlocksRaycasts(shown);
    };
    Tweens::move(
        button, {0, shown ? 0 : below},
        {.seconds = 0.15, .ease = shown ? QEasingCurve::OutBack : QEasingCurve::InBack, .done = arrived});
}
