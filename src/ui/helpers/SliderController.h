#pragma once

#include "platform/input/Slider.h"

// A slider with steps of 0.1 and its value as text.
class SliderController : public Component {
    Q_OBJECT

public:
    Slider *slider() const { return node()->componentBelow<Slider>(); }
    void follow(double value); // sets the value without the slider's event

protected:
    void onCreate() override;

private:
    void show() const;
};
