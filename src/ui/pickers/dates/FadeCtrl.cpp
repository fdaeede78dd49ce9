/*
 * Fades the overlay's canvas group and then calls the function for that direction; a repeated
 * request for the same state does nothing.
 */
#include "ui/pickers/dates/FadeCtrl.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"

void FadeCtrl::SetFade(FadeEnum fade)
{
    if (std::exchange(m_fade, fade) == fade)
        return;
    const bool in = fade == FadeEnum::FadeIn;
    auto *group = node()->component<CanvasGroup>();
    group->setInteractable(false);
    group->fade(in, {.seconds = 0.15, .done = [this, group, in] {
                         group->setInteractable(in);
                         // Calls a copy, because the function may destroy this object and its
                         // members, as that of DayPicker does.
                         if (const auto completed = in ? OnComplete_FadeIn : OnComplete_FadeOut)
                             completed();
                     }});
}
