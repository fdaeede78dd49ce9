#pragma once

#include "platform/graphics/Polyline.h"

// A stroke on a photo, in pixels of the photo.
class LineObject : public Polyline {
public:
    // Returns false if the stroke has too many points. Ignores points closer to the last one than `step`.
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
