#pragma once

#include <QVector2D>
#include <QVector3D>

#include <numbers>
#include <vector>

// A surface in metres: x right, y up, z ahead. Triangles turn clockwise seen from outside.
class Shape {
public:
    struct Box {
        QVector3D low, high;
        QVector3D middle() const { return (low + high) / 2; }
        QVector3D size() const { return high - low; }
    };

    static constexpr float fullTurn = 2 * std::numbers::pi_v<float>;

    std::vector<QVector3D> points;
    std::vector<QVector2D> picture; // where a material's picture lies; empty for those without
    std::vector<quint32> corners;   // three a triangle

    Box bounds() const;
    void move(const QVector3D &by);
    void layPicture(float metres); // so much of the surface shows it once

    // They add to it.
    Shape &quad(const QVector3D &a, const QVector3D &b, const QVector3D &c, const QVector3D &d);
    Shape &box(const QVector3D &low, const QVector3D &high);
    Shape &tube(const QVector3D &from, const QVector3D &to, float radius, int sides = 12);
    // Each point of the profile is a distance along the axis and a radius there.
    Shape &turned(const QVector3D &from, const QVector3D &axis, const std::vector<QVector2D> &profile,
                  int sides = 16);
    // A pipe that comes along z and leaves along x; its ends are as far from the origin as the bend is wide.
    Shape &bend(float wide, float radius, int sides = 12);

private:
    struct Ring {
        QVector3D middle, across, beside; // two directions, as long as the radius
    };
    void join(const Ring &from, const Ring &to, int sides);
};
