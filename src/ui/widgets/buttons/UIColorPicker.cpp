/*
 * Shows a colour as a toggle that grows to 1.4 times its size while it is on. The colour is that
 * of the node's first child, so that child must be the swatch.
 */
#include "ui/widgets/buttons/UIColorPicker.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

UIColorPicker *UIColorPicker::Load(const Arguments &arguments)
{
    auto *swatch = UIBase::Load<UIColorPicker>();
    swatch->SetColor(arguments.Color);
    auto *toggle = swatch->node()->component<Toggle>();
    toggle->setGroup(arguments.Group);
    toggle->onChange.add([swatch, OnValueChanged = arguments.OnValueChanged](bool on) {
        // SetIsOn sets the toggle again to the value it already has. That must not raise onChange,
        // or the two would call each other endlessly.
        swatch->SetIsOn(on);
        if (OnValueChanged)
            OnValueChanged(on);
    });
    swatch->SetIsOn(arguments.IsOn);
    return swatch;
}

QColor UIColorPicker::Color() const { return Graphics::color(node()->children().first()); }
void UIColorPicker::SetColor(const QColor &color) { Graphics::setColor(node()->children().first(), color); }

void UIColorPicker::SetIsOn(bool on)
{
    node()->component<Toggle>()->setOn(on);
    Tweens::scale(node(), on ? 1.4 : 1, {.seconds = 0.2, .ease = QEasingCurve::OutBack});
}
