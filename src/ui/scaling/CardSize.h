#pragma once

#include "platform/rect/Fitter.h"

// Lets a card that spans its parent become as small as its content, and never wider than reads well.
class CardSize : public Fitter {
    Q_OBJECT
    Q_PROPERTY(float mostWidth MEMBER MostWidth)

public:
    float MostWidth = 420; // points

    std::optional<double> size(Axis axis) const override;

protected:
    void onRectChange() override { markChanged(); } // the parent's may have
};
