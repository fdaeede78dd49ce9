#pragma once

#include "practice/model/Shape.h"

// Where a shape stands, as the component library writes it.
struct Placement {
    QVector3D origin;
    QVector3D up{0, 1, 0};    // where its y shows
    QVector3D ahead{0, 0, 1}; // and its z
    float scale = 1;
    float determinant = 1; // -1: left and right are changed

    Placement(const QVector3D &origin = {}, float degrees = 0); // turned to the right, seen from above
    static Placement along(const QVector3D &origin, const QVector3D &ahead);
    Placement scaled(float by) const;
    Placement mirrored(bool is = true) const;

    QVector3D map(const QVector3D &point) const;
    Shape::Box map(const Shape::Box &box) const;
};
