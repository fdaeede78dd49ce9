#pragma once

#include "platform/rect/Fitter.h"

// Adapts the height of its node to the content, with a minimum in points.
class RowHeight : public Fitter {
    Q_OBJECT
    Q_PROPERTY(float least MEMBER Least)

public:
    float Least = 0;

    std::optional<double> size(Axis axis) const override;
};
