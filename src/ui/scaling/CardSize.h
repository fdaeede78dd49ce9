#pragma once

#include "platform/rect/Fitter.h"

// Makes a card as high as its content and MostWidth wide, but not larger than its parent.
class CardSize : public Fitter {
    Q_OBJECT
    Q_PROPERTY(float mostWidth MEMBER MostWidth)

public:
    float MostWidth = 420; // points

    std::optional<double> size(Axis axis) const override;

protected:
    void onRectChange() override { markChanged(); } // the size of the parent may have changed
};
