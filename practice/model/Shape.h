#pragma once

#include <QVector2D>
#include <QVector3D>

#include <numbers>
#include <vector>

// A triangle mesh in metres: x right, y up, z forwards. Triangles are clockwise seen from outside.
class Shape {
public:
    struct Box {
        QVector3D low, high;
        QVector3D middle() const { return (low + high) / 2; }
        QVector3D size() const { return high - low; }
    };

    static constexpr float fullTurn = 2 * std::numbers::pi_v<float>;

    std::vector<QVector3D> points;
    std::vector<QVector2D> picture; // texture coordinates; empty for materials without a picture
    std::vector<quint32> corners;   // three indices for each triangle

    Box bounds() const;
    void move(const QVector3D &by);
    void layPicture(float metres); // sets texture coordinates; the picture repeats after this length

    // These add a part and return the shape.
    Shape &quad(const QVector3D &a, const QVector3D &b, const QVector3D &c, const QVector3D &d);
    Shape &box(const QVector3D &low, const QVector3D &high);
    Shape &tube(const QVector3D &from, const QVector3D &to, float radius, int sides = 12);
    // A solid of revolution. Each point of the profile is a distance along the axis and the radius there.
    Shape &turned(const QVector3D &from, const QVector3D &axis, const std::vector<QVector2D> &profile,
                  int sides = 16);
    // A pipe bend from the z axis to the x axis. Its ends are `wide` away from the origin.
    Shape &bend(float wide, float radius, int sides = 12);

private:
    struct Ring {
        // `across` and `beside` are perpendicular, with the length of the radius.
        QVector3D middle, across, beside;
    };
    void join(const Ring &from, const Ring &to, int sides);
};
