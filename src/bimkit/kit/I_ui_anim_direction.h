#pragma once

#include "bimkit/kit/AttributeOption.h"
#include "bimkit/kit/FADE.h"
#include "platform/time/Event.h"

class CanvasGroup;
class Node;

namespace ui_corvane {

// A widget whose content slides in from a side and out to one. Without a direction it comes and goes at once.
class I_ui_anim_direction : public I_ui_fade_behaviour {
public:
    float AnimTime = 0.25; // seconds
    float delay = 0;       // before it comes
    float dist = 0;        // from where it comes
    DIRECTION_FADE DirectionFadeIn = DIRECTION_FADE::none;
    DIRECTION_FADE DirectionFadeOut = DIRECTION_FADE::none;

    Event<> OnStart_FadeIn, OnComplete_FadeIn, OnStart_FadeOut, OnComplete_FadeOut;
    void RemoveFadeListeners();

    void SetFadeIn(DIRECTION_FADE direction, float dist, float delay); // plays nothing
    void FadeIn(const std::function<void()> &OnComplete = {}) override;
    void FadeIn(float delay, DIRECTION_FADE direction, const std::function<void()> &OnComplete = {});
    void FadeOut() override { FadeOut(DirectionFadeOut); }
    void FadeOut(DIRECTION_FADE direction);

protected:
    virtual Node *ContainerRT() const = 0; // what moves
    virtual double wayOut() const;         // its width
    virtual bool takesTime(DIRECTION_FADE direction) const { return direction != DIRECTION_FADE::none; }
    virtual void blockRaycasts(bool block);
    virtual void gone(); // after it has left
    CanvasGroup *ContainerCG() const;
    void enter(); // unless it was moved already

private:
    void slide(double to, DIRECTION_FADE direction, float delay, const std::function<void()> &done);
};

// The codes of the options of such a widget.
struct SlideCodes {
    int FadeIn_Play, DirectionFadeOut, OnStart_FadeIn, OnComplete_FadeIn, OnStart_FadeOut, OnComplete_FadeOut;
};

template<class Widget, SlideCodes codes, class Above> struct SlideAttribute : Above {
    using Action = std::function<void()>;

    static AttributeOption FadeIn_Play(DIRECTION_FADE DirectionFadeIn, float dist, float delay)
    {
        return {codes.FadeIn_Play, in<Widget>(&I_ui_anim_direction::SetFadeIn), DirectionFadeIn, dist, delay};
    }
    static AttributeOption DirectionFadeOut(DIRECTION_FADE value)
    {
        return {codes.DirectionFadeOut, in<Widget>(&I_ui_anim_direction::DirectionFadeOut), value};
    }
    static AttributeOption OnStart_FadeIn(const Action &action)
    {
        return {codes.OnStart_FadeIn, in<Widget>(&I_ui_anim_direction::OnStart_FadeIn), action};
    }
    static AttributeOption OnComplete_FadeIn(const Action &action)
    {
        return {codes.OnComplete_FadeIn, in<Widget>(&I_ui_anim_direction::OnComplete_FadeIn), action};
    }
    static AttributeOption OnStart_FadeOut(const Action &action)
    {
        return {codes.OnStart_FadeOut, in<Widget>(&I_ui_anim_direction::OnStart_FadeOut), action};
    }
    static AttributeOption OnComplete_FadeOut(const Action &action)
    {
        return {codes.OnComplete_FadeOut, in<Widget>(&I_ui_anim_direction::OnComplete_FadeOut), action};
    }
};

} // namespace ui_corvane
