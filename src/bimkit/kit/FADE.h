#pragma once

#include <functional>

namespace ui_corvane {

enum class FADE { FadeInDone, FadeOutDone, FadeIn, FadeOut };
enum class DIRECTION_FADE { none, left_to_right, right_to_left };
#ifndef Q_MOC_RUN                          // moc can't read Chinese names
enum class ORIGIN_POSITION { 顯示, 隱藏 }; // shown, hidden
#endif

// Something that can fade in and out.
class I_ui_fade_behaviour {
public:
    virtual ~I_ui_fade_behaviour() = default;
    virtual void FadeIn(const std::function<void()> &OnComplete = {}) = 0;
    virtual void FadeOut() = 0;

    FADE Fade = FADE::FadeInDone;
};

} // namespace ui_corvane
