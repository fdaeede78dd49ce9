#pragma once

#include "practice/model/Shape.h"

// The position and rotation of a shape in the format of the component library.
struct Placement {
    QVector3D origin;
    QVector3D up{0, 1, 0};    // direction of the shape's y axis
    QVector3D ahead{0, 0, 1}; // direction of its z axis
    float scale = 1;
    float determinant = 1; // -1 if mirrored

    Placement(const QVector3D &origin = {}, float degrees = 0); // rotated clockwise, seen from above
    static Placement along(const QVector3D &origin, const QVector3D &ahead);
    Placement scaled(float by) const;
    Placement mirrored(bool is = true) const;

    QVector3D map(const QVector3D &point) const;
    Shape::Box map(const Shape::Box &box) const;
};
