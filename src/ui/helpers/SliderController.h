#pragma once

#include "platform/input/Slider.h"

// A slider in steps of a tenth whose value stands in the text beside it.
class SliderController : public Component {
    Q_OBJECT

public:
    Slider *slider() const { return node()->componentBelow<Slider>(); }

protected:
    void onCreate() override;

private:
    void show() const;
};
