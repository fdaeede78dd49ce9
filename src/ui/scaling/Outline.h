#pragma once

#include "ui/scaling/PointAdapter.h"

// Sets the corner radius and border width of its node's rectangles and photos in points.
class Outline : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float radius MEMBER Radius)
    Q_PROPERTY(float border MEMBER Border)

public:
    float Radius = 0;
    float Border = 0;

    void Redraw() override;
};
