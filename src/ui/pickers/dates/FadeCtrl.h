#pragma once

#include "ui/widgets/UICore.h"

// An overlay that fades in and out. It ignores input during the animation.
class FadeCtrl : public UICore {
    Q_OBJECT

public:
    enum class FadeEnum { FadeIn, FadeOut };
    FadeEnum Fade() const { return m_fade; }
    void SetFade(FadeEnum fade);

    std::function<void()> OnComplete_FadeIn;
    std::function<void()> OnComplete_FadeOut;

private:
    FadeEnum m_fade = FadeEnum::FadeOut;
};
