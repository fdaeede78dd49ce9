/*
 * Maps points of a shape into the building with the axes up and ahead, a right axis derived from
 * them, a scale and an origin. The modifying methods return changed copies, so calls can be
 * chained.
 */
#include "practice/model/Placement.h"

#include <QtMath>

Placement::Placement(const QVector3D &origin, float degrees) : origin(origin)
{
    // With 90 degrees, the shape's z axis points along x.
    const float turn = qDegreesToRadians(degrees);
    ahead = {std::sin(turn), 0, std::cos(turn)};
}

Placement Placement::along(const QVector3D &origin, const QVector3D &ahead)
{
    Placement placement(origin);
    placement.ahead = ahead.normalized();
    // Near the vertical, the default up would be almost parallel to ahead, and their cross product
    // in map would collapse. Either choice of sign keeps the shape's x axis on x.
    if (std::abs(placement.ahead.y()) > 0.9f)
        placement.up = {0, 0, placement.ahead.y() > 0 ? -1.0f : 1.0f};
    return placement;
}

Placement Placement::scaled(float by) const
{
    Placement placement = *this;
    placement.scale *= by;
    return placement;
}

Placement Placement::mirrored(bool is) const
{
    Placement placement = *this;
    placement.determinant *= is ? -1 : 1;
    return placement;
}

QVector3D Placement::map(const QVector3D &point) const
{
    const QVector3D right = QVector3D::crossProduct(up, ahead) * determinant;
    return origin + (right * point.x() + up * point.y() + ahead * point.z()) * scale;
}

Shape::Box Placement::map(const Shape::Box &box) const
{
    // Rotation can turn any corner into an extreme one, so all eight are mapped; the bits of the
    // number choose low or high per axis.
    Shape corners;
    for (int corner = 0; corner < 8; ++corner) {
        corners.points.push_back(
            map(QVector3D(corner & 1 ? box.high.x() : box.low.x(), corner & 2 ? box.high.y() : box.low.y(),
                          corner & 4 ? box.high.z() : box.low.z())));
    }
    return corners.bounds();
}
