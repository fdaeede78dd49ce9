#pragma once

#include "bimkit/kit/AttributeOption.h"
#include "bimkit/kit/FADE.h"
#include "platform/time/Event.h"

class CanvasGroup;
class Node;

namespace ui_corvane {

// A widget whose content slides in and out horizontally. Without a direction it appears and disappears
// immediately.
class I_ui_anim_direction : public I_ui_fade_behaviour {
public:
    float AnimTime = 0.25; // seconds
    float delay = 0;       // seconds before it slides in
    float dist = 0;        // distance from which it slides in
    DIRECTION_FADE DirectionFadeIn = DIRECTION_FADE::none;
    DIRECTION_FADE DirectionFadeOut = DIRECTION_FADE::none;

    Event<> OnStart_FadeIn, OnComplete_FadeIn, OnStart_FadeOut, OnComplete_FadeOut;
    void RemoveFadeListeners();

    // Sets the values without starting the animation.
    void SetFadeIn(DIRECTION_FADE direction, float dist, float delay);
    void FadeIn(const std::function<void()> &OnComplete = {}) override;
    void FadeIn(float delay, DIRECTION_FADE direction, const std::function<void()> &OnComplete = {});
    void FadeOut() override { FadeOut(DirectionFadeOut); }
    void FadeOut(DIRECTION_FADE direction);

protected:
    virtual Node *ContainerRT() const = 0; // the node that moves
    virtual double wayOut() const;         // the distance to slide out; by default the width
    virtual bool takesTime(DIRECTION_FADE direction) const { return direction != DIRECTION_FADE::none; }
    virtual void blockRaycasts(bool block);
    virtual void gone(); // called after it has slid out
    CanvasGroup *ContainerCG() const;
    void enter(); // slides in, unless it has already done so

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
