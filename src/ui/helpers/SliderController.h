#pragma once

#include "platform/input/Slider.h"

// A slider in steps of a tenth whose value stands in the text beside it.
class SliderController : public Component {
    Q_OBJECT

public:
    Slider *slider() const { return node()->componentBelow<Slider>(); }
    void follow(double value); // without the slider's event

protected:
    void onCreate() override;

private:
    void show() const;
};
