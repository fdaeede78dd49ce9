/*
 * An arrow button whose animation is ruled by one flag, m_isPlay. SetIsPlay changes the flag and
 * also shows or hides the arrow, whereas the fade methods only switch visibility through
 * SetOriginPosition. Attribute offers the setters and the click event as options.
 */
#pragma once

#include "bimkit/kit/I_ui_origin_position.h"
#include "bimkit/kit/ui_bim.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// An arrow that is animated until it is tapped.
class ui_little_anim_arrow : public ui_bim, public I_ui_origin_position {
    Q_OBJECT

public:
    Event<> OnClick;
    void RemoveAllListeners() override { OnClick.clear(); }

    bool isPlay() const { return m_isPlay; }
    // False also hides the arrow and puts it back at its starting place.
    void SetIsPlay(bool play);
    void SetOriginPosition(ORIGIN_POSITION position) override;
    // Nothing is animated, so OnComplete runs before this returns; it may be empty.
    void FadeIn(const std::function<void()> &OnComplete = {}) override;
    void FadeOut() override { SetOriginPosition(ORIGIN_POSITION::隱藏); }

    struct Attribute : ui_bim::Attribute {
        using Arrow = ui_little_anim_arrow;
        static AttributeOption IgnoreParentGroups(bool on)
        {
            return {82, in<Arrow>(&I_ui_origin_position::SetIgnoreParentGroups), on};
        }
        static AttributeOption isPlay(bool play) { return {83, &Arrow::SetIsPlay, play}; }
        static AttributeOption OnClick(const std::function<void()> &Action)
        {
            return {84, &Arrow::OnClick, Action};
        }
        static AttributeOption origin_position(ORIGIN_POSITION position)
        {
            return {85, &Arrow::SetOriginPosition, position};
        }
    };

protected:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    CanvasGroup *CG() const override { return myCanvasGroup(); }

private:
    void PlayAnim();
    void AnimArrow();
    Node *arrow() const;

    // Stays true while the node is disabled, so that onEnable can restart the animation.
    bool m_isPlay = false;
};

} // namespace ui_corvane
