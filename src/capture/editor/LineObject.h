#pragma once

#include "platform/graphics/Polyline.h"

// A stroke that is drawn over a photo, in pixels of the photo.
class LineObject : public Polyline {
public:
    // False once it is full. What is nearer to the last point than `step` adds nothing.
    bool AddPoint(QPointF point, double step)
    {
        constexpr int most = 1001;
        if (points.size() >= most)
            return false;
        const QPointF way = points.isEmpty() ? QPointF() : point - points.last();
        if (points.isEmpty() || std::hypot(way.x(), way.y()) > step)
            points << point;
        return true;
    }
};
