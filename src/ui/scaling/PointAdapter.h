#pragma once

#include "ui/scaling/Base.h"
#include "ui/scaling/Extensions.h"

// The base of adapters with values in points.
class PointAdapter : public Base {
    Q_OBJECT
    Q_PROPERTY(bool fixScale MEMBER FixScale)
    Q_PROPERTY(float percentPerInch MEMBER PercentPerInch)

public:
    bool FixScale = false; // larger on larger screens
    float PercentPerInch = 6;

protected:
    template<class T> T toPixel(T points) const
    {
        return Extensions::ToPixel(points, FixScale, PercentPerInch, Global_FixScale);
    }
};
