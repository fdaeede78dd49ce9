#pragma once

#include <QVector3D>

#include <algorithm>
#include <limits>

// An axis-aligned bounding box, initially empty.
struct Box {
    static constexpr float far = std::numeric_limits<float>::max();
    QVector3D min{far, far, far};
    QVector3D max{-far, -far, -far};

    void add(QVector3D point)
    {
        for (int axis = 0; axis < 3; ++axis) {
            min[axis] = std::min(min[axis], point[axis]);
            max[axis] = std::max(max[axis], point[axis]);
        }
    }
    void add(const Box &other)
    {
        add(other.min);
        add(other.max);
    }

    QVector3D centre() const { return (min + max) / 2; }

    // The median of the three sizes. If it is only a few pixels, a box looks like the component itself.
    float girth() const
    {
        const QVector3D size = max - min;
        return std::max(std::min(size.x(), size.y()), std::min(std::max(size.x(), size.y()), size.z()));
    }

    float distance(QVector3D point) const // 0 for a point inside
    {
        QVector3D way;
        for (int axis = 0; axis < 3; ++axis)
            way[axis] = std::max({0.f, min[axis] - point[axis], point[axis] - max[axis]});
        return way.length();
    }
};
