/*
 * Declares a sliding chooser for the display mode, built from a widget base and a separate base
 * for the slide. The options in Attribute reach both: click events and the mode belong to this
 * class, while times, directions and fade events belong to the slide. The protected overrides tell
 * the slide which node to use, how far it goes and what happens at the end.
 */
#pragma once

#include "bimkit/kit/I_ui_anim_direction.h"
#include "bimkit/kit/ui_nest.h"
#include "platform/graphics/Sprite.h"

namespace ui_corvane {

// Three buttons for the display mode. The widget slides in over a row and is destroyed after it has slid out.
class ui_select_type : public ui_nest, public I_ui_anim_direction {
    Q_OBJECT
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)
    Q_PROPERTY(Node *xray MEMBER XrayBTN)
    Q_PROPERTY(Node *eyeOn MEMBER EyeOnBTN)
    Q_PROPERTY(Node *eyeOff MEMBER EyeOffBTN)

public:
    enum class SELECT { Xray, EyeOn, EyeOff };
    using Listener = std::function<void(ui_select_type *)>;

    // Starts with a distance of 500, which wayOut also returns; the FadeIn_Play option passes its
    // own distance to SetFadeIn.
    ui_select_type() { dist = 500; }

    // Raised by taps. SetSelect moves the arrow without raising them, so a listener may call it
    // without starting a loop.
    Event<ui_select_type *> OnClick_XrayBTN, OnClick_EyeOnBTN, OnClick_EyeOffBTN;
    // Clears the fade listeners as well as those of the three buttons.
    void RemoveAllListeners() override;

    SELECT Select() const { return m_select; }
    void SetSelect(SELECT mode);
    void SetSprite(SELECT mode, const Sprite &sprite); // an empty sprite has no effect

    struct Attribute : ui_nest::Attribute {
        using Type = ui_select_type;
        using Slide = I_ui_anim_direction;
        // AnimTime is a member of the slide's base class, so in<Type> names this class as the one
        // the option is for.
        static AttributeOption FadeTime(float seconds) { return {126, in<Type>(&Slide::AnimTime), seconds}; }
        static AttributeOption OnClick_EyeOffBTN(const Listener &Action)
        {
            return {127, &Type::OnClick_EyeOffBTN, Action};
        }
        static AttributeOption OnClick_EyeOnBTN(const Listener &Action)
        {
            return {128, &Type::OnClick_EyeOnBTN, Action};
        }
        static AttributeOption OnClick_XrayBTN(const Listener &Action)
        {
            return {129, &Type::OnClick_XrayBTN, Action};
        }
        // Goes through listen because the fade events carry no argument, whereas the action
        // expects the selector. The other three fade events work the same way.
        static AttributeOption OnComplete_FadeIn(const Listener &Action)
        {
            return {130, &Type::listen, &Slide::OnComplete_FadeIn, Action};
        }
        static AttributeOption OnComplete_FadeOut(const Listener &Action)
        {
            return {131, &Type::listen, &Slide::OnComplete_FadeOut, Action};
        }
        static AttributeOption OnStart_FadeIn(const Listener &Action)
        {
            return {132, &Type::listen, &Slide::OnStart_FadeIn, Action};
        }
        static AttributeOption OnStart_FadeOut(const Listener &Action)
        {
            return {133, &Type::listen, &Slide::OnStart_FadeOut, Action};
        }
        static AttributeOption Select(SELECT mode) { return {134, &Type::SetSelect, mode}; }
        static AttributeOption FadeIn_Play(DIRECTION_FADE DirectionFadeIn, float dist, float delay)
        {
            return {135, in<Type>(&Slide::SetFadeIn), DirectionFadeIn, dist, delay};
        }
        static AttributeOption DirectionFadeOut(DIRECTION_FADE direction)
        {
            return {136, in<Type>(&Slide::DirectionFadeOut), direction};
        }
        static AttributeOption Sprite_Xray(const Sprite &sprite)
        {
            return {137, &Type::SetSprite, SELECT::Xray, sprite};
        }
        static AttributeOption Sprite_EyeOn(const Sprite &sprite)
        {
            return {138, &Type::SetSprite, SELECT::EyeOn, sprite};
        }
        static AttributeOption Sprite_EyeOff(const Sprite &sprite)
        {
            return {139, &Type::SetSprite, SELECT::EyeOff, sprite};
        }
    };

protected:
    void onCreate() override;
    void onEnable() override; // starts the movement of the arrow
    // Stops the arrow's movement, which would otherwise repeat without end.
    void onDisable() override;

    // The buttons' common parent is found through XrayBTN, so that member must be set before the
    // container is asked for.
    Node *ContainerRT() const override { return XrayBTN->parentNode(); }
    double wayOut() const override { return dist; }
    // No direction is treated as immediate.
    bool takesTime(DIRECTION_FADE) const override { return true; }
    void gone() override;

private:
    void listen(Event<> I_ui_anim_direction::*event, const Listener &action);
    Node *button(SELECT mode) const;

    // The arrow moves from button to button as a child, so its parent shows the current mode.
    Node *ArrowRT = nullptr, *XrayBTN = nullptr, *EyeOnBTN = nullptr, *EyeOffBTN = nullptr;
    // The mode that onCreate marks if nobody has chosen another.
    SELECT m_select = SELECT::EyeOn;
};

} // namespace ui_corvane
