#pragma once

#include "platform/rect/Fitter.h"

// Lets its node grow with its content, from a least height in points.
class RowHeight : public Fitter {
    Q_OBJECT
    Q_PROPERTY(float least MEMBER Least)

public:
    float Least = 0;

    std::optional<double> size(Axis axis) const override;
};
