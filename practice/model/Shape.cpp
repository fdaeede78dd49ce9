/*
 * Builds triangle meshes from a few primitives. Boxes consist of quads, while tubes, turned solids
 * and bends consist of rings that join() connects. Parts only append to the points and corners, so
 * they can be chained in one shape. Texture coordinates are a separate last step: layPicture()
 * works from the finished triangles, and points added later have none.
 */
#include "practice/model/Shape.h"

#include <cmath>

Shape::Box Shape::bounds() const
{
    // A shape without points gives a box of zero size at the origin.
    if (points.empty())
        return {};
    // Starting from a real point keeps the origin out of the box unless the shape reaches it.
    Box box{points.front(), points.front()};
    for (const QVector3D &point : points) {
        for (int axis = 0; axis < 3; ++axis) {
            box.low[axis] = std::min(box.low[axis], point[axis]);
            box.high[axis] = std::max(box.high[axis], point[axis]);
        }
    }
    return box;
}

void Shape::move(const QVector3D &by)
{
    // Texture coordinates stay as they are, so a picture laid before the move travels with the
    // shape.
    for (QVector3D &point : points)
        point += by;
}

// Orients the picture upright for a viewer in front of the surface.
void Shape::layPicture(float metres)
{
    picture.resize(points.size());
    for (size_t i = 0; i < corners.size(); i += 3) {
        // With this order of corners the cross product points out of the solid. Its largest
        // component tells whether the face lies flat or looks along x or z.
        const QVector3D side = QVector3D::crossProduct(points[corners[i + 1]] - points[corners[i]],
                                                       points[corners[i + 2]] - points[corners[i]]);
        for (size_t corner = i; corner < i + 3; ++corner) {
            const QVector3D &point = points[corners[corner]];
            const bool lies = std::abs(side.y()) >= std::max(std::abs(side.x()), std::abs(side.z()));
            const bool looksAlongX = std::abs(side.x()) > std::abs(side.z());
            const float front = lies ? side.y() : looksAlongX ? side.x() : -side.z();
            // For a face that looks towards positive z, the viewer's right is negative x, so the
            // sign flips and writing isn't mirrored.
            const float across = std::copysign(1.0f, front) * (looksAlongX && !lies ? point.z() : point.x());
            // Triangles that share a point overwrite each other's value, and the last one counts.
            // The length must not be 0.
            picture[corners[corner]] = QVector2D(across, lies ? point.z() : point.y()) / metres +
                                       QVector2D(0.5f, 0.5f); // centre the picture
        }
    }
}

Shape &Shape::quad(const QVector3D &a, const QVector3D &b, const QVector3D &c, const QVector3D &d)
{
    const auto first = quint32(points.size());
    points.insert(points.end(), {a, b, c, d});
    // The corners must go round the quad in order, because the diagonal from a to c splits it.
    for (const quint32 corner : {0, 1, 2, 0, 2, 3})
        corners.push_back(first + corner);
    return *this;
}

Shape &Shape::box(const QVector3D &low, const QVector3D &high)
{
    const float x = low.x(), y = low.y(), z = low.z(), X = high.x(), Y = high.y(), Z = high.z();
    // Each low value must be below its high value; swapping one pair would turn the faces inside
    // out.
    return quad({x, y, Z}, {X, y, Z}, {X, Y, Z}, {x, Y, Z})
        .quad({X, y, z}, {x, y, z}, {x, Y, z}, {X, Y, z})
        .quad({X, y, Z}, {X, y, z}, {X, Y, z}, {X, Y, Z})
        .quad({x, y, z}, {x, y, Z}, {x, Y, Z}, {x, Y, z})
        .quad({x, Y, Z}, {X, Y, Z}, {X, Y, z}, {x, Y, z})
        .quad({x, y, z}, {X, y, z}, {X, y, Z}, {x, y, Z});
}

Shape &Shape::tube(const QVector3D &from, const QVector3D &to, float radius, int sides)
{
    const float length = from.distanceToPoint(to);
    // The radius of 0 at both ends closes the tube with flat caps.
    return turned(from, to - from, {{0, 0}, {0, radius}, {length, radius}, {length, 0}}, sides);
}

Shape &Shape::turned(const QVector3D &from, const QVector3D &axis, const std::vector<QVector2D> &profile,
                     int sides)
{
    const QVector3D along = axis.normalized();
    // The helper axis must not be parallel to the axis of the solid, or the cross product would
    // vanish.
    const QVector3D other = std::abs(along.y()) > 0.9f ? QVector3D(1, 0, 0) : QVector3D(0, 1, 0);
    const QVector3D across = QVector3D::crossProduct(other, along).normalized();
    const QVector3D beside = QVector3D::crossProduct(along, across);
    const auto ring = [&](const QVector2D &at) {
        return Ring{from + along * at.x(), across * at.y(), beside * at.y()};
    };
    for (size_t i = 1; i < profile.size(); ++i)
        join(ring(profile[i - 1]), ring(profile[i]), sides);
    return *this;
}

Shape &Shape::bend(float wide, float radius, int sides)
{
    constexpr int steps = 5;
    const auto ring = [&](int step) {
        const float turn = fullTurn / 4 * float(step) / steps;
        const QVector3D outwards(-std::cos(turn), 0, std::sin(turn));
        // The middle goes from (0, 0, -wide) to (wide, 0, 0) in steps of 18 degrees. The ends stay
        // open.
        return Ring{QVector3D(wide, 0, -wide) + outwards * wide, outwards * radius, {0, -radius, 0}};
    };
    for (int step = 0; step < steps; ++step)
        join(ring(step), ring(step + 1), sides);
    return *this;
}

// Sections don't share points, so that the edges between them stay sharp.
void Shape::join(const Ring &from, const Ring &to, int sides)
{
    const auto first = quint32(points.size()), count = quint32(sides);
    for (const Ring &ring : {from, to}) {
        for (int side = 0; side < sides; ++side) {
            const float turn = fullTurn * float(side) / float(sides);
            points.push_back(ring.middle + ring.across * std::cos(turn) + ring.beside * std::sin(turn));
        }
    }
    for (quint32 side = 0; side < count; ++side) {
        const quint32 near = first + side, next = first + (side + 1) % count;
        // A ring without radius is a single point, so one of the two triangles would have no area.
        if (!from.across.isNull())
            corners.insert(corners.end(), {near, next, next + count});
        if (!to.across.isNull())
            corners.insert(corners.end(), {near, next + count, near + count});
    }
}
