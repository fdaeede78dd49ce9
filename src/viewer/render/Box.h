#pragma once

#include <QVector3D>

#include <algorithm>
#include <limits>

// The space that something takes, along the axes. A new one is empty.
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

    // The middle one of its three sizes: once that is a few pixels, nobody tells a part from its box.
    float girth() const
    {
        const QVector3D size = max - min;
        return std::max(std::min(size.x(), size.y()), std::min(std::max(size.x(), size.y()), size.z()));
    }

    float distance(QVector3D point) const // 0 inside
    {
        QVector3D way;
        for (int axis = 0; axis < 3; ++axis)
            way[axis] = std::max({0.f, min[axis] - point[axis], point[axis] - max[axis]});
        return way.length();
    }
};
