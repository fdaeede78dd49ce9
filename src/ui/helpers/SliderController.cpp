/*
 * Keeps the text equal to the slider's value, whether the slider reports a change or follow() sets
 * it.
 */
#include "ui/helpers/SliderController.h"

#include "platform/tree/Graphics.h"

void SliderController::onCreate()
{
    slider()->setDecimals(1);
    slider()->onValueChanged.add([this](double) { show(); });
    show();
}

void SliderController::follow(double value)
{
    // This raises no event, so the text must be updated here.
    slider()->showValue(value);
    show();
}

void SliderController::show() const
{
    Graphics::setText(node()->child("Text"), QString::number(slider()->value()));
}
